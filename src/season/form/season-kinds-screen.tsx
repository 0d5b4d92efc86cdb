import { environment } from '#core/environment';
import { errorText } from '#core/gateway/error-text';
import { type Answer, openScreen, screenOfNow } from '#core/navigation/screens';
import { currentLanguage, t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { MenuTile } from '#design/cards/menu-tile';
import { MenuTiles } from '#design/cards/menu-tiles';
import { Loading } from '#design/feedback/loading';
import { MessageBox } from '#design/feedback/message-box';
import { Page } from '#design/frame/page';
import { firstSeasonDays } from '#records/offers/season-days';
import type { SeasonOffer } from '#records/offers/season-offer';
import type { SeasonOfferGroup } from '#records/offers/season-offer-group';
import { textFor } from '#records/services/localized-names';
import { saleDiscounts } from '#store/tables/reference-tables';
import { seasonOfferGroups, seasonOffers } from '#store/tables/season-offer-tables';
import { useMissingTables } from '#store/use-missing-tables';
import { useRows } from '#store/use-rows';
import { SeasonFormScreen } from './season-form-screen';
import { seasonKinds } from './season-kinds';
import styles from './season-kinds-screen.module.css';
import { beginSeasonForm } from './use-season-form';

/** Without a discount no price can be asked for. */
const neededTables = [seasonOfferGroups, seasonOffers, saleDiscounts];

/** Which kind of season ticket it shall be. */
export function SeasonKindsScreen({ answer }: { answer: Answer<never> }) {
  const minute = useCurrentMinute();
  const groups = useRows(seasonOfferGroups);
  const offers = useRows(seasonOffers);
  const discounts = useRows(saleDiscounts);
  const isMissing = [groups, offers, discounts].some(({ length }) => length === 0);
  const { failureReason } = useMissingTables(neededTables, isMissing);
  return (
    <Page title={t('buySeasonTicket')} onBack={() => answer()}>
      {isMissing && !failureReason && <Loading />}
      {isMissing && failureReason && (
        <div role="alert">
          <MessageBox level="error" text={errorText(failureReason)} />
        </div>
      )}
      {!isMissing && (
        <section className={styles.kinds}>
          <h2>{t('chooseType')}</h2>
          <MenuTiles>
            {groups
              .filter((group) => isShown(group, offers, minute))
              .map((group) => {
                const details = seasonKinds[group.code]?.details;
                return (
                  <MenuTile
                    key={group.code}
                    title={textFor(group.name, currentLanguage())}
                    subtitle={details && t(details)}
                    onPress={() => openSeasonForm(group)}
                  />
                );
              })}
          </MenuTiles>
        </section>
      )}
    </Page>
  );
}

/** A kind of which nothing can be bought now is of use to testers only. */
function isShown(
  { code, offers: codes }: SeasonOfferGroup,
  offers: readonly SeasonOffer[],
  minute: VxcDateTime,
): boolean {
  if (!seasonKinds[code]) return false;
  if (environment.name !== 'Prod') return true;
  return offers.some((offer) => codes.includes(offer.code) && firstSeasonDays(offer, minute).length > 0);
}

/** Whoever goes back from a ticket that they have chosen among several comes to the others first. */
async function openSeasonForm(group: SeasonOfferGroup): Promise<void> {
  const store = beginSeasonForm();
  const isOpen = screenOfNow();
  let isLeft = false;
  while (!isLeft) {
    await openScreen<never>((answer) => <SeasonFormScreen group={group} store={store} answer={answer} />);
    isLeft = !isOpen() || !store.getState().offer;
    store.setState({ offer: undefined });
  }
}
