import { beforeEach, expect, test, vi } from 'vitest';
import { noInvoiceData } from '#records/invoice-data';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import {
  type BuyerDraft,
  beginBuyer,
  type ChooseCompany,
  chooseKind,
  currentLookup,
  fillUntouched,
  lookUpCompany,
  typeVatNumber,
} from './buyer-draft';

const numbers = {
  warszawa: '526-025-09-72',
  several: '100-200-30-03',
  village: '100-400-50-06',
  unknown: '100-500-60-02',
  outOfOrder: '100-100-10-02',
};
const register = '/gateway/gus/bir/nip/*';

let draft: BuyerDraft;
const choose = vi.fn<ChooseCompany>();
const type = (typed: string) => typeVatNumber(draft, typed, choose);
const stateOf = () => currentLookup(draft.getState())?.state;

beforeEach(() => {
  choose.mockReset();
  draft = beginBuyer({ ...noInvoiceData, kind: 'company' });
});

test('the register is asked by itself, once the last digit is there', async () => {
  await type('526-025-09-7');
  expect(requestsTo('/5260250972')).toHaveLength(0);
  await type(numbers.warszawa);
  await type(numbers.warszawa);
  expect(requestsTo('/5260250972')).toHaveLength(1);
  expect(stateOf()).toBe('found');
  expect(draft.getState().buyer).toMatchObject({
    vatNumber: numbers.warszawa,
    company: 'Pracownia Wisła sp. z o.o.',
    houseNumber: '12',
    apartmentNumber: '4',
  });
});

test.each([
  ['unknown', numbers.unknown, {}],
  ['failed', numbers.outOfOrder, {}],
  ['failed', numbers.warszawa, { drop: true }],
  ['failed', numbers.warszawa, { body: { root: 'none' } }],
  ['failed', numbers.warszawa, { text: '<html>' }],
  ['unknown', numbers.warszawa, { body: { root: { dane: [] } } }],
  ['unknown', numbers.warszawa, { body: { root: {} } }],
])('the answer is "%s" for %s with %j, and the former company is gone', async (state, number, fault) => {
  await type(numbers.village);
  gateway.faults.add({ path: register, ...fault });
  await type(number);
  expect(stateOf()).toBe(state);
  expect(draft.getState().buyer).toMatchObject({ vatNumber: number, company: '', street: '', city: '' });
});

test.each([
  ['the register doesn’t know it', numbers.unknown, {}],
  ['the register doesn’t answer', numbers.village, { drop: true }],
])('a company typed by hand stays when its number is corrected and %s', async (_, number, fault) => {
  await type(numbers.outOfOrder);
  const typed = { company: 'Wisła', street: 'Długa', houseNumber: '12', city: 'Warszawa' };
  draft.setState(({ buyer }) => ({ buyer: { ...buyer, ...typed } }));
  gateway.faults.add({ path: register, ...fault });
  await type(number);
  expect(draft.getState().buyer).toMatchObject({ vatNumber: number, ...typed });
});

test('in a village without streets its name stands in their place', async () => {
  await type(numbers.village);
  expect(draft.getState().buyer).toMatchObject({ street: 'Teremiski', houseNumber: '7', city: 'Teremiski' });
});

test('one of several companies is chosen; whoever leaves the choice can come back to it', async () => {
  await type(numbers.several);
  expect(stateOf()).toBe('left');
  expect(draft.getState().buyer.company).toBe('');
  choose.mockImplementation(async (companies) => companies[1]);
  await lookUpCompany(draft, choose);
  expect(stateOf()).toBe('found');
  expect(draft.getState().buyer.city).toBe('Opole');
});

test('only the answer for the number in the field counts', async () => {
  gateway.faults.add({ path: '*/5260250972', delay: 60, times: 1 });
  const late = type(numbers.warszawa);
  await type(numbers.village);
  await late;
  expect(draft.getState().buyer.city).toBe('Teremiski');
});

test.each<[string, () => unknown]>([
  ['a digit is deleted', () => type('100-200-30-0')],
  ['it is no Polish company after all', () => chooseKind(draft, 'personal')],
])('nothing is asked or filled in when %s before the answer comes', async (_, change) => {
  gateway.faults.add({ path: register, delay: 30 });
  const asked = type(numbers.several);
  await change();
  await asked;
  expect(choose).not.toHaveBeenCalled();
  expect([stateOf(), draft.getState().buyer.company]).toEqual([undefined, '']);
});

test('what was stored or typed for a number stays when that is typed once more', async () => {
  draft = beginBuyer({ ...noInvoiceData, kind: 'company', vatNumber: '5260250972', company: 'Wisła' });
  await type('526-025-09-7');
  await type(numbers.warszawa);
  expect(draft.getState().buyer.company).toBe('Wisła');
  expect(requestsTo('/5260250972')).toHaveLength(0);
});

test('a buyer who comes late is filled in only while nothing was typed', () => {
  const late = { ...noInvoiceData, kind: 'company', vatNumber: '5260250972', company: 'Wisła' } as const;
  const [untouched, begun] = [beginBuyer(), beginBuyer()];
  chooseKind(begun, 'personal');
  for (const draft of [untouched, begun]) fillUntouched(draft, late);
  expect(untouched.getState()).toMatchObject({ buyer: late, lookup: { state: 'stored' } });
  expect(begun.getState().buyer.kind).toBe('personal');
});
