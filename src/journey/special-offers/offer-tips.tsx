/*
 * Proposes a family offer in a card that can be accepted or closed, and lists below it the
 * switches for those offers the tariff knows. Accepting the card and moving a switch take the same
 * path: the offer is noted as answered, a notice is shown or taken back, and the changed travel
 * goes to the parent through onChange. The parent holds the travel, so a switch moves when the new
 * travel comes back as a prop.
 */
import { useState } from 'react';
import { environment } from '#core/environment';
import { currentLanguage, t } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { SectionCard } from '#design/cards/section-card';
import { announce } from '#design/feedback/announce';
import { tellFailure } from '#design/feedback/tell-failure';
import { SwitchField } from '#design/fields/switch-field';
import { Icon } from '#design/icons/icon';
import { IconButton } from '#design/icons/icon-button';
import { MarkedText } from '#design/marked-text';
import { textFor } from '#records/services/localized-names';
import {
  canSwitch,
  familyTip,
  findOffer,
  isSoldBy,
  type SpecialOffer,
  withSwitchedOffer,
} from '#travel/party/special-offers';
import type { Tariff } from '#travel/tariff';
import type { DomesticTravel } from '#travel/travel';
import { conditionsText, offerTexts } from './offer-texts';
import styles from './offer-tips.module.css';
import { tellOffer } from './tell-offer';

const offered: readonly SpecialOffer[] = ['group', 'family', 'bigFamily'];

/**
 * Group has no entry, so what familyTip proposes must be one of these two.
 */
const tips = {
  family: { title: 'familyTicketTip', accept: 'takeFamilyTicket' },
  bigFamily: { title: 'bigFamilyTicketTip', accept: 'takeBigFamilyCard' },
} as const;

interface Props {
  travel: DomesticTravel;
  tariff: Tariff;
  onChange: (travel: DomesticTravel) => void;
}

/** The offers that bring a party together: one of them proposed where it suits a family, all of them to switch on and off. */
export function OfferTips({ travel, tariff, onChange }: Props) {
  // Holds what was accepted, refused or switched since this component was mounted. familyTip takes
  // it into account: with three children and bigFamily refused, it proposes family next. A kind
  // can stand here twice.
  const [answered, setAnswered] = useState<readonly SpecialOffer[]>([]);
  const tip = familyTip(travel, answered, tariff, now());

  const answer = (kind: SpecialOffer) => setAnswered([...answered, kind]);
  // Switching off passes undefined to tellOffer, which takes back the earlier notice without
  // showing a new one; the removal is then announced instead. Noting the answer here too keeps the
  // card from proposing an offer that was just switched off by hand.
  const use = (kind: SpecialOffer, isUsed: boolean) => {
    answer(kind);
    tellOffer(isUsed ? offerTexts[kind].used : undefined);
    onChange(withSwitchedOffer(travel, kind, isUsed, tariff));
    if (!isUsed) announce(t('sOfferRemoved'));
  };
  // A missing offer or description gives textFor an empty list rather than an error.
  const savingOf = (kind: SpecialOffer) =>
    textFor(findOffer(tariff, kind)?.shortDescription ?? [], currentLanguage());

  return (
    <>
      {tip && (
        <section className={styles.tip} aria-label={t(tips[tip].title)}>
          <Icon name="lightbulb" />
          <div>
            <h2>{t(tips[tip].title)}</h2>
            <p>{savingOf(tip)}</p>
          </div>
          <IconButton
            icon="x"
            label={t('close')}
            hint={t('sHintToRefuseOffer')}
            onPress={() => answer(tip)}
          />
          <Button variant="secondary" onPress={() => use(tip, true)}>
            {t(tips[tip].accept)}
          </Button>
        </section>
      )}
      <SectionCard title={t('specialOffers')}>
        {offered
          .filter((kind) => findOffer(tariff, kind))
          .map((kind) => (
            <div key={kind} className={styles.offer}>
              <SwitchField
                isSelected={isSoldBy(travel, kind)}
                isDisabled={!canSwitch(travel, kind, tariff, now())}
                onChange={(isUsed) => use(kind, isUsed)}
              >
                <b>{t(offerTexts[kind].name)}</b>
                <span className={styles.saving}>{savingOf(kind)}</span>
              </SwitchField>
              <p>
                <MarkedText
                  text={conditionsText(kind, tariff)}
                  onLink={() => openRules(kind).catch(tellFailure)}
                />
              </p>
            </div>
          ))}
      </SectionCard>
    </>
  );
}

async function openRules(kind: SpecialOffer): Promise<void> {
  // Loaded when the link is followed. A failed load rejects like a failed opening, and the
  // caller's catch tells of it.
  const { openWebPage } = await import('#design/frame/web-page');
  // Fills the first {language} in the address and leaves a second one as it is.
  const address = environment.offerPages[kind].replace('{language}', currentLanguage());
  await openWebPage({ title: t(offerTexts[kind].name), address });
}
