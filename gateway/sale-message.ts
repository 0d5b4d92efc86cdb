/** One entry of the list `bledy`, in which the sale service says what is wrong. */
export function saleMessage(code: number, text: string) {
  return { kod: code, typ: 0, opisy: [{ jezyk: 'PL', komunikat: text }], drukuj: false };
}
