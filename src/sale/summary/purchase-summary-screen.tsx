import { Fragment } from 'react';
import type { Answer } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { isSameValue } from '#core/same-value';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatHourMinute } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { InfoCard } from '#design/cards/info-card';
import { MessageBox } from '#design/feedback/message-box';
import { FoldedText } from '#design/folded-text';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { Icon } from '#design/icons/icon';
import { amountOf, heldUntil, isHeld, type RegisteredSale } from '#sale/registration/registered-sale';
import type { HeldSeasonTicket } from '#travel/travel';
import { SeasonValidity } from '#wallet/ticket/season-validity';
import { TicketPlaces } from '#wallet/ticket-places';
import { confirmLeaving } from './confirm-leaving';
import { lapseText } from './lapse-text';
import { Party } from './party';
import { PricePanel } from './price-panel';
import styles from './purchase-summary-screen.module.css';
import { saleRemarks } from './sale-remarks';
import { SeasonTicketOfSeat } from './season-ticket-of-seat';
import { isSameParty, type SoldWay, soldWays } from './sold-ways';

interface Props {
  sale: RegisteredSale;
  /** "pay" goes on to the payment; "leave" says that the traveller has agreed to give the places up. */
  answer: Answer<'pay' | 'leave'>;
}

/** All that is about to be paid, once more. */
export function PurchaseSummaryScreen({ sale, answer }: Props) {
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const minute = useCurrentMinute();
  const deadline = heldUntil(sale);
  const canBePaid = isHeld(sale, minute);
  const [{ travel, ticket }] = sale.travels;
  // It has no trains to show, but a time.
  const season = travel.kind === 'season' ? ticket : undefined;
  const ways = season ? [] : soldWays(sale);
  const isFreeSeat = amountOf(sale) === 0 && ways.length > 0 && ways.every(seasonTicketOn);
  const travelTogether = isSameParty(sale);
  const leave = async () => {
    if (!canBePaid || (await confirmLeaving(sale))) answer('leave');
  };
  return (
    <Page
      title={t('travelSummary')}
      subtitle={
        canBePaid &&
        deadline &&
        t(season ? 'paySeasonTicketUntil' : 'heldUntil', { time: formatHourMinute(deadline) })
      }
      onBack={leave}
      footer={
        <ActionBar>
          {canBePaid ? (
            <>
              <PricePanel sale={sale} />
              <div className={styles.choice}>
                <Button variant="secondary" onPress={leave}>
                  {t('cancel')}
                </Button>
                <Button isDisabled={isPausing} disabledText={t('tradeBreak')} onPress={() => answer('pay')}>
                  {t(isFreeSeat ? 'seasonConfirmReservation' : 'pay2')}
                </Button>
              </div>
            </>
          ) : (
            <>
              <div role="alert">
                <MessageBox level="warning" text={lapseText(sale)} />
              </div>
              <Button onPress={leave}>{t('back')}</Button>
            </>
          )}
        </ActionBar>
      }
    >
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it holds no control, and is scrolled with the keys all the same */}
      <div className={styles.summary} tabIndex={0}>
        {season && (
          <InfoCard label={season.offerName}>
            <SeasonValidity ticket={season} />
          </InfoCard>
        )}
        {ways.map((sold, place) => {
          const { way, registered, sections, isAsWished } = sold;
          const seasonTicket = seasonTicketOn(sold);
          const isForNextToo = isSameValue(seasonTicket, seasonTicketOn(ways[place + 1]));
          return (
            <Fragment key={way}>
              <TicketPlaces way={ways.length > 1 ? way : undefined} sections={sections}>
                {!isAsWished && (
                  <p className={styles.other}>
                    <Icon name="info" />
                    {t('noAssignedSeatLocation')}
                  </p>
                )}
                {!travelTogether && <Party {...registered} />}
              </TicketPlaces>
              {seasonTicket && !isForNextToo && <SeasonTicketOfSeat seasonTicket={seasonTicket} />}
            </Fragment>
          );
        })}
        {travelTogether && <Party {...sale.travels[0]} />}
        {saleRemarks(sale).map((text) => (
          <div key={text} className={styles.remark}>
            <Icon name="info" />
            <div>
              <FoldedText text={text} />
            </div>
          </div>
        ))}
      </div>
    </Page>
  );
}

/** The ticket of somebody who has only bought a seat on this way. */
function seasonTicketOn(sold: SoldWay | undefined): HeldSeasonTicket | undefined {
  const travel = sold?.registered.travel;
  return travel?.kind === 'reservationOnly' ? travel.seasonTicket : undefined;
}
