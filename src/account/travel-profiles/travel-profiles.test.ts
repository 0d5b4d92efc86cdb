import { beforeEach, expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { logIn, logOutFromMenu } from '#core/session/session';
import { stationCodeOf } from '#records/stations/station-code';
import type { TravelProfile } from '#records/travel-profile';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { removeTravelProfile, saveTravelProfile } from './travel-profiles';

const profilePath = '/gateway/private/sso/user_resource/travel/profile';
const listPath = `${profilePath}s`;

const toWork: TravelProfile = {
  id: 0,
  name: 'Praca',
  stationFrom: stationCodeOf(242),
  stationTo: stationCodeOf(248),
  stop: { station: stationCodeOf(40), minutes: 0 },
  travellers: [{ age: 'adult', discountCode: 1010, railwayCompanyCode: 0 }],
  filters: ['direct', '1', '2'],
};

/** What the service held when it was asked last. */
const held = () => queryClient.getQueryData<readonly TravelProfile[]>(['travelProfiles']) ?? [];
const names = () => held().map(({ name }) => name);

beforeEach(async () => {
  gateway.beginAnew();
  await logIn('sam.reed@example.com', 'Coach5-Seat61!');
});

test('a profile is kept, changed and removed', async () => {
  expect(await saveTravelProfile(toWork)).toBe(true);
  const [kept] = held() as [TravelProfile];
  expect(kept).toEqual({ ...toWork, id: expect.any(Number) });
  expect(await saveTravelProfile({ ...kept, name: 'Biuro', stop: undefined })).toBe(true);
  expect(held()).toEqual([{ ...kept, name: 'Biuro', stop: undefined }]);
  await removeTravelProfile(kept);
  expect(held()).toEqual([]);
});

test('a name that another profile has got meanwhile is refused', async () => {
  await saveTravelProfile(toWork);
  expect(await saveTravelProfile({ ...toWork, stop: undefined })).toBe(false);
  expect(names()).toEqual(['Praca']);
});

test('what was done though its answer was lost is no failure', async () => {
  gateway.faults.add({ path: profilePath, dropAnswer: true });
  await saveTravelProfile(toWork);
  expect(names()).toEqual(['Praca']);
  await removeTravelProfile(held()[0] as TravelProfile);
  expect(names()).toEqual([]);
});

test('who couldn’t learn whether a profile was saved has it once after another try', async () => {
  gateway.faults.add(
    { path: profilePath, dropAnswer: true, times: 1 },
    { path: listPath, delay: 0, times: 1 },
    { path: listPath, drop: true, times: 1 },
  );
  await expect(saveTravelProfile(toWork)).rejects.toMatchObject({ kind: 'noConnection' });
  expect(await saveTravelProfile(toWork)).toBe(true);
  expect(names()).toEqual(['Praca']);
  expect(requestsTo('/travel/profile')).toHaveLength(1);
});

test('a refusal and a cut before the work are told, and change nothing', async () => {
  gateway.faults.add({ path: profilePath, drop: true, times: 1 });
  await expect(saveTravelProfile(toWork)).rejects.toMatchObject({ kind: 'noConnection' });
  gateway.faults.add({ path: profilePath, status: 400, body: { message: 'Za dużo profili' } });
  await expect(saveTravelProfile(toWork)).rejects.toMatchObject({ messages: [{ texts: 'Za dużo profili' }] });
  expect(names()).toEqual([]);
});

test('what one traveller was about to save isn’t kept for the next one', async () => {
  gateway.faults.add({ path: listPath, delay: 500, times: 1 });
  const saving = expect(saveTravelProfile(toWork)).rejects.toThrow();
  await logOutFromMenu();
  await logIn('maximiliane.hohenstein@example.com', 'Gleis9-Wagen12!');
  await saving;
  expect(requestsTo('/travel/profile')).toEqual([]);
});
