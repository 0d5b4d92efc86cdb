import type { CarriagePlace, CarriagePlan } from '../carriage-plan.ts';

/** A piece of a carriage, measured from its own left edge. */
export type Section = CarriagePlan;

export function sideBySide(...sections: readonly Section[]): Section {
  const places: CarriagePlace[] = [];
  const scenery: string[] = [];
  let length = 0;
  for (const section of sections) {
    for (const place of section.places) places.push({ ...place, x: place.x + length });
    scenery.push(`<g transform="translate(${length})">${section.scenery}</g>`);
    length += section.length;
  }
  return { length, places, scenery: scenery.join('\n') };
}

/** A section that offers no places. */
export function room(length: number, scenery: string): Section {
  return { length, places: [], scenery };
}
