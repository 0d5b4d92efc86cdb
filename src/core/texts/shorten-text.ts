/** Keeps a text to one line of a summary. */
export function shortenText(text: string): string {
  return text.length > 25 ? `${text.slice(0, 25)}...` : text;
}
