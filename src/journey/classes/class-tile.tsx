import type { ReactNode } from 'react';
import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { TextBadge } from '#design/cards/text-badge';
import { ChosenTick } from '#design/choices/chosen-tick';
import { VisuallyHidden } from '#design/visually-hidden';
import { hasPrice, type PriceLine, refusesDiscount } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';
import { classText } from '#travel/texts/class-text';
import styles from './class-tile.module.css';
import { closedText } from './closed-text';

interface Props {
  line: PriceLine;
  /** What sets its price apart from the others. */
  mark?: string | undefined;
  /** Stands in the place of the class or the kind of berth. */
  children?: ReactNode;
  isChosen: boolean;
  /** Called without a line when the traveller takes the choice back. */
  onChange: (line: PriceLine | undefined) => void;
}

const { seat } = placeKindCodes;

/** One of the places to choose from, with its price: by class or, abroad, also by fare. */
export function ClassTile({ line, mark, children = <ClassName line={line} />, isChosen, onChange }: Props) {
  const { price, euroPrice, placeKind, cached } = line;
  const closed = closedText(line);
  // Some berths cost more, and a price that was remembered may have risen.
  const isLeast = placeKind > seat || cached;
  const star = refusesDiscount(line) ? '*' : '';
  return (
    <button
      type="button"
      className={styles.tile}
      disabled={closed !== undefined}
      aria-pressed={isChosen && !closed}
      aria-description={t('sHintToSelect')}
      onClick={() => onChange(isChosen ? undefined : line)}
    >
      {children}
      {hasPrice(line) && (
        <b className={styles.price}>
          <PriceText
            price={`${formatPrice(price.gross, price.currency)}${star}`}
            {...(isLeast && { prefix: t('priceFrom') })}
          />
        </b>
      )}
      {euroPrice.gross > 0 && <span>{formatPrice(euroPrice.gross, euroPrice.currency)}</span>}
      {closed && <span>{closed}</span>}
      {mark && (
        <span className={styles.mark}>
          <TextBadge>{mark}</TextBadge>
        </span>
      )}
      {isChosen && !closed && <ChosenTick />}
    </button>
  );
}

function ClassName({ line }: { line: PriceLine }) {
  const { placeKind, travelClass } = line;
  if (placeKind !== seat) return <span className={styles.name}>{classText(line)}</span>;
  return (
    <>
      <span className={styles.name} aria-hidden="true">
        {classText(line)}
      </span>
      <VisuallyHidden>{t(travelClass === 1 ? 'sClass1' : 'sClass2')}</VisuallyHidden>
    </>
  );
}
