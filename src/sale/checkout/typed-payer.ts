import type { BuyerDraft } from '#account/invoice-data/buyer-draft';
import { typedByTraveller } from '#core/session/typed-by-traveller';
import type { Journey } from '#travel/journey';

interface TypedPayer {
  /** Nothing where it is still the one that the app has filled in. */
  readonly name: string | undefined;
  readonly wantsInvoice: boolean;
  readonly draft: BuyerDraft;
}

/**
 * Who pays, as it was typed for a journey. Whoever looks at the summary once more, takes another class or has to log in again goes on with
 * that: a ticket in the wrong name is worth nothing.
 */
const typed = typedByTraveller<TypedPayer>();

/** Names a journey by where it leads. Another train or class doesn't change for whom it is. */
function nameOf({ outbound: { kind, isExchange, route } }: Journey): string {
  return [kind, isExchange, route.fromStation?.code.value, route.toStation?.code.value].join(' ');
}

export function typedFor(journey: Journey): TypedPayer | undefined {
  return typed.get(nameOf(journey));
}

export function keepTyped(journey: Journey, payer: TypedPayer): void {
  typed.set(nameOf(journey), payer);
}

/** The next ticket for the same way may be for somebody else. */
export function forgetTyped(journey: Journey): void {
  typed.delete(nameOf(journey));
}
