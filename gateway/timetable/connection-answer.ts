import { drawnBy } from '../seat-maps/drawn-train.ts';
import type { AskedStation } from './asked-station.ts';
import { arrivalOf, departureOf } from './connection-search.ts';
import { equipmentOf } from './equipment.ts';
import { type Ride, warsawTimeOf } from './trains.ts';

export function connectionAnswer(rides: readonly Ride[], from: AskedStation, to: AskedStation) {
  const [departure, arrival] = [departureOf(rides), arrivalOf(rides)];
  const riding = rides.reduce((sum, ride) => sum + minutesBetween(ride.from.departure, ride.to.arrival), 0);
  return {
    dataWyjazdu: timeText(departure),
    dataPrzyjazdu: timeText(arrival),
    czasJazdy: minutesBetween(departure, arrival),
    czasNaPrzesiadke: minutesBetween(departure, arrival) - riding,
    pociagi: rides.map((ride, index) => ({
      ...rideAnswer(ride),
      stacjaWyjazduMeta: index === 0 ? movedFrom(from, ride.from.station) : 0,
      stacjaPrzyjazduMeta: index === rides.length - 1 ? movedFrom(to, ride.to.station) : 0,
    })),
  };
}

function rideAnswer({ train, from, to }: Ride) {
  const { placeKinds, placeTypes, remarks, compartments } = equipmentOf(train);
  return {
    stacjaWyjazdu: from.station,
    stacjaPrzyjazdu: to.station,
    nrPociagu: train.number,
    kategoriaPociagu: train.category,
    nazwaPociagu: train.name,
    dataWyjazdu: timeText(from.departure),
    dataPrzyjazdu: timeText(to.arrival),
    czasJazdy: minutesBetween(from.departure, to.arrival),
    uwagi: remarks,
    rodzajeMiejsc: placeKinds,
    typyMiejsc: placeTypes,
    grm: drawnBy('first', train) ? 1 : 0,
    informacjePasazerskie: train.category === 'ZKA' ? [busNote] : [],
    kilometry: to.kilometre - from.kilometre,
    przedzialPlec: compartments,
  };
}

const busNote = {
  trescPL: 'Zamiast pociągu jedzie autobus. Rowerów nie zabiera.',
  trescEN: 'A bus runs instead of the train. It takes no bicycles.',
  trescDE: 'Statt des Zuges fährt ein Bus. Er nimmt keine Fahrräder mit.',
  trescUK: 'Замість поїзда їде автобус. Велосипеди він не перевозить.',
};

/** Which kind of city entry has led the traveller to another station than the one asked for, or 0. */
function movedFrom({ code, type }: AskedStation, station: number): number {
  return station === code ? 0 : type;
}

function minutesBetween(from: number, to: number): number {
  return Math.round((to - from) / 60_000);
}

/** With its offset, because one hour comes twice when the clocks go back. */
function timeText(milliseconds: number): string {
  return warsawTimeOf(milliseconds).toString({ smallestUnit: 'second', timeZoneName: 'never' });
}
