import * as v from 'valibot';
import { expect, test } from 'vitest';
import { updateFlags } from '#core/operator/feature-flags';
import { setLanguage } from '#core/texts/translations';
import { station } from '#records/stations/station';
import { stationDirectory } from '#store/station-directory';
import { replaceAll } from '#store/table';
import { stations } from '#store/tables/station-table';
import { gateway } from '#test-gateway';
import { elsewhere, type StationKinds, suggestionsAloud, suggestStations } from './station-search';

/** By their codes, the metastations apart. */
const names = {
  85: 'Wrocław Główny',
  242: 'Warszawa Centralna',
  101: 'Łódź Fabryczna',
  102: 'Łódź Kaliska',
  103: 'Kłodzko Główne',
  104: 'Gorzów Wielkopolski',
  105: 'Bielsko-Biała Główna',
  106: 'Przemyśl Główny',
  107: 'Gdańsk Główny',
  108: 'Starogard Gdański',
  109: 'Gdańsk Oliwa',
  110: 'Częstochowa Stradom',
  2200005: 'Kyiv-Pasazhyrskyi',
  2200025: 'Lviv',
  8000261: 'München Hbf',
};
const metastations = { 1: 'Łódź', 2: 'Gdańsk' };

function entriesOf(list: Readonly<Record<number, string>>, typ: number) {
  return Object.entries(list).map(([code, nazwa]) => {
    const abroad = code.length === 7;
    const codes = {
      kod: abroad ? 0 : Number(code),
      kodEVA: abroad ? Number(code) : 5_100_000 + Number(code),
    };
    return v.parse(station, { ...codes, typ, nazwa, kodAglomeracji: 0, wymianaAglomeracja: 0 });
  });
}

await setLanguage('pl');
await replaceAll(stations, [...entriesOf(names, 0), ...entriesOf(metastations, 1)]);
const directory = await stationDirectory();

const everything: StationKinds = { metastations: true, foreign: true };

function suggested(text: string, kinds = everything): string[] {
  return suggestStations(directory, text, kinds).map((entry) =>
    typeof entry === 'string' ? entry : entry.name,
  );
}

test.each([
  ['lodz', ['Łódź', 'Łódź Fabryczna', 'Łódź Kaliska', 'Kłodzko Główne']],
  ['Łódź Fab', ['Łódź Fabryczna']],
  ['  łódź   fab ', ['Łódź Fabryczna']],
  ['GDA', ['Gdańsk Główny', 'Gdańsk Oliwa', 'Gdańsk', 'Starogard Gdański']],
  ['muenchen', ['München Hbf']],
  ['munchen', ['München Hbf']],
  ['münchen', ['München Hbf']],
  ['8000261', ['München Hbf']],
  ['5100242', ['Warszawa Centralna']],
  ['242', ['Warszawa Centralna']],
  ['243', []],
  ['gorzow wlkp', ['Gorzów Wielkopolski']],
  ['bielsko biala', ['Bielsko-Biała Główna']],
  ['Варшава', ['Warszawa Centralna']],
  ['Лодзь Ф', ['Łódź Fabryczna']],
  ['Вроцлав', ['Wrocław Główny']],
  ['Ченстохова', ['Częstochowa Stradom']],
  ['Перемишль', ['Przemyśl Główny']],
  ['Київ', ['Kyiv-Pasazhyrskyi']],
  ['Львів', ['Lviv']],
  // The end of a name and its beginning don't make a word.
  ['kalo', []],
  ['l%', []],
  ['(', ['nearestStation', 'Wrocław Główny', 'Warszawa Centralna']],
  [' ', ['nearestStation', 'Wrocław Główny', 'Warszawa Centralna']],
  ['g.*', []],
])('"%s" finds %j', (text, found) => {
  expect(suggested(text)).toEqual(found);
});

test.each([
  [242, '', ['nearestStation', 'Wrocław Główny']],
  [107, 'gda', ['Gdańsk Oliwa', 'Gdańsk', 'Starogard Gdański']],
  // Whoever looks for just that one learns on the form what is wrong with it.
  [242, 'warszawa', ['Warszawa Centralna']],
])('where the way begins at station %i, "%s" finds %j for its end', (from, text, found) => {
  const otherEnd = directory.stations.find(({ code }) => code.value === from);
  expect(suggested(text, { ...everything, otherEnd })).toEqual(found);
});

test.each([
  ['Warszawa Centralna', ['Warszawa', 'Warszawa Centralna']],
  ['Warszawa', ['Warszawa', 'Warszawa Centralna', 'Warszawa Zachodnia']],
])('where the way begins at %s, the nearest station for its end is none of %j', (from, left) => {
  const inWarsaw = { Warszawa: 1, 'Warszawa Centralna': 0, 'Warszawa Zachodnia': 0 };
  const all = Object.entries(inWarsaw).map(([nazwa, typ], place) =>
    v.parse(station, {
      kod: place + 1,
      kodEVA: 5_100_001 + place,
      typ,
      nazwa,
      kodAglomeracji: 1,
      wymianaAglomeracja: 0,
    }),
  );
  const otherEnd = all.find(({ name }) => name === from);
  const offered = elsewhere(all, { ...everything, otherEnd });
  expect(all.filter((one) => !offered.includes(one)).map(({ name }) => name)).toEqual(left);
});

test('fields leave out what they cannot take', async () => {
  expect(suggested('gdansk', { ...everything, metastations: false })).not.toContain('Gdańsk');
  expect(suggested('lviv', { ...everything, foreign: false })).toEqual([]);
  gateway.faults.add({ path: '/gateway/zlm/options/vantu', body: { options: ['pdfTicketEnabled'] } });
  await updateFlags();
  expect(suggested('gdansk')).not.toContain('Gdańsk');
});

test.each([
  ['', 'Wpisz nazwę stacji albo wybierz jedną z listy.'],
  ['xyz', 'Nie znaleźliśmy takiej stacji. Sprawdź, czy w nazwie nie ma literówki.'],
  ['lviv', 'Jedna stacja: Lviv'],
  ['gl', '5 stacji, na początku: Bielsko-Biała Główna, Gdańsk Główny, Kłodzko Główne'],
])('for "%s" the screen reader says "%s"', (text, said) => {
  const aloud = suggestionsAloud(suggestStations(directory, text, everything));
  expect(aloud.replaceAll('\u00a0', ' ')).toBe(said);
});
