import { type Answer, openScreen } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatWeekdayDayMonth } from '#core/time/date-texts';
import { formatHourMinute, now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { TipList } from '#design/cards/tip-list';
import { tellFailure } from '#design/feedback/tell-failure';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { luggageText } from '#journey/composition/luggage-texts';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { stationDirectory } from '#store/station-directory';
import { railwayCompanies } from '#store/tables/reference-tables';
import { knownRows } from '#store/use-rows';
import { useStationName } from '#store/use-station-name';
import { beginPurchase } from '#travel/purchase-store';
import { knownTariff } from '#travel/tariff';
import { canExchange, hasInvoices, heldJourney } from '#wallet/ticket-rules';
import { ExchangeFormScreen } from './exchange-form-screen';
import styles from './exchange-intro-screen.module.css';
import { type ExchangeAim, exchangePurchase, heldLuggage } from './exchange-purchase';

interface Props {
  purchase: TicketGroup;
  answer: Answer<never>;
}

/** Tells by what terms tickets are exchanged, and for what: another train on the same way, or a journey that leads on. */
export function ExchangeIntroScreen({ purchase, answer }: Props) {
  const minute = useCurrentMinute();
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const isOpen = canExchange(purchase, minute);
  const invoiceTip = heldJourney(purchase).some(hasInvoices) ? [t('ticketExchangeInvoiceTip')] : [];
  const begin = (aim: ExchangeAim) => openForm(purchase, aim).catch(tellFailure);
  return (
    <Page
      title={t('ticketExchange2')}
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
          {isOpen && !isPausing && (
            <Button variant="secondary" onPress={() => begin('otherDestination')}>
              {t('exchangeButton1')}
            </Button>
          )}
        </ActionBar>
      }
    >
      <OldJourney purchase={purchase} />
      <TipList tips={[t('ticketExchangeTerms'), ...invoiceTip]} />
    </Page>
  );
}

function OldJourney({ purchase }: { purchase: TicketGroup }) {
  const nameOf = useStationName();
  const journey = heldJourney(purchase);
  const trains = journey.flatMap(({ sections }) => sections);
  const [first, last] = [trains[0], trains.at(-1)];
  if (!first?.dateStart || !last) return null;
  const time = `${formatWeekdayDayMonth(first.dateStart)}, ${formatHourMinute(first.dateStart)}`;
  const luggage = luggageText({ additionalTickets: heldLuggage(purchase) });
  return (
    <section className={styles.journey}>
      <h2>
        {nameOf(first.stationFromCode)}&nbsp;– {nameOf(last.stationToCode)}
      </h2>
      <p>{time}</p>
      <p>{[journey[0]?.travelerName, luggage].filter(Boolean).join(' · ')}</p>
    </section>
  );
}

/** The form has a purchase of its own, so that what was begun on the search form stays as it is. */
async function openForm(old: TicketGroup, aim: ExchangeAim): Promise<void> {
  const terms = {
    tariff: await knownTariff(),
    stations: await stationDirectory(),
    railwayCompanies: await knownRows(railwayCompanies),
    now: now(),
  };
  const purchase = beginPurchase();
  purchase.setState(exchangePurchase(old, aim, terms), true);
  await openScreen<never>((answer) => <ExchangeFormScreen purchase={purchase} aim={aim} answer={answer} />);
}
