import { type ReactNode, useEffect } from 'react';
import { room } from '#core/navigation/room';
import { type Answer, openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import type { AnyPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { rowIssues } from './party-issues';
import styles from './passenger-row.module.css';
import { ageText, discountName } from './summary/passenger-texts';

const DiscountScreen = room('DiscountScreen', () => import('#journey/discounts/discount-screen'));
const ChildOptionsScreen = room('ChildOptionsScreen', () => import('#journey/children/child-options-screen'));

interface Props {
  passenger: AnyPassenger;
  /** Among those of the same age, from 1. */
  number: number;
  travel: Travel;
  onChange: (passenger: AnyPassenger) => void;
}

/** Who travels with which discount. All of the row leads to where that is chosen. */
export function PassengerRow({ passenger, number, travel, onChange }: Props) {
  const { age, discount } = passenger;
  const editor = editorFor(passenger, travel);
  const { open } = useOpening(async () => {
    const changed = editor && (await openScreen<AnyPassenger>(editor.draw));
    if (changed) onChange(changed);
  });
  const fetchEditor = editor?.fetch;
  useEffect(() => {
    fetchEditor?.().catch(() => undefined);
  }, [fetchEditor]);

  const kind = t(age === 'adult' ? 'adult' : 'kid');
  const name = discountName(passenger);
  // Abroad the discount of a child is called "Child".
  const details = [name !== kind && name, ageText(passenger, travel)].filter(Boolean);
  const [issue] = discount ? rowIssues(passenger, travel, now()) : [];
  // What nobody could have told yet is asked for, and not complained about.
  const isUnset = !discount || issue?.text === 'validationChildBirthDate';
  const texts = (
    <span className={styles.texts}>
      <b>
        {number}. {kind}
      </b>
      <span>{discount ? details.join(', ') : t('whichDiscount')}</span>
      {issue && <span className={styles.issue}>{t(issue.text, issue.parameters)}</span>}
    </span>
  );
  if (!editor) return <div className={styles.row}>{texts}</div>;
  return (
    <button
      type="button"
      className={styles.row}
      aria-description={t(discount ? 'sHintToChange' : 'sHintToSelect')}
      data-unset={isUnset}
      onClick={open}
    >
      {texts}
      <span className={styles.action}>
        {!isUnset && <Icon name="edit" />}
        {t(discount ? 'change' : 'select')}
      </span>
    </button>
  );
}

interface Editor {
  readonly draw: (answer: Answer<AnyPassenger>) => ReactNode;
  readonly fetch: () => Promise<unknown>;
}

/** Where a passenger is changed. Adults abroad have nothing to choose. */
function editorFor(passenger: AnyPassenger, travel: Travel): Editor | undefined {
  if (!('childCarer' in passenger)) {
    const discounts = travel.kind === 'season' ? (travel.offer?.discounts ?? []) : [];
    return {
      draw: (answer) => (
        <DiscountScreen passenger={passenger} travel={travel} discounts={discounts} answer={answer} />
      ),
      fetch: DiscountScreen.fetch,
    };
  }
  if (travel.kind !== 'international' || passenger.discount?.age !== 'child') return undefined;
  return {
    draw: (answer) => <ChildOptionsScreen passenger={passenger} travel={travel} answer={answer} />,
    fetch: ChildOptionsScreen.fetch,
  };
}
