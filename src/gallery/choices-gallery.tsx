import { useState } from 'react';
import { RatingStars } from '#catering/order/rating-stars';
import { currentLanguage } from '#core/texts/translations';
import { ChosenCard } from '#design/cards/chosen-card';
import { DetailCell } from '#design/cards/detail-cell';
import { DetailRow } from '#design/cards/detail-row';
import { EditableValue, EditableValues } from '#design/cards/editable-value';
import { InfoCard } from '#design/cards/info-card';
import { MenuTile } from '#design/cards/menu-tile';
import { TicketNumbers } from '#design/cards/ticket-numbers';
import { TilePicture } from '#design/cards/tile-picture';
import { TipList } from '#design/cards/tip-list';
import { Counter } from '#design/choices/counter';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { OptionGroup } from '#design/choices/option-group';
import { Pager } from '#design/choices/pager';
import { Tabs } from '#design/choices/tabs';
import { Loading } from '#design/feedback/loading';
import { showNotice } from '#design/feedback/notices';
import { SelectionField } from '#design/fields/selection-field';
import { Icon } from '#design/icons/icon';
import { IconLink } from '#design/icons/icon-link';
import germanFlag from '/assets/img/flagi/de.svg';
import englishFlag from '/assets/img/flagi/en.svg';
import polishFlag from '/assets/img/flagi/pl.svg';
import ukrainianFlag from '/assets/img/flagi/ukr.svg?no-inline';
import styles from './choices-gallery.module.css';
import { Section } from './section';

const tell = (text: string) => () => showNotice({ level: 'information', text });

export function ChoicesGallery() {
  return (
    <div className={styles.gallery}>
      <Section title="Option group">
        <LanguageChoice />
        <CountryChoice />
        <SpokenLanguages />
      </Section>
      <Section title="Selection field">
        <SelectionField label="Sitzplatz" onOpen={async () => tell('The list opens')()}>
          Großraumwagen, Fensterplatz in Fahrtrichtung
        </SelectionField>
        <SelectionField label="Sitzplatz" error="Bitte wähle einen Platz" onOpen={async () => undefined}>
          Platzart…
        </SelectionField>
        <SelectionField label="Sitzplatz" isDisabled onOpen={async () => undefined}>
          Beliebiger Platz
        </SelectionField>
      </Section>
      <Section title="Counter">
        <Travellers />
      </Section>
      <Section title="Section card, detail cells">
        <InfoCard title="Ticket" icon="ticket">
          <DetailRow>
            <DetailCell label="Reisezeit" value="2:38" spokenValue="2 Stunden 38 Minuten" />
            <DetailCell label="Zug" value="VXA 5350 Kościuszko" />
          </DetailRow>
          <DetailRow>
            <DetailCell label="Wagen" value="7" />
            <DetailCell label="Platzreservierung" value="Großraumwagen, Platz 42 am Fenster" />
          </DetailRow>
          <DetailRow>
            <DetailCell label="Reisende">
              <p>2 × Erwachsene</p>
              <p>1 × Kind</p>
            </DetailCell>
          </DetailRow>
        </InfoCard>
        <EditableValues>
          <EditableValue label="Rechnungsdaten" value="Anna Kowalska" onEdit={tell('Edit')} />
          <EditableValue label="Umsatzsteuer-ID" value="PL 526-025-74-12" />
        </EditableValues>
      </Section>
      <Section title="Chosen card, ticket numbers">
        <ChosenCard onChange={tell('Change')}>
          <b>Großraumwagen, Platz 42</b> <small>Am Fenster</small>
        </ChosenCard>
        <ChosenCard onChange={tell('Change')}>
          <b>Donaudampfschifffahrtsgesellschaft mbH</b>{' '}
          <small>Handelskai 265, 1020 Wien{'\n'}USt-IdNr. ATU12345678</small>
        </ChosenCard>
        <TicketNumbers tickets={[{ ticketSeries: 'WN', ticketNo: 12345678 }]} />
        <TicketNumbers tickets={[41, 42, 42, 43].map((ticketNo) => ({ ticketSeries: 'WN', ticketNo }))} />
      </Section>
      <Section title="Tabs">
        <TicketTabs />
      </Section>
      <Section title="Pager">
        <Pages />
      </Section>
      <Section title="Expand switch, icon links">
        <Legend />
        <div>
          <IconLink icon="edit" onPress={tell('Change')}>
            Ändern
          </IconLink>
        </div>
        <div>
          <IconLink icon="right" isIconLast onPress={tell('More')}>
            Beförderungsbedingungen ansehen
          </IconLink>
        </div>
      </Section>
      <Section title="Menu tile">
        <MenuTile leading={<Icon name="person" />} title="Meine Daten" onPress={tell('My data')} />
        <MenuTile
          leading={<Icon name="wheelchair" />}
          title="Unterstützung für Reisende mit Behinderung"
          subtitle="Anmeldung bis 24 Stunden vor der Abfahrt"
          onPress={tell('Help')}
        />
        <MenuTile
          leading={<TilePicture address={new URL(ukrainianFlag, location.href).href} />}
          title="Reisen in die Ukraine"
          onPress={tell('Ukraine')}
        />
        <MenuTile
          leading={<Icon name="invoice" />}
          title="Rechnungen"
          subtitle="Nur mit Internet"
          isDisabled
          onPress={tell('Never')}
        />
      </Section>
      <Section title="Tips, loading">
        <TipList
          tips={['Das Geburtsdatum steht auf dem Ticket.', 'Nimm einen Ausweis mit, auch für die Kinder.']}
        />
        <Loading isInline />
        <Loading />
      </Section>
      <Section title="Rating">
        <OrderRating />
      </Section>
    </div>
  );
}

