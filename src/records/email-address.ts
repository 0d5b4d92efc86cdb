const beyondAscii = '\\u00A0-\\uD7FF\\uF900-\\uFDCF\\uFDF0-\\uFFEF';
const letter = `a-z${beyondAscii}`;
const word = `[${letter}\\d!#$%&'*+\\-/=?^_\`{|}~]+`;
const blank = '(?:(?:[ \\t]*\\r\\n)?[ \\t]+)?';
const quotable = `[\\x01-\\x08\\x0b\\x0c\\x0e-\\x1f\\x7f!\\x23-\\x5b\\x5d-\\x7e${beyondAscii}]`;
const escaped = `\\\\[\\x01-\\x09\\x0b-\\x7f${beyondAscii}]`;
const quoted = `"(?:${blank}(?:${quotable}|${escaped}))*${blank}"`;
/** A part of the host that begins and ends with one of these characters. */
const hostPart = (ends: string) => `[${ends}](?:[${letter}\\d\\-._~]*[${ends}])?`;

const emailAddress = new RegExp(
  `^(?:${word}(?:\\.${word})*|${quoted})@${hostPart(`${letter}\\d`)}\\.${hostPart(letter)}$`,
);

export function isEmailAddress(text: string): boolean {
  return emailAddress.test(text.toLowerCase());
}
