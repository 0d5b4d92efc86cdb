import { expect, test } from 'vitest';
import { bydgoszcz, exampleTravel, gdansk, poznan, torun } from '#travel/example-travel';
import {
  addPlace,
  canAddPlace,
  canSave,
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

test('without a place, the time is the one to change trains', () => {
  const draft = transferDraft(direct);
  const changed = withMinutes(draft, idOf(draft, 0), 20);
  expect(canAddPlace(changed)).toBe(false);
  expect(withTransfers(direct, changed)).toEqual({ ...direct, changeMinutes: 20 });
  expect(canSave(withMinutes(draft, idOf(draft, 0), 0))).toBe(false);
});

test('each chosen place has its own time, and the usual one to change trains holds again', () => {
  const blank = withMinutes(transferDraft(direct), 0, 30);
  const one = withStation(blank, idOf(blank, 0), bydgoszcz);
  const two = addPlace(withMinutes(one, idOf(one, 0), 90));
  expect(canSave(two)).toBe(false);

  const both = withStation(two, idOf(two, 1), torun);
  expect(canSave(both)).toBe(true);
  expect(canAddPlace(addPlace(both))).toBe(false);
  expect(withTransfers(direct, both)).toEqual({
    ...direct,
    viaStations: [
      { station: bydgoszcz, stopMinutes: 90 },
      { station: torun, stopMinutes: 90 },
    ],
    changeMinutes: 10,
    changeTimeMode: 'atLeast',
  });
});

test('a place is taken off the way, and the last one leaves a blank', () => {
  const one = transferDraft(viaBydgoszcz);
  expect(canAddPlace(one)).toBe(true);
  const two = addPlace(one);
  expect(removePlace(two, idOf(two, 1))).toEqual(one);

  const none = removePlace(one, idOf(one, 0));
  expect(none.places).toMatchObject([{ station: undefined, stopMinutes: 10 }]);
  expect(idOf(none, 0)).not.toBe(idOf(one, 0));
  expect(withTransfers(viaBydgoszcz, none)).toEqual({ ...viaBydgoszcz, viaStations: [] });
});
