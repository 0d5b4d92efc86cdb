import { type ReactNode, useEffect, useRef, useState } from 'react';
import { t } from '#core/texts/translations';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { TravelDateField } from '#design/calendar/travel-date-field';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { announce } from '#design/feedback/announce';
import { wayText } from '#search/route/way-text';
import { type Basket, travelOn, type Way, withDates, withReturn } from '#travel/basket';
import type { ChangeBasket } from '#travel/basket-store';
import type { FormView } from './form-view';
import { JourneyKind } from './journey-kind';

interface Props extends Pick<FormView, 'wayBack' | 'asksForWayBack'> {
  basket: Basket;
  onChange: ChangeBasket;
  /** The id of the button for each day. */
  idOf: (way: Way) => string;
  /** Whether the traveller can come back by what they buy. */
  canReturn?: boolean;
  /** Between which days they can choose, where not all are open for which tickets are sold. */
  firstDay?: VxcDateTime;
  lastDay?: VxcDateTime;
  /** The stations of the way back, for those who want to see them. */
  children: ReactNode;
}

/** One way, or there and back, and when. */
export function JourneyDates(props: Props) {
  const { basket, onChange, idOf, canReturn = true, wayBack, asksForWayBack, children } = props;
  const { outbound } = basket.journey;
  const returnTravel = travelOn(basket.journey, 'back');
  const [unfoldsWayBack, setUnfoldsWayBack] = useState(false);
  const showsWayBack = unfoldsWayBack || asksForWayBack;

  // A way back that loses its stations isn't wanted any more, though nobody has touched the switch.
  const isReturn = returnTravel !== undefined;
  const wasReturn = useRef(isReturn);
  useEffect(() => {
    if (isReturn === wasReturn.current) return;
    wasReturn.current = isReturn;
    announce(t(isReturn ? 'sReturningSelected' : 'sOneWaySelected'));
  }, [isReturn]);

  const changeDates = (there: VxcDateTime, back: VxcDateTime | undefined) =>
    onChange((latest) => withDates(latest, { there, back }), ['trainBackLost']);
  return (
    <>
      {canReturn && (
        <JourneyKind
          isReturn={isReturn}
          onChange={(wanted) => onChange((latest) => withReturn(latest, wanted))}
        />
      )}
      <TravelDateField
        id={idOf}
        firstDate={outbound.departure}
        secondDate={returnTravel?.departure}
        firstSelectableDay={props.firstDay}
        lastSelectableDay={props.lastDay}
        withTime
        onDatesChanged={changeDates}
      >
        {wayBack && (
          <ExpandSwitch isExpanded={showsWayBack} onChange={setUnfoldsWayBack}>
            {`${t('tripBack')}: ${wayText(wayBack.route)}`}
          </ExpandSwitch>
        )}
      </TravelDateField>
      {wayBack && showsWayBack && children}
    </>
  );
}
