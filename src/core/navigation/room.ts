import { type ComponentType, createElement, type FunctionComponent, lazy, useState } from 'react';
import { ApiError } from '#core/gateway/api-error';

export type Room<Props> = FunctionComponent<Props> & {
  /** Loads the screen ahead of its first showing, which then needs no waiting at all. */
  fetch: () => Promise<unknown>;
};

/** A screen whose code is loaded when it is first shown. */
export function room<Name extends string, Props extends object>(
  name: Name,
  load: () => Promise<Record<Name, ComponentType<Props>>>,
): Room<Props> {
  let loaded: ComponentType<Props> | undefined;
  const fetch = async () => {
    if (!loaded && !canFetch()) {
      later = lazy(fetch);
      throw new ApiError('noConnection', name);
    }
    loaded = (await load())[name];
    return { default: loaded };
  };
  let later = lazy(fetch);
  // biome-ignore lint/correctness/noComponentHookFactories: each screen is made once, when the list of them is
  const Screen = (props: Props) => {
    const [view] = useState<ComponentType<Props>>(() => loaded ?? (later as ComponentType<Props>));
    return createElement(view, props);
  };
  return Object.assign(Screen, { fetch });
}

/** Browsers remember for good that a module couldn't be had, so without a network it isn't even asked for. */
function canFetch(): boolean {
  return navigator.onLine !== false || Boolean(navigator.serviceWorker?.controller);
}
