import { useSession } from '#core/session/session-store';
import { currentLanguage, t } from '#core/texts/translations';
import { ChosenTick } from '#design/choices/chosen-tick';
import { MessageBox } from '#design/feedback/message-box';
import { tellFailure } from '#design/feedback/tell-failure';
import tile from '#journey/classes/class-tile.module.css';
import { chooseFirstDiscount } from '#journey/discounts/first-discount';
import { isForRailwayStaff } from '#records/offers/offer-codes';
import type { SeasonOffer } from '#records/offers/season-offer';
import { textFor } from '#records/services/localized-names';
import { useTariff } from '#travel/tariff';
import { travelDefaults } from '#travel/travel-defaults';
import styles from './season-offers.module.css';
import type { SeasonForm } from './use-season-form';

/** The tickets to choose from. They stay in view with the chosen one; a single one is the title of the form. */
export function SeasonOffers({ form }: { form: SeasonForm }) {
  const { needsStations, choice, offers, travel, change } = form;
  const tariff = useTariff();
  const account = useSession((session) => session.account);

  const take = async (offer: SeasonOffer) => {
    if (!isForRailwayStaff(offer.code)) return change((latest) => ({ ...latest, offer }));
    // Who may have it has to say why, or doesn't get it.
    const userName = { firstName: account?.firstName ?? '', lastName: account?.lastName ?? '' };
    const terms = { defaults: travelDefaults(tariff, travel.route), userName };
    const changed = await chooseFirstDiscount({ ...travel, offer }, terms);
    if (changed?.kind !== 'season') return;
    const [passenger] = changed.passengers;
    change((latest) => ({ ...latest, offer, passenger }));
  };
  const { fromStation, toStation } = choice.route;
  if (offers.length === 0) {
    const isSearched = needsStations && fromStation && toStation;
    return isSearched ? <MessageBox level="warning" text={t('seasonOffersNotFound')} /> : null;
  }
  if (offers.length === 1 && travel.offer && !choice.offer) return null;
  return (
    <div className={styles.offers}>
      {offers.map((offer) => {
        const isChosen = offer.code === travel.offer?.code;
        return (
          <button
            key={offer.code}
            type="button"
            className={tile.tile}
            aria-pressed={isChosen}
            onClick={() => take(offer).catch(tellFailure)}
          >
            <b>{textFor(offer.name, currentLanguage())}</b>
            {isChosen && <ChosenTick />}
          </button>
        );
      })}
    </div>
  );
}
