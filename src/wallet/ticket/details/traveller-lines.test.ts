/*
 * Checks the lines that tell by which terms people travel. Raw answers, with the field names of
 * the service, are first parsed by registeredTicket, so the tests cover reading and wording
 * together. Names of sale discounts come from the example tariff; percentages and companies come
 * from the small tables below. The language is shared by all tests here, so their order matters.
 */
import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { registeredTicket } from '#records/tickets/read-ticket';
import { exampleTariff } from '#travel/example-tariff';
import { travellerLines } from './traveller-lines';

const { discounts: saleDiscounts } = await exampleTariff();
const unchanged = { updatedOn: undefined };
const known = {
  saleDiscounts,
  discounts: [
    { code: 1, name: '-', percent: 0, ...unchanged },
    { code: 2, name: 'Studenci', percent: 51, ...unchanged },
    { code: 78, name: 'Dzieci', percent: 100, ...unchanged },
  ],
  railwayCompanies: [{ code: 3, name: 'Kolej', startDate: '', stopDate: '', ...unchanged }],
};

// Runs once, before all tests. The last test switches to Polish and doesn't switch back, so a test
// added after it would get Polish texts.
beforeAll(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

const adult = { kodZakupowyZnizki: 1010 };
/**
 * This code and the short 2 below have to lead to the same line: the 51 in it stands in the row of
 * code 2 above.
 */
const student = { kodZakupowyZnizki: 1020 };
/** Named by the shorter code. */
const earlierStudent = { znizkaKod: 2 };
/**
 * A traveller with a birth date, for the ages abroad. The age is counted on the day of travel,
 * 2030-06-15, so birth on 2020-06-16 gives 9 years and on 2020-06-15 gives 10.
 */
const born = (day: string) => ({ kodZakupowyZnizki: 1710, dataUrodzenia: `${day} 00:00:00` });
const abroad = { biletRodzaj: 24, ofertaKod: 2 };

// Each row holds a title, fields of the ticket, its travellers and the expected lines. The count
// in front depends on how many people the ticket has, not on how many lines remain: a discount
// that is gone loses its line, yet the adult beside it is still "1x Full fare".
test.each<[string, object, readonly object[], readonly string[]]>([
  ['one', {}, [adult], ['Full fare']],
  ['a party', {}, [adult, student, adult], ['2x Full fare', '1x Student under 26, −51%']],
  ['a discount that 1st class doesn’t know', { odcinki: [{ klasa: 1 }] }, [student], ['Student under 26']],
  ['a short code', {}, [earlierStudent], ['Student under 26, −51%']],
  ['staff', {}, [{ ...adult, spolkaKolejowaKod: 3 }], ['Full fare, Kolej (3)']],
  ['a discount that is gone', {}, [{ znizkaKod: 98 }, adult], ['1x Full fare']],
  ['a seat for a season ticket', { biletRodzaj: 30 }, [student, student], ['Reservation']],
  [
    'children abroad on the eve of a birthday and on the day',
    abroad,
    [born('2020-06-16'), born('2020-06-15'), adult],
    ['1x Child or young person (9 years)', '1x Child or young person (10 years)', '1x Full fare'],
  ],
  [
    'a fare abroad that is the same for all',
    { ...abroad, ofertaKod: 4 },
    [adult, born('2020-06-16')],
    ['2x Saver'],
  ],
])('the terms of %s', (_, ticket, podrozni, lines) => {
  const odcinki = [{ wyjazdData: '2030-06-15 08:00:00', klasa: 2 }];
  // The row's own fields are spread last so that they replace the defaults, such as another
  // biletRodzaj or odcinki in 1st class.
  const answer = { biletRodzaj: 1, ofertaKod: 1, transakcjaNr: 5, odcinki, podrozni, ...ticket };
  expect(travellerLines(v.parse(registeredTicket, answer), known)).toEqual(lines);
});

test('a percentage that is in the name of a discount isn’t told again', async () => {
  await setLanguage('pl');
  const ticket = { biletRodzaj: 1, transakcjaNr: 5, podrozni: [{ znizkaKod: 78 }] };
  expect(travellerLines(v.parse(registeredTicket, ticket), known)).toEqual(['Dziecko do 4 lat, 100%']);
});
