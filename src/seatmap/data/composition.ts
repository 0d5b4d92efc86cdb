import * as v from 'valibot';
import { wholeNumber } from '#records/services/read-values';
import { text, wholeNumbers } from '#records/services/reference-values';
import type { MappedCarriage } from './seat-map-source';

const written = v.pipe(v.string(), v.nonEmpty(), v.transform(Number), wholeNumber);

/** What both services say of a train's carriages. */
export const composition = v.object({
  pojazdTyp: text,
  /** The numbers of the carriages, in the order in which they run. */
  wagony: v.pipe(wholeNumbers, v.minLength(1)),
  /** What there is in a carriage, by its number. */
  wagonyUdogodnienia: v.nullish(v.record(v.string(), v.array(written)), {}),
  klasa0: wholeNumbers,
  klasa1: wholeNumbers,
  klasa2: wholeNumbers,
});

type Composition = v.InferOutput<typeof composition>;

export function mappedCarriages(
  { wagony, wagonyUdogodnienia, klasa0, klasa1, klasa2 }: Composition,
  detailsOf: (carriage: number) => Pick<MappedCarriage, 'isOpen' | 'startsClasses' | 'cab' | 'scheme'>,
): readonly MappedCarriage[] {
  const classLists = [klasa0, klasa1, klasa2];
  return wagony.map((number) => ({
    number,
    classes: [...classLists.keys()].filter((travelClass) => classLists[travelClass]?.includes(number)),
    services: wagonyUdogodnienia[number] ?? [],
    ...detailsOf(number),
  }));
}
