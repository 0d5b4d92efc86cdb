import type { TrainSet } from '../rolling-stock/train-sets.ts';
import { servicesIn } from './carriage-services.ts';

/** What both services tell of a train. */
export function compositionOf({ name, carriages }: TrainSet) {
  const withClass = (travelClass: number) => {
    return carriages.filter(({ classes }) => classes.includes(travelClass)).map(({ number }) => number);
  };
  return {
    pojazdTyp: name,
    pojazdNazwa: name,
    wagony: carriages.map(({ number }) => number),
    wagonyUdogodnienia: Object.fromEntries(
      carriages.map(({ number, kind }) => [number, servicesIn(kind).map(String)]),
    ),
    klasa0: withClass(0),
    klasa1: withClass(1),
    klasa2: withClass(2),
  };
}
