import { openScreen } from '#core/navigation/screens';
import { updatePassenger } from '#travel/change-travel';
import { type NewPassengerTerms, withOneMore } from '#travel/party/party';
import type { Passenger } from '#travel/party/passenger';
import type { InternationalTravel, Travel } from '#travel/travel';
import { DiscountScreen } from './discount-screen';

/**
 * Asks for the discount of a travel's first passenger, who joins it now if nobody has yet. Answers nothing when the
 * traveller goes back instead: the caller then has nothing to go on with.
 */
export async function chooseFirstDiscount(
  travel: Exclude<Travel, InternationalTravel>,
  terms: NewPassengerTerms,
): Promise<Travel | undefined> {
  const party = travel.passengers.length > 0 ? travel : withOneMore(travel, 'adult', terms);
  const [first] = party.passengers;
  const chosen = await openScreen<Passenger>((answer) => (
    <DiscountScreen
      passenger={first as Passenger}
      travel={party}
      discounts={travel.offer?.discounts ?? []}
      answer={answer}
    />
  ));
  return chosen && updatePassenger(party, 0, chosen);
}
