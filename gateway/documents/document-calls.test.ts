import { expect, test } from 'vitest';
import { exampleSale, invoice } from '../sale/example-sale.ts';

/** Whether an answer brings a PDF under this key. */
function hasPdf(answer: Record<string, unknown>, key: string): boolean {
  const bytes = answer[key];
  return Array.isArray(bytes) && Buffer.from(bytes).toString('latin1').startsWith('%PDF');
}

test('travellers get the documents of their own paid tickets', async () => {
  const { ask, askAsOther, hold, buy, textOf } = exampleSale();
  const question = ({ biletSeria, biletNr }: Awaited<ReturnType<typeof hold>>) => ({
    metoda: 'pobierzBiletPDF',
    biletSeria,
    biletNr,
    biletJezyk: 'uk',
  });
  const [held, paid] = [await hold(), await buy()];
  expect(hasPdf(await ask(question(paid)), 'obrazPDF')).toBe(true);
  expect(textOf(await ask(question(held)))).toBe('This ticket isn’t paid yet.');
  expect(textOf(await askAsOther(question(paid)))).toBe('There is no such ticket in your account.');
});

test('an invoice is corrected once its ticket is returned', async () => {
  const { ask, buy, askForInvoice, askOtherForInvoice } = exampleSale();
  const { transakcjaNr, biletSeria, biletNr } = await buy();
  const { seria, nr } = await askForInvoice({ ...invoice, elementy: [{ biletSeria, biletNr }] });
  const issued = { metoda: 'pobierzFakture', seria, nr };
  expect(hasPdf(await askForInvoice(issued), 'obrazFaktury')).toBe(true);
  expect(hasPdf(await askForInvoice({ metoda: 'pobierzNote', seria: 'NK', nr }), 'obrazNoty')).toBe(true);
  expect(hasPdf(await askOtherForInvoice(issued), 'obrazFaktury')).toBe(false);

  const correction = { metoda: 'pobierzFakture', seria: 'FKK', nr };
  expect(hasPdf(await askForInvoice(correction), 'obrazFaktury')).toBe(false);
  const numbers = { transakcjaNr, biletSeria: null, biletNr: null };
  await ask({ metoda: 'zwrocBilet', ...numbers, wymianaTransakcjaNr: null });
  const { bilety } = await ask({ metoda: 'pobierzBilet', ...numbers });
  expect(bilety).toMatchObject([{ fakturaKorektaSeria: 'FKK', fakturaKorektaNr: nr }]);
  expect(hasPdf(await askForInvoice(correction), 'obrazFaktury')).toBe(true);
});
