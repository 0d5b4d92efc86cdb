import { type ComponentProps, type ComponentType, createElement, type ReactNode } from 'react';
import { untilFilesInReach } from '#platform/app-files';
import type { Rooms } from '#rooms';
import { openScreen } from './screens';

let rooms: Rooms | undefined;

/** Tells the core which screens there are. It knows the list's type alone, so it carries none of their code. */
export function giveRooms(list: Rooms): void {
  rooms = list;
}

export type RoomName = keyof Rooms;
type Props<Name extends RoomName> = ComponentProps<Rooms[Name]>;
type AnswerOf<Name extends RoomName> = Props<Name> extends { answer: (value?: infer T) => void } ? T : never;

/** A screen of a feature, by its name. */
export function Room<Name extends RoomName>({ name, ...props }: { name: Name } & Props<Name>): ReactNode {
  if (!rooms) throw new Error('No rooms were given');
  return createElement(rooms[name] as ComponentType<object>, props);
}

/** Has the code of a screen fetched that will be shown soon. A screen that can't be fetched says so when it is shown. */
export async function fetchRoom(name: RoomName): Promise<void> {
  await rooms?.[name].fetch().catch(() => undefined);
}

/** The same for one that may be shown later. Where its code can't be had yet, that waits for a network. */
export async function fetchAhead(name: RoomName): Promise<void> {
  await untilFilesInReach();
  await fetchRoom(name);
}

/** Opens a screen of another feature and gives what it answers. */
export function openRoom<Name extends RoomName>(
  name: Name,
  props: Omit<Props<Name>, 'answer'>,
): Promise<AnswerOf<Name> | undefined> {
  return openScreen<AnswerOf<Name>>((answer) =>
    createElement(Room as ComponentType<object>, { name, ...props, answer }),
  );
}
