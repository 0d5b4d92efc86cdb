import '#test-document';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { exampleConnections } from '#records/connections/example-connections';
import { referenceTasks } from '#store/reference-update';
import { gateway, logged, requestsTo } from '#test-device';
import { type MappedTrain, seatMapSource } from './seat-map-source';

const numbersOfStations = 'pobierzNryWewnetrzneStacjiOdDoPociagu';

const drawing = `<?xml version="1.0"?><svg viewBox="0 0 1040 208"><g>
  <image class="place" id="7-img-14-L" status="1" x="120" y="40" width="40" height="40"/>
  <text class="seatNum">14</text><vxb:special ref="6" pl="Przy stoliku"/></g></svg>`;

const composition = {
  pojazdTyp: 'EP09',
  wagony: [11, 12, 14],
  wagonyUdogodnienia: { 11: ['301', '304'], 12: [], 14: ['302'] },
  klasa0: [],
  klasa1: [11, 12],
  klasa2: [12, 14],
};

const secondComposition = {
  ...composition,
  kierunekJazdy: -1,
  zmieniaKierunek: true,
  wagonyNiedostepne: [12],
  wagonySchemat: { 11: '1280,4', 12: '17', 14: '1290,a/b' },
  klasaDomyslnyWagon: { 1: 11, 2: 14 },
};

beforeAll(async () => {
  await referenceTasks.find(({ name }) => name === 'Stations')?.update();
});

beforeEach(() => {
  queryClient.clear();
  gateway.faults.add(
    {
      path: '*/Pociagi',
      metoda: numbersOfStations,
      body: { nrOd: 3, nrDo: 12, wyjazdZeStacjiPoczatkowejData: '2026-03-04 23:50:00' },
    },
    { path: '/gateway/grm/kierunek/*', body: { kierunek: 'right_And_change' } },
    { path: '/gateway/grm/sklad/dazir/VXC/*', body: secondComposition },
    { path: '/gateway/grm/sklad/*', body: composition },
    { path: '/gateway/grm/wagon/svg/*', text: drawing },
    {
      path: '/gateway/grm/wagon/json/*',
      body: { layoutNT: { items: { place: [{ nb: '14', x: 130, y: 50 }] }, gridSize: { x: 1100, y: 210 } } },
    },
  );
});

function sourceOf(kind: 'grm' | 'grm2', trainNumber = 1002) {
  const [leg] = exampleConnections([
    '08:17',
    '10:36',
    { stacjaWyjazdu: 242, stacjaPrzyjazdu: 40, nrPociagu: trainNumber, kategoriaPociagu: 'vxc' },
  ]).flatMap(({ legs }) => legs);
  if (!leg) throw new Error('The example has no train');
  return seatMapSource(leg, kind);
}

async function askForBoth(source: ReturnType<typeof sourceOf>, carriage: number) {
  const train = await queryClient.fetchQuery(source.train);
  return { train, drawn: await queryClient.fetchQuery(source.carriage(train, carriage)) };
}

test('the first service numbers the stations, and lays out the places beside their drawing', async () => {
  const { train, drawn } = await askForBoth(sourceOf('grm'), 14);
  const carriage = { isOpen: true, startsClasses: [] };
  expect(train).toEqual({
    vehicle: 'EP09',
    carriages: [
      { ...carriage, number: 11, classes: [1], services: [301, 304], cab: 'left' },
      { ...carriage, number: 12, classes: [1, 2], services: [], cab: undefined },
      { ...carriage, number: 14, classes: [2], services: [302], cab: 'right' },
    ],
    direction: 'right',
    changesDirection: true,
    hasLocomotive: false,
  } satisfies MappedTrain);
  expect(drawn).toMatchObject({ length: 1100, height: 210 });
  expect(drawn.places).toMatchObject([
    { number: 14, x: 130, y: 50, isFree: true, facing: 'left', placeType: 0 },
  ]);
});

