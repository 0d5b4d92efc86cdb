/*
 * Offers the tiles below the search form, depending on the session, a feature flag and the
 * operator's settings for ticket hunters. Season tickets and catering ask for the session again
 * when pressed and go through the login if it has ended. The ticket hunters tile needs no login
 * and takes its words, picture and colours from the settings.
 */
import type { CSSProperties } from 'react';
import { openScreenWhile } from '#core/navigation/own-screen';
import { openRoom, Room } from '#core/navigation/rooms';
import { goTo } from '#core/navigation/screens';
import { useFlag } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import { session, sessionStatus, useSession, walletOfNow } from '#core/session/session-store';
import { useSettings } from '#core/settings';
import { currentLanguage, t } from '#core/texts/translations';
import { MenuTile } from '#design/cards/menu-tile';
import { TilePicture } from '#design/cards/tile-picture';
import { Icon } from '#design/icons/icon';
import { lookAt } from '#design/look/appearance';
import styles from './feature-tiles.module.css';
import {
  pictureAddress,
  type TicketHunterSettings,
  ticketHunterSettingsIn,
} from './ticket-hunters/ticket-hunter-settings';
import { tileColours } from './tile-colours';

/** With a break that nobody sees, so that it isn't read out as one word. */
const cateringName = 'm\u200bGastrel';

/** Leads to what there is besides a ticket for one journey. */
export function FeatureTiles() {
  const isSignedIn = useSession((state) => sessionStatus(state) === 'signedIn');
  const hasCatering = useFlag('mGastrelEnabled');
  const { data: ticketHunters } = useQuery(ticketHunterSettingsIn(currentLanguage()));
  // Avoids an empty box: the other tiles need a login, so a signed-out traveller has at most the
  // ticket hunters. While their settings are loading, they count as not enabled.
  if (!isSignedIn && !ticketHunters?.enabled) return null;
  return (
    <div className={styles.tiles}>
      {isSignedIn && (
        <>
          <MenuTile
            leading={<Icon name="seasonTicket" />}
            title={t('seasonAndInterrailTicket')}
            subtitle={t('buyOrDownloadReservation')}
            onPress={openSeasonTickets}
          />
          <MenuTile
            leading={<Icon name="star" />}
            title={t('paymentProfiles')}
            subtitle={t('yourPreviouslySavedProfiles')}
            onPress={() => goTo('/travel-profiles')}
          />
        </>
      )}
      {isSignedIn && hasCatering && (
        <MenuTile
          leading={<Icon name="food" />}
          title={cateringName}
          subtitle={t('orderMeal')}
          onPress={openCatering}
        />
      )}
      {ticketHunters?.enabled && <TicketHuntersTile settings={ticketHunters} />}
    </div>
  );
}

/** The session may have ended since the tile was drawn. */
async function isStillSignedIn(): Promise<boolean> {
  if (sessionStatus(session()) === 'signedIn') return true;
  // The login screen answers whether it succeeded; closing it without an answer counts as no, so
  // the caller goes nowhere.
  return (await openRoom('LoginScreen', { reason: t('tokenExpired') })) ?? false;
}

async function openCatering(): Promise<void> {
  // The login is awaited first, so a traveller who has just signed in goes on to the meals without
  // a second press.
  if (await isStillSignedIn()) goTo('/mgastrel');
}

/** What one traveller has begun there closes when another logs in. */
async function openSeasonTickets(): Promise<void> {
  if (!(await isStillSignedIn())) return;
  // The wallet is read after the check, not before it, so that after a new login the screen is
  // tied to the wallet of whoever is signed in now.
  await openScreenWhile<never>(walletOfNow(), (answer) => <Room name="SeasonKindsScreen" answer={answer} />);
}

/** The operator decides how it looks, except for those who need a high contrast. */
function TicketHuntersTile({ settings }: { settings: TicketHunterSettings }) {
  // In the contrast look the style is left out altogether, so no colour of the operator can
  // override those of the tile.
  const hasOwnColours = useSettings((chosen) => lookAt(Date.now(), chosen) !== 'contrast');
  // Each of these can be missing or empty, and is then replaced by the app's own text or icon.
  const { name, description, icon } = settings;
  return (
    <div style={hasOwnColours ? (tileColours(settings) as CSSProperties) : undefined}>
      <MenuTile
        leading={icon ? <TilePicture address={pictureAddress(icon)} /> : <Icon name="binoculars" />}
        title={name || t('ticketHunters')}
        subtitle={description || t('ticketHuntersOfferDescription')}
        onPress={() => goTo('/ticket-hunters')}
      />
    </div>
  );
}
