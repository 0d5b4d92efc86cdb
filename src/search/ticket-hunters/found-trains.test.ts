import * as v from 'valibot';
import { expect, test } from 'vitest';
import { foundTrains } from './found-trains';

const ticket = {
  vehicleNumber: '3412',
  trainCategory: 'VXC',
  trainClass: 'CLASS_2',
  price: 5_320,
  departureDate: '2027-01-15T11:12:00+01:00',
  departureStationNumber: 5_150_242,
  arrivalDate: '2027-01-15T14:50:00+01:00',
  arrivalStationNumber: 5_150_040,
};

function read(...elements: object[]) {
  const { trains } = v.parse(foundTrains, { elements, allResultsAmount: 61 });
  return trains.map(({ number, from, prices }) => [
    number,
    from.time.hour,
    ...prices.map(({ travelClass, price }) => `${travelClass}: ${price}`),
  ]);
}

test('a train has the least price in each class, and one that leaves later is another', () => {
  expect(
    read(
      { ...ticket, trainClass: 'CLASS_1', price: 7_980 },
      { ...ticket, departureDate: '2027-01-15T12:12:00+01:00' },
      ticket,
      { ...ticket, price: 4_900 },
    ),
  ).toEqual([
    [3412, 11, '2: 4900', '1: 7980'],
    [3412, 12, '2: 5320'],
  ]);
});

test('a ticket that doesn’t say when, in which class or for how much is left out', () => {
  const { trainClass: _, ...classless } = ticket;
  const unclear = [
    { ...ticket, departureDate: 'soon' },
    { ...ticket, trainClass: null },
    { ...ticket, price: 0 },
  ];
  expect(read(classless, ...unclear)).toEqual([]);
});

test.each([
  ['without a list', { allResultsAmount: 0 }],
  ['with a train without a number', { elements: [{ ...ticket, vehicleNumber: undefined }] }],
  ['with a class that is no number', { elements: [{ ...ticket, trainClass: 'CLASS_A' }] }],
])('an answer %s is a failure', (_, answer) => {
  expect(v.is(foundTrains, answer)).toBe(false);
});
