import { descriptions, type Texts } from './reference/texts.ts';

/** One entry of the list `bledy`, in which the sale service says what is wrong. */
export function saleMessage(code: number, text: string) {
  return { kod: code, typ: 0, opisy: [{ jezyk: 'PL', komunikat: text }], drukuj: false };
}

/** One that the traveller reads, in their own language. */
export function travellerMessage(code: number, text: Texts) {
  return { kod: code, typ: 0, opisy: descriptions({ komunikat: text }), drukuj: true };
}
