import { type Answer, openScreen } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { Button } from '#design/button';
import { TipList } from '#design/cards/tip-list';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { tellFailure } from '#design/feedback/tell-failure';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { refundInExchange } from '#sale/returns/expected-refund';
import { ReturnHeading } from '#sale/returns/return-heading';
import type { SeasonTicket } from '#tickets/season/season-reservation';
import { textAbout } from '#tickets/texts/text-about';
import { canExchange, hasInvoices, heldJourney } from '#tickets/ticket-rules';
import { beginBasket } from '#travel/basket-store';
import { tellForced } from '#travel/texts/tell-forced';
import { completeTicketTerms, lostWithTicket } from '#travel/travel-from-ticket';
import { type ExchangeAim, exchangeBasket, leadsBeyond } from './exchange-basket';
import { ExchangeFormScreen } from './exchange-form-screen';

interface Props {
  purchase: TicketGroup;
  /** The one that a seat goes with. */
  season?: SeasonTicket | undefined;
  answer: Answer<never>;
}

/** Tells by what terms tickets are exchanged, and for what: another train on the same way, or a journey that leads on. */
export function ExchangeIntroScreen({ purchase, season, answer }: Props) {
  const minute = useCurrentMinute();
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const isOpen = canExchange(purchase, minute);
  const invoiceTip = heldJourney(purchase).some(hasInvoices)
    ? [t(textAbout(purchase.tickets, 'ticketExchangeInvoiceTip'))]
    : [];
  const isFree = season && refundInExchange(purchase.tickets) === 0;
  const terms = isFree ? 'freeSeatExchangeTerms' : season ? 'seatExchangeTerms' : 'ticketExchangeTerms';
  const canLeadOn = !season || leadsBeyond(purchase, season);
  const begin = (aim: ExchangeAim) => openForm(purchase, aim, season).catch(tellFailure);
  return (
    <Page
      title={t(textAbout(purchase.tickets, 'ticketExchange2'))}
      onClose={() => answer()}
      footer={
        <ActionBar>
          <Button
            isDisabled={!isOpen || isPausing}
            disabledText={t(isOpen ? 'tradeBreak' : 'tooLateToExchange')}
            onPress={() => begin('sameWay')}
          >
            {t('exchangeButton2')}
          </Button>
          {isOpen && !isPausing && canLeadOn && (
            <Button variant="secondary" onPress={() => begin('otherDestination')}>
              {t('exchangeButton1')}
            </Button>
          )}
        </ActionBar>
      }
    >
      <ReturnHeading purchase={purchase} />
      <TipList tips={[t(terms), ...invoiceTip]} />
    </Page>
  );
}

/** The form has a basket of its own, so that what was begun on the search form stays as it is. */
async function openForm(old: TicketGroup, aim: ExchangeAim, season?: SeasonTicket): Promise<void> {
  const basket = beginBasket();
  const begun = exchangeBasket(old, aim, await withLoadingOverlay(completeTicketTerms), season);
  basket.setState(begun, true);
  const [ticket] = heldJourney(old);
  if (ticket) tellForced(lostWithTicket(ticket, begun.journey.outbound));
  await openScreen<never>((answer) => <ExchangeFormScreen basket={basket} aim={aim} answer={answer} />);
}
