import { expect, test } from 'vitest';
import { bydgoszcz, exampleTravel, gdansk, poznan, torun } from '#travel/example-travel';
import type { TravelRoute } from '#travel/travel';
import {
  addPlace,
  canAddPlace,
  placeProblems,
  placeToMend,
  removePlace,
  type TransferDraft,
  transferDraft,
  withMinutes,
  withStation,
  withTransfers,
} from './transfer-draft';

const direct = { ...exampleTravel(gdansk, poznan).route, changeTimeMode: 'notLongerThan' as const };
const viaBydgoszcz = exampleTravel(gdansk, poznan, bydgoszcz).route;

function idOf(draft: TransferDraft, place: number): number {
  return draft.places[place]?.id ?? -1;
}

const toMend = (route: TravelRoute, draft: TransferDraft) =>
  placeToMend(draft, placeProblems(route, draft))?.id;

test('without a place, the time is the one to change trains', () => {
  const draft = transferDraft(direct);
  const changed = withMinutes(draft, idOf(draft, 0), 20);
  expect(canAddPlace(changed)).toBe(false);
  expect(toMend(direct, changed)).toBeUndefined();
  expect(withTransfers(direct, changed)).toEqual({ ...direct, changeMinutes: 20 });
});

test('a place is passed unless a time is chosen for it, and the usual one to change trains holds again', () => {
  const blank = withMinutes(transferDraft(direct), 0, 30);
  const one = withStation(blank, idOf(blank, 0), bydgoszcz);
  expect(withTransfers(direct, one)).toMatchObject({
    viaStations: [{ station: bydgoszcz, stopMinutes: 0 }],
    changeMinutes: 10,
    changeTimeMode: 'atLeast',
  });

  const two = addPlace(withMinutes(one, idOf(one, 0), 90));
  expect(toMend(direct, two)).toBe(idOf(two, 1));
  const both = withStation(two, idOf(two, 1), torun);
  expect(toMend(direct, both)).toBeUndefined();
  expect(canAddPlace(addPlace(both))).toBe(false);
  expect(withTransfers(direct, both).viaStations).toEqual([
    { station: bydgoszcz, stopMinutes: 90 },
    { station: torun, stopMinutes: 90 },
  ]);
});

test('a place that cannot be on the way is known, also behind one that has no station yet', () => {
  const two = addPlace(transferDraft(viaBydgoszcz));
  const draft = withStation(addPlace(two), idOf(two, 1) + 1, poznan);
  expect([...placeProblems(viaBydgoszcz, draft).keys()]).toEqual([idOf(draft, 2)]);
  expect(toMend(viaBydgoszcz, draft)).toBe(idOf(draft, 1));
});

test('a place is taken off the way, and the last one leaves a blank', () => {
  const one = transferDraft(viaBydgoszcz);
  expect(canAddPlace(one)).toBe(true);
  const two = addPlace(one);
  expect(removePlace(two, idOf(two, 1))).toEqual(one);

  const none = removePlace(one, idOf(one, 0));
  expect(none.places).toMatchObject([{ station: undefined, stopMinutes: 0 }]);
  expect(idOf(none, 0)).not.toBe(idOf(one, 0));
  expect(withTransfers(viaBydgoszcz, none)).toEqual({ ...viaBydgoszcz, viaStations: [] });
});
