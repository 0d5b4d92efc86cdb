/*
 * Sorts the offers of the tariff into those that stand out and those behind an expandable heading,
 * and draws both with the same switch. An offer stands out when it is sold to this travel or fits
 * it, unless an earlier touch has fixed its place. Moving a switch fixes that place and hands the
 * changed travel to the parent; the new travel then decides what the switch and its status line
 * show.
 */
import { useState } from 'react';
import { operatorPage } from '#core/operator/operator-page';
import { currentLanguage, t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { tellFailure } from '#design/feedback/tell-failure';
import { SwitchField } from '#design/fields/switch-field';
import { MarkedText } from '#design/marked-text';
import { textFor } from '#records/services/localized-names';
import { canSwitch, fittingOffers, withSwitchedOffer } from '#travel/party/offer-switches';
import { findOffer, isSoldBy, type SpecialOffer } from '#travel/party/special-offers';
import type { Tariff } from '#travel/tariff';
import { conditionsText, offerTexts } from '#travel/texts/offer-texts';
import type { DomesticTravel } from '#travel/travel';
import { offerIssues } from '#travel/validation/offer-rules';
import styles from './special-offers.module.css';

const kinds: readonly SpecialOffer[] = ['family', 'bigFamily', 'group'];

interface Props {
  travel: DomesticTravel;
  tariff: Tariff;
  onChange: (travel: DomesticTravel) => void;
}

/** The offers that bring a party together: those that suit it stand out, before and after they are taken. */
export function SpecialOffers({ travel, tariff, onChange }: Props) {
  // One moment serves the fitting offers, the switches and the check for missing persons, so they
  // can't disagree within a render.
  const minute = useCurrentMinute();
  // Whatever was touched stays where it was, so that it can be taken back there.
  const [touched, setTouched] = useState<Partial<Record<SpecialOffer, boolean>>>({});
  const [showsOthers, setShowsOthers] = useState(false);
  const fitting = fittingOffers(travel, tariff, minute);
  // A stored false counts as well, since ?? passes over undefined alone: an offer taken from among
  // the others stays there although isSoldBy is now true.
  const standsOut = (kind: SpecialOffer) =>
    touched[kind] ?? (isSoldBy(travel, kind) || fitting.includes(kind));
  const known = kinds.filter((kind) => findOffer(tariff, kind));
  // With three known offers and one standing out, two are left and the heading says otherOffers;
  // with none standing out, three are left and it says specialOffers.
  const others = known.filter((kind) => !standsOut(kind));

  const draw = (kind: SpecialOffer) => (
    <OfferSwitch
      key={kind}
      {...{ kind, travel, tariff, minute }}
      onChange={(isUsed) => {
        // Records where the offer stands before the travel changes; a later touch stores the same
        // value again.
        setTouched({ ...touched, [kind]: standsOut(kind) });
        onChange(withSwitchedOffer(travel, kind, isUsed, tariff));
      }}
    />
  );
  return (
    <section className={styles.offers} aria-label={t('specialOffers')}>
      {known.filter(standsOut).map((kind) => (
        <div key={kind} className={styles.fitting}>
          {draw(kind)}
        </div>
      ))}
      {others.length > 0 && (
        <ExpandSwitch isExpanded={showsOthers} onChange={setShowsOthers}>
          {t(others.length < known.length ? 'otherOffers' : 'specialOffers')}
        </ExpandSwitch>
      )}
      {showsOthers && others.map(draw)}
    </section>
  );
}

interface SwitchProps {
  kind: SpecialOffer;
  travel: DomesticTravel;
  tariff: Tariff;
  minute: VxcDateTime;
  onChange: (isUsed: boolean) => void;
}

/** An offer with what it saves, and for whom it is or who is still missing for it. */
function OfferSwitch({ kind, travel, tariff, minute, onChange }: SwitchProps) {
  const isUsed = isSoldBy(travel, kind);
  // Looked for while the offer is in use. Issues about other subjects are passed over, and the
  // conditions are shown instead.
  const missing = isUsed && offerIssues(travel, minute, true).find(({ subject }) => subject === 'minPersons');
  return (
    <div className={styles.offer}>
      <SwitchField
        isSelected={isUsed}
        isDisabled={!canSwitch(travel, kind, tariff, minute)}
        onChange={onChange}
      >
        <b>{t(offerTexts[kind].name)}</b>
        {textFor(findOffer(tariff, kind)?.shortDescription ?? [], currentLanguage())}
      </SwitchField>
      <p role="status">
        {missing ? (
          <strong>{t(missing.text)}</strong>
        ) : (
          <MarkedText text={conditionsText(kind, tariff)} onLink={() => openRules(kind).catch(tellFailure)} />
        )}
      </p>
    </div>
  );
}

async function openRules(kind: SpecialOffer): Promise<void> {
  const { openWebPage } = await import('#design/frame/web-page');
  await openWebPage({ title: t(offerTexts[kind].name), address: operatorPage(kind) });
}
