import { type ComponentProps, type ComponentType, createElement } from 'react';
import type { Rooms } from '../../rooms';
import { openScreen } from './screens';

let rooms: Rooms | undefined;

/** Tells the core which screens there are. It knows the list's type alone, so it carries none of their code. */
export function giveRooms(list: Rooms): void {
  rooms = list;
}

export type RoomName = keyof Rooms;
type Props<Name extends RoomName> = ComponentProps<Rooms[Name]>;
type AnswerOf<Name extends RoomName> = Props<Name> extends { answer: (value?: infer T) => void } ? T : never;

export function room<Name extends RoomName>(name: Name): Rooms[Name] {
  if (!rooms) throw new Error('No rooms were given');
  return rooms[name];
}

/** Opens a screen of another feature and gives what it answers. */
export function openRoom<Name extends RoomName>(
  name: Name,
  props: Omit<Props<Name>, 'answer'>,
): Promise<AnswerOf<Name> | undefined> {
  return openScreen<AnswerOf<Name>>((answer) =>
    createElement(room(name) as ComponentType<object>, { ...props, answer }),
  );
}