test('the second service tells all of a train at once, and draws the carriages that have a plan', async () => {
  const { train, drawn } = await askForBoth(sourceOf('grm2'), 14);
  expect(train).toMatchObject({ direction: 'right', changesDirection: true, hasLocomotive: true });
  expect(train.carriages).toMatchObject([
    { number: 11, isOpen: true, startsClasses: [1], cab: 'left' },
    { number: 12, isOpen: false, startsClasses: [], cab: undefined },
    { number: 14, isOpen: true, startsClasses: [2], cab: 'right' },
  ]);
  expect(drawn.places).toMatchObject([{ number: 14, x: 120, y: 40, placeType: 3, special: 6 }]);
});

test.each([
  [
    ...(['grm', 1002] as const),
    [
      'kierunek/1002/20260305/242/40',
      'sklad/vxc/1002/202603042350/3/12',
      'wagon/json/vxc/1002/14/202603042350',
    ],
    'wagon/svg/vxc/1002/14/202603042350/20260305/3/12/4',
  ],
  [
    ...(['grm', 8100] as const),
    [
      'kierunek/dazir/8100/20260305/242/40',
      'sklad/dazir/vxc/8100/202603042350/3/12',
      'wagon/json/dazir/vxc/8100/14/202603042350',
    ],
    'wagon/svg/dazir/vxc/8100/14/202603042350/20260305/3/12/4',
  ],
  [
    ...(['grm2', 1002] as const),
    ['sklad/dazir/VXC/1002/202603050817/5150242/202603051036/5150040'],
    'wagon/svg/dazir/VXC/1002/14/1290%2Ca%2Fb/202603050817/202603051036/5150242/5150040',
  ],
])(
  '%s asks about train %i under its paths, and only for the drawing each time',
  async (kind, number, once, each) => {
    const source = sourceOf(kind, number);
    await askForBoth(source, 14);
    await askForBoth(source, 14);
    for (const path of once) expect(requestsTo(`/gateway/grm/${path}`), path).toHaveLength(1);
    expect(requestsTo(`/gateway/grm/${each}`)).toHaveLength(2);
  },
);

test('where a train drives to isn’t worth a failure', async () => {
  gateway.faults.add({ path: '/gateway/grm/kierunek/*', status: 500 });
  const train = await queryClient.fetchQuery(sourceOf('grm').train);
  expect(train).toMatchObject({ direction: undefined, changesDirection: false });
  expect(logged()).toContain("Can't get train direction.");
});

test.each([
  ['grm', { path: '*/Pociagi', metoda: numbersOfStations, body: { nrOd: 0, nrDo: 12 } }, 'malformed'],
  ['grm', { path: '/gateway/grm/sklad/*', status: 503 }, 'Failed to get GrmTrain'],
  ['grm', { path: '/gateway/grm/wagon/json/*', body: {} }, 'Failed to get GrmCarriageJson'],
  ['grm', { path: '/gateway/grm/wagon/svg/*', status: 404 }, 'Failed to get GrmCarriageSvg'],
  ['grm2', { path: '/gateway/grm/sklad/*', status: 503 }, 'Failed to get Grm2Train'],
  [
    'grm2',
    { path: '/gateway/grm/sklad/*', body: { ...secondComposition, wagonySchemat: { 11: '1280' } } },
    'Failed to get Grm2Train',
  ],
  ['grm2', { path: '/gateway/grm/wagon/svg/*', text: drawing.slice(5) }, 'malformed'],
  ['grm2', { path: '/gateway/grm/wagon/svg/*', text: `${drawing}<error/>` }, 'malformed'],
] as const)('%s fails with %j, and answers when it is asked again', async (kind, fault, message) => {
  gateway.faults.add({ ...fault, times: 1 });
  const source = sourceOf(kind);
  await expect(askForBoth(source, 14)).rejects.toThrow(message);
  expect((await askForBoth(source, 14)).drawn.places).toHaveLength(1);
});
