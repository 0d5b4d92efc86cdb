import { readFileSync } from 'node:fs';
import type { ReferenceTable } from './reference-table.ts';

const lines = readFileSync(new URL('stations.tsv', import.meta.url), 'utf8')
  .trim()
  .split('\n');

function readStation(line: string) {
  const [code, type, city, latitude = '', longitude = '', name = ''] = line.split('\t');
  const isPolish = Number(code) < 10_000;
  const evaCode = isPolish ? 5_100_000 + Number(code) : Number(code);
  return {
    kod: isPolish ? Number(code) : 0,
    kodEPA: evaCode + 50_000,
    kodEVA: evaCode,
    typ: Number(type),
    nazwa: name,
    dlugoscGeograficzna: longitude,
    szerokoscGeograficzna: latitude,
    kodAglomeracji: Number(city),
    wymianaAglomeracja: city === '0' ? 0 : 1,
  };
}

export const stations = {
  method: 'pobierzStacje',
  answerKey: 'stacje',
  entries: lines.filter((line) => !line.startsWith('#')).map(readStation),
} satisfies ReferenceTable;
