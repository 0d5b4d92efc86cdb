/** A piece of a text, with what its marks say of it. */
export interface MarkedPart {
  readonly text: string;
  readonly bold?: true;
  readonly italic?: true;
  /** The place of the link among the links of the text, counted from 0. */
  readonly link?: number;
}

/** A slash is also a plain sign, as in "and/or" or in an address, so it marks only whole words. */
const marks =
  /\|(?<link>[^|\n]+)\||\*(?! )(?<bold>[^*\n]+)(?<! )\*|(?<![\p{L}\p{N}:/])\/(?![ /])(?<italic>[^\n]+?)(?<![ /])\/(?![\p{L}\p{N}/])/gu;

/** Splits a text by its marks: `*bold*`, `/italic/` and `|link|`, which can stand within one another. */
export function markedParts(text: string): MarkedPart[] {
  let links = 0;
  const split = (marked: string, style: Omit<MarkedPart, 'text'>): MarkedPart[] => {
    const parts: MarkedPart[] = [];
    let end = 0;
    for (const match of marked.matchAll(marks)) {
      parts.push({ ...style, text: marked.slice(end, match.index) });
      end = match.index + match[0].length;
      const { link, bold, italic = '' } = match.groups ?? {};
      if (link !== undefined) parts.push(...split(link, { ...style, link: links++ }));
      else if (bold !== undefined) parts.push(...split(bold, { ...style, bold: true }));
      else parts.push(...split(italic, { ...style, italic: true }));
    }
    return [...parts, { ...style, text: marked.slice(end) }].filter((part) => part.text !== '');
  };
  return split(text, {});
}
