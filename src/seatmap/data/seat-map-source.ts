import type { ConnectionLeg, GrmType } from '#records/connections/connection';
import type { LocalizedNames } from '#records/services/localized-names';
import type { TicketSeat } from '#records/tickets/ticket-section';
import { lasting } from './ask-seat-maps';
import { firstService } from './first-service';
import { nameInUkrainian } from './name-in-ukrainian';
import { secondService } from './second-service';

/** A train as it runs, for one of its travellers. */
export interface MappedTrain {
  /** Such as "VT250". */
  readonly vehicle: string;
  /** In the order in which they are drawn, from left to right. */
  readonly carriages: readonly MappedCarriage[];
  /** Where it drives as it is drawn, if that is known. */
  readonly direction: 'left' | 'right' | undefined;
  readonly changesDirection: boolean;
  readonly hasLocomotive: boolean;
}

export interface MappedCarriage {
  readonly number: number;
  /** 0 stands for berths and the dining car. Nothing where the service doesn't tell. */
  readonly classes: readonly number[];
  /** The codes of what there is in it. */
  readonly services: readonly number[];
  /** Whether it is in use and has a drawing. */
  readonly isOpen: boolean;
  /** The classes whose travellers begin in it. */
  readonly startsClasses: readonly number[];
  /** On which side a driver's cab rounds it off. */
  readonly cab: 'left' | 'right' | undefined;
  /** What the second service calls its plan. */
  readonly scheme?: string;
}

/** What a carriage looks like, and which of its places can be had by now. */
export interface DrawnCarriage {
  /** The operator's drawing without its places: outside input, that may only ever be shown as a picture. */
  readonly drawing: string;
  readonly length: number;
  readonly height: number;
  /** In the order of their numbers. */
  readonly places: readonly DrawnPlace[];
}

export interface DrawnPlace {
  readonly number: number;
  /** Its upper left corner, in the measures of the drawing. */
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** Whether it can be had, by travellers of any class. */
  readonly isFree: boolean;
  /** Where whoever sits there looks, as far as the drawing tells. */
  readonly facing: 'left' | 'right' | 'up' | undefined;
  /** The code of its type in the operator's tables; 0 is an ordinary place. */
  readonly placeType: number;
  /** What the service says about it. Two places with the same number are special in the same way; 0 is an ordinary one. */
  readonly special: number;
  readonly description: LocalizedNames;
}

/** Draws the train of a traveller. Both services that can do so are asked in their own ways, and give the same. */
export interface SeatMapSource {
  /** Questions as `useQuery` takes them. This one can be asked ahead, so that the map waits for one drawing only. */
  readonly train: Question<MappedTrain>;
  readonly carriage: (train: MappedTrain, carriage: number) => Question<DrawnCarriage>;
}

interface Question<Answer> {
  readonly queryKey: readonly unknown[];
  readonly queryFn: (context: { signal: AbortSignal }) => Promise<Answer>;
  readonly staleTime?: number;
  readonly gcTime?: number;
}

/** Begins the key of every question for the carriages of a train. */
const seatMapTrainKey = 'seatMapTrain';

/** Begins the key of every question for the places of a carriage. */
const seatMapCarriageKey = 'seatMapCarriage';

/** A place that a party has on the train already. */
export type HeldSeat = Pick<TicketSeat, 'carriageNo' | 'seatNo'>;

/** The places that a party gives back for new ones can be had again, though the service calls them taken. */
export function seatMapSource(
  leg: ConnectionLeg,
  kind: Exclude<GrmType, 'noGrm'>,
  held: readonly HeldSeat[] = [],
): SeatMapSource {
  const service = { grm: firstService, grm2: secondService }[kind];
  const { category, trainNumber, departure, arrival, fromStation, toStation } = leg;
  const ride = [kind, category, trainNumber, departure, arrival, fromStation, toStation];
  return {
    train: {
      queryKey: [seatMapTrainKey, ...ride],
      queryFn: ({ signal }) => service.train(leg, signal),
      ...lasting,
    },
    carriage: (train, number) => {
      const carriage = train.carriages.find((one) => one.number === number);
      return {
        queryKey: [seatMapCarriageKey, ...ride, number, carriage?.scheme, held],
        queryFn: async ({ signal }) => {
          if (!carriage) throw new Error(`No carriage ${number}`);
          const drawn = await nameInUkrainian(await service.carriage(leg, carriage, signal));
          const isHeld = (place: DrawnPlace) =>
            held.some(({ carriageNo, seatNo }) => carriageNo === number && seatNo === place.number);
          return {
            ...drawn,
            places: drawn.places.map((place) => (isHeld(place) ? { ...place, isFree: true } : place)),
          };
        },
        staleTime: 0,
      };
    },
  };
}
