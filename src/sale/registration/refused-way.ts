import type { Way } from '#travel/basket';

/** One way of a journey there and back was refused, for the reason in `cause`. */
export class RefusedWay extends Error {
  override readonly name = 'RefusedWay';
  readonly way: Way;

  constructor(way: Way, cause: unknown) {
    super(`The way ${way} was refused`, { cause });
    this.way = way;
  }
}
