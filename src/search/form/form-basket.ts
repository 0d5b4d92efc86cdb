import { onClockChange } from '#core/time/service-clock';
import { fromMillisecondsSinceEpoch, isBefore, now } from '#core/time/warsaw-time';
import { changeTravel } from '#travel/basket';
import { beginBasket } from '#travel/basket-store';
import { withDeparture } from '#travel/change-travel';

/** What is put together on the first page. It outlives the page, so that a look at the account costs nothing. */
export const formBasket = beginBasket();

// Who leaves now does so at whatever time it turns out to be: on a phone whose clock is fast, the next trains would be left out.
onClockChange((seemed) => {
  const basket = formBasket.getState();
  const { connection, departure } = basket.journey.outbound;
  const isNow = isBefore(departure, fromMillisecondsSinceEpoch(seemed).add({ minutes: 2 }));
  if (connection || !isNow) return;
  formBasket.setState(
    changeTravel(basket, 'there', (travel) => withDeparture(travel, now())),
    true,
  );
});
