/*
 * Counts the requests that leave for one chosen connection when its price is first fetched as
 * optional and then insisted on. Both calls meet in the shared query cache, which is emptied
 * before each case. A list without a price or a failed request leads to a second request, while a
 * price or a refusal settles the matter.
 */
import { beforeEach, expect, test } from 'vitest';
import { queryClient } from '../../core/queries';
import { gateway, requestsTo } from '../../test-device';
import { exampleConnection, exampleTravel, gdansk, poznan } from '../example-travel';
import { insistOnPrice } from './connection-prices';
import { priceQuestion } from './price-check';
import { priceCheckRequest } from './price-request';

const travel = exampleTravel(gdansk, poznan);
const answer = (...ceny: object[]) => ({ bledy: [], ceny, kodKorelacji: '' });

beforeEach(() => queryClient.clear());

test.each([
  ['was left out', { body: answer() }, 2],
  ['could not be had', { status: 500 }, 2],
  ['is known', { body: answer({ cena: 59_00, klasa: 2, rodzajMiejscaKod: 1 }) }, 1],
  ['was refused', { body: { bledy: [{ kod: 7, typ: 0, opisy: [], drukuj: true }] } }, 1],
])(
  'for a chosen connection whose price %s the right number of questions is sent',
  async (_, first, questions) => {
    // The first answer serves one request and the second those after it, so a superfluous question
    // would be answered and counted.
    gateway.faults.add({ path: '*/Sprzedaz', times: 1, ...first }, { path: '*/Sprzedaz', body: answer() });
    const question = priceQuestion(priceCheckRequest(travel, exampleConnection, { optional: true }));
    await queryClient.prefetchQuery(question);
    await insistOnPrice(travel, exampleConnection);
    expect(requestsTo('/Sprzedaz')).toHaveLength(questions);
  },
);
