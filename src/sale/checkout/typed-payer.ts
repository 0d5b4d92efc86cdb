import type { BuyerDraft } from '#account/invoice-data/buyer-draft';
import { onMainPlace } from '#core/navigation/screens';
import { typedByTraveller } from '#core/session/typed-by-traveller';
import { isBeingPaid } from '#sale/payment/stored-payments';
import { type RegisteredSale, ticketsOf } from '#sale/registration/registered-sale';

interface TypedPayer {
  /** Nothing where it is still the one that the app has filled in. */
  readonly name: string | undefined;
  readonly wantsInvoice: boolean;
  readonly draft: BuyerDraft;
}

/**
 * Who pays, as it was typed for a journey, with the numbers of its tickets. Whoever looks at the summary once more, takes another class or
 * has to log in again goes on with that: a ticket in the wrong name is worth nothing.
 */
const typed = typedByTraveller<TypedPayer & { readonly transactionNos: readonly number[] }>();

// Whoever is back at a main place begins another journey there, which may be for somebody else.
onMainPlace(() => typed.clear());

/** Names a journey by its day and by where it leads. Another train or class doesn't change for whom it is. */
function nameOf({ journey: { outbound } }: RegisteredSale): string {
  const { kind, isExchange, departure, route } = outbound;
  const stations = [route.fromStation?.code.value, route.toStation?.code.value];
  return [kind, isExchange, departure.toPlainDate(), ...stations].join(' ');
}

/** Nothing once that is paid: the next ticket for the same way may be for somebody else. */
export function typedFor(sale: RegisteredSale): TypedPayer | undefined {
  const payer = typed.get(nameOf(sale));
  return payer && !isBeingPaid(payer.transactionNos) ? payer : undefined;
}

export function keepTyped(sale: RegisteredSale, payer: TypedPayer): void {
  const transactionNos = ticketsOf(sale).map(({ transactionNo }) => transactionNo);
  typed.set(nameOf(sale), { ...payer, transactionNos });
}
