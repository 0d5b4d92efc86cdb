import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import { purchasedTickets } from '#records/tickets/ticket-group';
import type { Kitchen } from './catering-service';
import { seatsOnTrains, withKitchens } from './trains-with-kitchen';

const now = parseServiceDate('2024-03-05 10:00');

const train = (pociagNr: number, leaves: string, arrives: string, ...miejsca: [number, number][]) => ({
  pociagNr,
  wyjazdData: `2024-03-05 ${leaves}`,
  przyjazdData: `2024-03-05 ${arrives}`,
  miejsca: miejsca.map(([wagonNr, miejsceNr]) => ({ wagonNr, miejsceNr })),
});

const purchase = (transakcjaNr: number, ...tickets: object[]) => ({
  userId: 7,
  tickets: v.parse(
    purchasedTickets,
    tickets.map((ticket) => ({ biletRodzaj: 1, transakcjaNr, ...ticket })),
  ),
});

test('one can order on the trains of one’s tickets from half an hour before they leave, on each once', () => {
  const purchases = [
    purchase(1, { odcinki: [train(1, '08:00', '10:10', [5, 42]), train(2, '10:29', '12:00', [6, 1])] }),
    purchase(2, { odcinki: [train(1, '08:00', '10:10', [5, 43])] }),
    purchase(3, { odcinki: [train(3, '10:31', '12:00', [1, 1])] }),
    purchase(4, { odcinki: [train(4, '08:00', '09:59', [1, 1])] }),
    purchase(5, { odcinki: [train(5, '08:00', '12:00')] }),
    purchase(6, { odcinki: [train(6, '08:00', '12:00', [1, 1])], zwrotData: '2024-03-04 12:00' }),
  ];
  expect(seatsOnTrains(purchases, now)).toMatchObject([
    { number: 1, carriage: '5', seat: '42' },
    { number: 2, carriage: '6', seat: '1' },
  ]);
});

const kitchen: Kitchen = {
  id: 9,
  name: 'VXA 1008 Latarnik',
  relation: '1008 Gdynia Główna – Kraków Główny',
  isOpen: true,
  paymentTypes: ['card'],
};
const seat = { number: 1008, carriage: '5', seat: '42', arrival: 0 };

test('a train is told by its way, with its number once', () => {
  const [found] = withKitchens([seat], [kitchen]);
  expect(found).toMatchObject({ name: 'VXA 1008 Latarnik', relation: 'Gdynia Główna – Kraków Główny' });
});

test.each<[string, Partial<Kitchen>]>([
  ['is closed', { isOpen: false }],
  ['has no number', { id: undefined }],
  ['takes no payment', { paymentTypes: [] }],
  ['is on another train', { name: 'VXA 100 Latarnik' }],
])('nobody is sent to a kitchen that %s', (_, changed) => {
  expect(withKitchens([seat], [{ ...kitchen, ...changed }])).toEqual([]);
});
