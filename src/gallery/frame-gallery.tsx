/*
 * Brings together what frames a screen or lies above it: buttons, headers, bars, messages, prices,
 * and the states of loading, emptiness and failure. The functions outside the component open a
 * page, a sheet and a question through the app's navigation and dialogs, so they work without any
 * state of the gallery. The only state kept here is the answer to that question. Handlers that
 * should take time return the promise of `soon`, while `nothing` stands in where a press has
 * nowhere to lead.
 */
import { useState } from 'react';
import { openDialog, openScreen } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { PriceText } from '#design/cards/price-text';
import { confirm } from '#design/feedback/confirm';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { LoadingDots } from '#design/feedback/loading-dots';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { Sheet } from '#design/feedback/sheet';
import { Warnings } from '#design/feedback/warnings';
import { ActionBar } from '#design/frame/action-bar';
import { BottomBar } from '#design/frame/bottom-bar';
import { BreakBanner } from '#design/frame/break-banner';
import { Page } from '#design/frame/page';
import { ScreenHeader } from '#design/frame/screen-header';
import { MarkedText } from '#design/marked-text';
import styles from './frame-gallery.module.css';

/**
 * A function and not a promise, so that each press starts its own two seconds. This leaves enough
 * time to see a busy button or the overlay before it goes again.
 */
const soon = () => new Promise((resolve) => setTimeout(resolve, 2_000));
const nothing = () => undefined;

/**
 * Used one by one in the page and as a whole array in a notice, which shows a text of several
 * paragraphs. The texts also serve as React keys, so no two may be the same.
 */
const announcements = [
  'Der Zug VXB 1304 aus Kraków Główny nach Gdynia Główna fährt heute von Bahnsteig 2, Gleis 4 ab.',
  'Wagen 12 mit dem Bordrestaurant steht am Anfang des Zuges.',
  'Die Klimaanlage in Wagen 9 ist ausgefallen. Freie Plätze gibt es in Wagen 14.',
];

/**
 * Also the keys of the buttons in the sheet, so each text must differ from the others.
 */
const discounts = ['Schwerbehindertenausweis', 'Studierende bis 26 Jahre', 'Seniorinnen und Senioren ab 60'];

/**
 * Sets a break that is already running: pressed at 12:00, it lasts from 11:45 to 12:30. Both ends
 * derive from one reading of the clock, so they are always 45 minutes apart.
 */
function startBreak(): void {
  const time = now();
  const tradeBreak = {
    from: time.subtract({ minutes: 15 }),
    to: time.add({ minutes: 30 }),
    active: true,
    close: false,
  };
  // Goes into the shared configuration and not into the state of this component, so whatever reads
  // `tradeBreak` from there learns of the break, on other screens too.
  useConfiguration.setState({ tradeBreak });
}

/**
 * The page holds a button that calls `openPage` again, so pages can be piled up as high as one
 * likes to try out the way back. Each has its own `answer`, which it uses as `onBack`. The promise
 * is dropped with `void` because the page has no result to wait for.
 */
function openPage(): void {
  void openScreen<void>((answer) => (
    <Page
      title="Verbindungsdetails"
      subtitle="Warszawa Centralna – Kraków Główny"
      onBack={answer}
      footer={
        <ActionBar>
          <Button
            onPress={() => showNotice({ level: 'warning', text: 'Nur noch 3 Plätze in der 2. Klasse.' })}
          >
            Sitzplatz wählen
          </Button>
        </ActionBar>
      }
    >
      {announcements.map((text) => (
        <MessageBox key={text} level="information" text={text} />
      ))}
      <Button variant="secondary" onPress={openPage}>
        Nächste Seite
      </Button>
      {announcements.map((text) => (
        <EmptyState key={text} icon="train" text={text} />
      ))}
    </Page>
  ));
}

/**
 * The button in the footer first runs `soon` under the overlay and answers only after that, so the
 * sheet stays open meanwhile. `answer` is wrapped in a function of its own so that the result of
 * the promise isn't handed on as an answer. The discounts open a page from within the sheet, which
 * shows how the two lie on each other.
 */
function openSheet(): void {
  void openDialog<void>((answer) => (
    <Sheet
      title="Ermäßigungen und Behindertenbegleitung"
      onClose={answer}
      footer={<Button onPress={() => withLoadingOverlay(soon).then(() => answer())}>Auswählen</Button>}
    >
      <div className={styles.choices}>
        {discounts.map((text) => (
          <Button key={text} variant="quiet" onPress={openPage}>
            {text}
          </Button>
        ))}
      </div>
    </Sheet>
  ));
}

/**
 * Wrapped in a function so that each call asks anew. The promise gives true or false, and the
 * caller decides what follows.
 */
const askForReturn = () =>
  confirm({
    title: 'Stornierung bestätigen',
    text: 'Wir erstatten 85 % des Preises auf deine Karte. Deine Sitzplatzreservierung verfällt.',
    yes: 'Ticket stornieren',
    no: 'Behalten',
  });