const languages = [
  { value: 'pl', title: 'Polski', leading: <img src={polishFlag} alt="" /> },
  { value: 'en', title: 'English', leading: <img src={englishFlag} alt="" /> },
  { value: 'de', title: 'Deutsch', leading: <img src={germanFlag} alt="" /> },
  { value: 'uk', title: 'Українська', leading: <img src={ukrainianFlag} alt="" /> },
];

function LanguageChoice() {
  const [language, setLanguage] = useState('pl');
  return <OptionGroup title="Sprache" options={languages} value={language} onChange={setLanguage} />;
}

function SpokenLanguages() {
  const [spoken, setSpoken] = useState<string | readonly string[]>(['uk', 'de']);
  return <OptionGroup title="Gesprochene Sprachen" options={languages} value={spoken} onChange={setSpoken} />;
}

const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];

/** Hundreds of options: every region that the browser has a name for. */
function countries() {
  const names = new Intl.DisplayNames(currentLanguage(), { type: 'region', fallback: 'none' });
  return letters
    .flatMap((first) => letters.map((second) => first + second))
    .map((code) => ({ value: code, title: names.of(code) ?? '', subtitle: code }))
    .toSorted((one, other) => one.title.localeCompare(other.title, currentLanguage()));
}

function CountryChoice() {
  const [country, setCountry] = useState<string>();
  return (
    <OptionGroup
      title="Steuerland"
      options={countries()}
      value={country}
      onChange={setCountry}
      isSearchable
    />
  );
}

function Travellers() {
  const [adults, setAdults] = useState(1);
  return (
    <>
      <Counter
        label="Erwachsene"
        icon="person"
        value={adults}
        spokenValue={`${adults} Erwachsene`}
        min={1}
        max={6}
        onChange={setAdults}
        increaseLabel="Erwachsenen hinzufügen"
        decreaseLabel="Erwachsenen entfernen"
      />
      <Counter
        label="Kinder und Jugendliche bis zum 16. Geburtstag"
        value={2}
        spokenValue="2 Kinder"
        max={6}
        onChange={tell('Changed')}
        increaseLabel="Kind hinzufügen"
        decreaseLabel="Kind entfernen"
        isDisabled
      />
    </>
  );
}

function TicketTabs() {
  const [tab, setTab] = useState('tickets');
  const tabs = [
    { id: 'tickets', title: 'Tickets', page: 'Warszawa Centralna – Gdańsk Główny' },
    { id: 'season', title: 'Zeitfahrkarten', page: 'Noch keine Zeitfahrkarte' },
    { id: 'reservations', title: 'Rechnungen', page: 'Noch keine Rechnung' },
  ];
  return <Tabs label="Meine Tickets" tabs={tabs} value={tab} onChange={setTab} />;
}

function Pages() {
  const [page, setPage] = useState(1);
  return (
    <>
      <Pager page={page} pages={12} onChange={setPage} hasLeaps />
      <Pager page={page} pages={12} onChange={setPage} hasEnds />
    </>
  );
}

function Legend() {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <>
      <ExpandSwitch isExpanded={isExpanded} onChange={setIsExpanded}>
        Legende
      </ExpandSwitch>
      {isExpanded && <p>Freie Plätze sind weiß, besetzte grau.</p>}
    </>
  );
}

function OrderRating() {
  const [meal, setMeal] = useState(0);
  const [staff, setStaff] = useState(4);
  return (
    <>
      <RatingStars label="Qualität der Speisen" value={meal} onChange={setMeal} />
      <RatingStars label="Freundlichkeit des Personals" value={staff} onChange={setStaff} />
    </>
  );
}
