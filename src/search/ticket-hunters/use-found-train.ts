import { useCallback, useEffect, useRef, useState } from 'react';
import { openRoom } from '#core/navigation/rooms';
import { queryClient } from '#core/queries';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { showNotice } from '#design/feedback/notices';
import { tellFailure } from '#design/feedback/tell-failure';
import { newBasket, withParty } from '#travel/basket';
import { beginBasket } from '#travel/basket-store';
import type { Travel } from '#travel/travel';
import { checkFoundTrain } from './check-found-train';
import { ticketsKey } from './find-tickets';
import type { FoundTrain } from './found-trains';

/** Leads on from a train of the list. Who taps another one, or goes elsewhere, isn't called back by the first. */
export function useFoundTrain() {
  const wanted = useRef<FoundTrain>(undefined);
  const [awaited, setAwaited] = useState<FoundTrain>();
  const want = useCallback((train: FoundTrain | undefined) => {
    wanted.current = train;
    setAwaited(train);
  }, []);
  // It also runs when another screen covers this one.
  useEffect(() => () => want(undefined), [want]);

  const choose = useCallback(
    async (train: FoundTrain) => {
      if (wanted.current === train) return;
      want(train);
      announce(t('pleaseWait'));
      try {
        const check = await checkFoundTrain(train);
        if (wanted.current !== train) return;
        // The list tells the old price, or a train that is gone.
        if (check.kind !== 'onSale' || check.news) {
          void queryClient.invalidateQueries({ queryKey: [ticketsKey] });
        }
        if (check.kind === 'onSale') void buy(check.travel, check.news);
        else showNotice({ level: 'warning', text: check.news });
      } catch (failure) {
        if (wanted.current === train) tellFailure(failure);
      } finally {
        if (wanted.current === train) want(undefined);
      }
    },
    [want],
  );
  return { awaited, choose, giveUp: () => want(undefined) };
}

/** The basket is one of its own, so that what was begun on the search form stays as it is. */
async function buy(travel: Travel, news: string | undefined): Promise<void> {
  if (news) showNotice({ level: 'warning', text: news });
  const party = await openRoom('PassengersScreen', { travel });
  if (!party) return;
  const basket = beginBasket();
  const begun = { ...newBasket(travel.departure), journey: { kind: 'oneWay', outbound: travel } } as const;
  basket.setState(withParty(begun, 'there', party), true);
  await openRoom('CompositionScreen', { basket });
}
