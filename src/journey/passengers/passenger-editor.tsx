import type { ReactNode } from 'react';
import { room } from '#core/navigation/room';
import type { Answer } from '#core/navigation/screens';
import type { AnyPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';

const DiscountScreen = room('DiscountScreen', () => import('#journey/discounts/discount-screen'));
const ChildOptionsScreen = room('ChildOptionsScreen', () => import('#journey/children/child-options-screen'));

interface Editor {
  readonly draw: (answer: Answer<AnyPassenger>) => ReactNode;
  readonly fetch: () => Promise<unknown>;
}

/** Where a passenger is changed. Adults abroad have nothing to choose. */
export function editorFor(passenger: AnyPassenger, travel: Travel): Editor | undefined {
  if (!('childCarer' in passenger)) {
    const discounts = travel.kind === 'season' ? (travel.offer?.discounts ?? []) : [];
    return {
      draw: (answer) => (
        <DiscountScreen passenger={passenger} travel={travel} discounts={discounts} answer={answer} />
      ),
      fetch: DiscountScreen.fetch,
    };
  }
  if (travel.kind !== 'international' || passenger.discount?.age !== 'child') return undefined;
  return {
    draw: (answer) => <ChildOptionsScreen passenger={passenger} travel={travel} answer={answer} />,
    fetch: ChildOptionsScreen.fetch,
  };
}