/**
 * Buttons come in their variants and states, among them one that lacks something and leads to the
 * sheet where it can be chosen. The three headers go from a title alone to one with both back and
 * close, and one with a subtitle aligned left. In the marked texts the pairs of |, * and / are
 * marks within the string itself, so a text that is translated or shortened has to keep them in
 * pairs.
 */
export function FrameGallery() {
  // Undefined until the dialog has been answered. The label compares with undefined for that
  // reason: after a "no" it reads "Dialog: false", which a plain truth check would hide.
  const [answer, setAnswer] = useState<boolean>();
  return (
    <div className={styles.subject}>
      <h2>Buttons</h2>
      <Button onPress={soon} busyText="Zahlung wird vorbereitet…">
        Ticket kaufen
      </Button>
      <Button isPending>Anmelden</Button>
      <Button isDisabled disabledText="Wähle zuerst einen Sitzplatz">
        Weiter
      </Button>
      <Button missing={{ text: 'Ermäßigung wählen', leadThere: openSheet }}>Weiter</Button>
      <Button variant="secondary" onPress={soon}>
        Verbindungsdetails und Reservierungsbestätigung anzeigen
      </Button>
      <Button variant="secondary" isDisabled>
        Abbrechen
      </Button>
      <Button variant="quiet">Ohne Anmeldung fortfahren</Button>
      <div className={styles.brand}>
        <Button isPending>Anmelden</Button>
        <Button variant="secondary">Abbrechen</Button>
        <Button isDisabled>Weiter</Button>
      </div>

      <h2>Above the page</h2>
      <Button variant="secondary" onPress={openPage}>
        Page
      </Button>
      <Button variant="secondary" onPress={openSheet}>
        Sheet
      </Button>
      <Button variant="secondary" onPress={async () => setAnswer(await askForReturn())}>
        Dialog{answer === undefined ? '' : `: ${answer}`}
      </Button>
      <Button
        variant="secondary"
        onPress={() => withLoadingOverlay(soon, 'Wir suchen den nächsten Bahnhof…')}
      >
        Loading overlay
      </Button>
      <Button
        variant="secondary"
        onPress={() => {
          // Two notices in one press, to see how they get on with each other. They differ in
          // level, and the first has a single string for its text.
          showNotice({
            level: 'error',
            text: 'Du bist offline. Prüfe dein Internet und versuch es noch einmal.',
          });
          // The second has a title, and its text is the whole array of announcements.
          showNotice({ level: 'information', text: announcements, title: 'VXB 1304' });
        }}
      >
        Notices
      </Button>
      <Button variant="secondary" onPress={startBreak}>
        Break in the sale
      </Button>

      <h2>Headers and bars</h2>
      <div className={styles.headers}>
        <ScreenHeader level={2} title="Meine Tickets" />
        <ScreenHeader
          level={2}
          title="Reservierungsbestätigung und Entschädigung"
          onBack={nothing}
          onClose={nothing}
        />
        <ScreenHeader
          level={2}
          title="Sitzplatz"
          subtitle="Wagen 12, Großraum"
          isAlignedLeft
          onClose={nothing}
        />
      </div>
      <BreakBanner />
      <BottomBar />
      <BottomBar>
        <Button>Verbindung suchen</Button>
      </BottomBar>

      <h2>Messages</h2>
      <MessageBox
        level="error"
        text="Der Umstieg in Warszawa Wschodnia ist sehr kurz. Plane lieber einen späteren Zug ein."
      />
      <MessageBox level="warning" title="Ersatzverkehr" text="Zwischen Radom und Kielce fährt ein Bus." />
      <MessageBox level="information">
        <p>
          <MarkedText text="So reist dein Fahrrad mit: |Beförderungsbedingungen|" onLink={nothing} />
        </p>
      </MessageBox>

      <Warnings
        heading="Hinweise zu dieser Verbindung"
        messages={[
          [{ language: 'de', text: 'Im Zug gibt es heute keine Getränke.' }],
          [{ language: 'en', text: 'Carriage 5 has no air conditioning.' }],
        ]}
      />

      <h2>Marked texts</h2>
      <p>
        <MarkedText
          text="Bitte lies die |Beförderungsbedingungen für internationale Züge| und die |Datenschutzhinweise|. *Kinder bis 6* reisen /kostenlos/ mit."
          onLink={(link) => showNotice({ level: 'information', text: `Link ${link}` })}
        />
      </p>

      <h2>Prices</h2>
      <p className={styles.price}>
        <PriceText price="1 234,99 zł" /> <PriceText price="49,00 zł" prefix="ab" />
      </p>

      <h2>Loading, empty, failed</h2>
      <LoadingDots />
      <EmptyState
        icon="ticket"
        title="Noch keine Tickets"
        text="Sobald du ein Ticket kaufst, findest du es hier, auch ohne Internet."
      >
        <Button>Ticket kaufen</Button>
      </EmptyState>
      <ErrorState error={undefined} onRetry={soon} />
    </div>
  );
}
