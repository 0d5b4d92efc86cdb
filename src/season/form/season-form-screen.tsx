import { useRef } from 'react';
import { formatPrice } from '#core/format-price';
import type { Answer } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { useSession } from '#core/session/session-store';
import { fromTo } from '#core/texts/from-to';
import { currentLanguage, t } from '#core/texts/translations';
import { Button } from '#design/button';
import { PriceText } from '#design/cards/price-text';
import { MessageBox } from '#design/feedback/message-box';
import { tellFailure } from '#design/feedback/tell-failure';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { pointOut } from '#design/frame/point-out';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import { isForRailwayStaff } from '#records/offers/offer-codes';
import type { SeasonOfferGroup } from '#records/offers/season-offer-group';
import { textFor } from '#records/services/localized-names';
import { JourneyKind } from '#search/form-parts/journey-kind';
import { controlId, isAboutStations, takeStep } from '#search/form-parts/next-step';
import { SearchDirection } from '#search/form-parts/search-direction';
import { TravelIssues } from '#search/form-parts/travel-issues';
import { useStationName } from '#store/use-station-name';
import { buySeasonTicket } from './buy-season-ticket';
import { FirstDayField } from './first-day-field';
import { RouteChoice } from './route-choice';
import { withRoute } from './season-choice';
import { SeasonClasses } from './season-classes';
import styles from './season-form-screen.module.css';
import { seasonKinds } from './season-kinds';
import { SeasonOffers } from './season-offers';
import { nextSeasonStep } from './season-step';
import { type SeasonFormStore, useSeasonForm } from './use-season-form';

interface Props {
  group: SeasonOfferGroup;
  store: SeasonFormStore;
  answer: Answer<never>;
}

const atHome = { metastations: false, foreign: false };

/** Where a season ticket is put together. Each choice brings the next one into view, below it. */
export function SeasonFormScreen({ group, store, answer }: Props) {
  const form = useSeasonForm(store, group);
  const { choice, travel, soldRoutes, lastDay, routeSearch, price, line, change, issues } = form;
  const { offer } = travel;
  const kind = seasonKinds[group.code];
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const removedAccount = useSession(({ account }) => (account?.toRemove ? account.email : undefined));
  const parts = {
    offer: useRef<HTMLDivElement>(null),
    route: useRef<HTMLDivElement>(null),
    class: useRef<HTMLDivElement>(null),
  };
  const party = useRef<HTMLButtonElement>(null);

  const step = nextSeasonStep(form);
  const leadToStep = () => {
    if (!step) return;
    if (step.part === 'fromStation' || step.part === 'toStation')
      return takeStep({ field: step.part }, 'season');
    if (step.part === 'party') return party.current?.click();
    const part = parts[step.part].current;
    if (part) pointOut(part);
  };
  // A price of before may still be in view, but can't be relied on any more.
  const failed = step ? undefined : [routeSearch, price].find((question) => question?.error);
  const goOn = () =>
    failed ? failed.askAgain() : line && buySeasonTicket(form.compose, line).catch(tellFailure);
  const goBack = () => {
    if (choice.offer) change((latest) => ({ ...latest, offer: undefined }));
    else answer();
  };
  const nameOf = useStationName();
  const routes = soldRoutes
    .map(({ stationFromCode, stationToCode }) => fromTo(nameOf(stationFromCode), nameOf(stationToCode)))
    .join(', ');
  const partyIssues = issues.filter((issue) => !isAboutStations(issue));
  const hasParty =
    offer && (offer.discounts.length > 1 || isForRailwayStaff(offer.code) || partyIssues.length > 0);
  return (
    <Page
      title={textFor((offer ?? group).name, currentLanguage())}
      onBack={goBack}
      footer={
        <ActionBar>
          {removedAccount && !step ? (
            <MessageBox level="warning" text={t('accountRemoved', { email: removedAccount })} />
          ) : (
            <div className={styles.foot}>
              <p role="status" className={styles.price} data-waiting={!price?.isCurrent}>
                {line && <PriceText price={formatPrice(line.price.gross)} />}
              </p>
              <Button
                isDisabled={isPausing}
                disabledText={isPausing ? t('tradeBreak') : undefined}
                missing={!isPausing && step && { text: t(step.text), leadThere: leadToStep }}
                isPending={!step && !price?.isCurrent && !failed}
                onPress={goOn}
              >
                {t(failed ? 'tryAgain' : 'summary')}
              </Button>
            </div>
          )}
        </ActionBar>
      }
    >
      <div className={styles.form}>
        {form.needsStations && (
          <>
            <SearchDirection
              id="season"
              label={t('sSelectStationsContainer')}
              route={choice.route}
              kinds={atHome}
              allowsMiddleStations={false}
              issues={issues.filter(isAboutStations)}
              onChange={(route) => change((latest) => withRoute(latest, route))}
            />
            <JourneyKind
              isReturn={choice.isForBothWays}
              onChange={(isForBothWays) => change((latest) => ({ ...latest, isForBothWays }))}
            />
          </>
        )}
        <div ref={parts.offer} tabIndex={-1}>
          <SeasonOffers form={form} />
        </div>
        {offer && lastDay && (
          <>
            <FirstDayField form={form} hours={kind?.hours} />
            {hasParty && (
              <div>
                <PassengerSummary
                  ref={party}
                  id={controlId('passengers', 'season')}
                  travel={travel}
                  onChange={(changed) =>
                    changed.kind === 'season' &&
                    change((latest) => ({ ...latest, passenger: changed.passengers[0] }))
                  }
                />
                <TravelIssues issues={partyIssues} />
              </div>
            )}
            <div ref={parts.route} tabIndex={-1}>
              <RouteChoice form={form} />
            </div>
            {price && (
              <div ref={parts.class} tabIndex={-1}>
                <SeasonClasses form={form} price={price} onParty={() => party.current?.click()} />
              </div>
            )}
          </>
        )}
        {kind && (!offer || kind.hours) && (
          <p className={styles.description}>
            {soldRoutes.length > 0 ? t('seasonSoldRoutes', { routes }) : t(kind.description)}
          </p>
        )}
      </div>
    </Page>
  );
}
