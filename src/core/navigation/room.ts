import { type ComponentType, createElement, type FunctionComponent, lazy, useState } from 'react';
import { loadRoomTexts } from '#core/texts/translations';
import { untilFilesInReach } from '#platform/app-files';

export type Room<Props> = FunctionComponent<Props> & {
  /** Loads the screen ahead of its first showing, which then needs no waiting at all. */
  fetch: () => Promise<unknown>;
};

/** A screen, or a part of one, whose code is loaded when it is first shown. Without a network it waits for that. */
export function room<Name extends string, Props extends object>(
  name: Name,
  load: () => Promise<Record<Name, ComponentType<Props>>>,
): Room<Props> {
  let loaded: ComponentType<Props> | undefined;
  const fetch = async () => {
    loaded = (await load())[name];
    return { default: loaded };
  };
  const later = lazy(() => untilFilesInReach().then(fetch));
  // biome-ignore lint/correctness/noComponentHookFactories: each screen is made once, when the list of them is
  const Screen = (props: Props) => {
    const [view] = useState<ComponentType<Props>>(() => loaded ?? (later as ComponentType<Props>));
    return createElement(view, props);
  };
  return Object.assign(Screen, { fetch });
}

/** The same for a screen with texts that the first pages do without: those in `i18n/…/rooms/`. */
export function roomWithTexts<Name extends string, Props extends object>(
  name: Name,
  load: () => Promise<Record<Name, ComponentType<Props>>>,
): Room<Props> {
  return room(name, async () => {
    const [module] = await Promise.all([load(), loadRoomTexts()]);
    return module;
  });
}
