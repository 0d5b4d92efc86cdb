import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { TextBadge } from '#design/cards/text-badge';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import { VisuallyHidden } from '#design/visually-hidden';
import type { PriceLine } from '#records/price-line';
import { isSpecialPrice } from '#travel/pricing/price-type';
import { classPriceText } from './class-price-text';
import styles from './class-tile.module.css';

interface Props {
  line: PriceLine;
  /** Stands in the place of the class or the kind of berth. */
  title?: string;
  /** Something worth knowing before the choice, such as how full the class is. */
  badge?: string | undefined;
  isChosen: boolean;
  isUnavailable?: boolean;
  /** Called without a line when the traveller takes the choice back. */
  onChange: (line: PriceLine | undefined) => void;
}

/** One of the classes and berths to choose from, with its price. */
export function ClassTile({ line, title, badge, isChosen, isUnavailable = false, onChange }: Props) {
  const { icon, name, spokenName } = placeOf(line);
  return (
    <button
      type="button"
      className={styles.tile}
      disabled={isUnavailable}
      aria-pressed={isChosen}
      aria-description={t('sHintToSelect')}
      onClick={() => onChange(isChosen ? undefined : line)}
    >
      {isSpecialPrice(line) && (
        <span className={styles.ribbon}>{line.priceTypeName.replaceAll('/', '\n') || t('specialOffer')}</span>
      )}
      {badge && (
        <span>
          <TextBadge>{badge}</TextBadge>
        </span>
      )}
      <span className={styles.icons}>
        <Icon name={icon} />
        {isChosen && <Icon name="check" />}
      </span>
      <b aria-hidden={!title}>{title ?? t(name)}</b>
      {!title && <VisuallyHidden>{t(spokenName)}</VisuallyHidden>}
      <span className={styles.price}>{classPriceText(line, isUnavailable)}</span>
    </button>
  );
}

interface Place {
  icon: IconName;
  name: TextKey;
  spokenName: TextKey;
}

const couchette: Place = { icon: 'bunk', name: 'berth', spokenName: 'berth' };
const bed: Place = { icon: 'bed', name: 'sleeping', spokenName: 'sleeping' };
const firstClass: Place = { icon: 'seat', name: 'firstClass', spokenName: 'sClass1' };
const secondClass: Place = { icon: 'seat', name: 'secondClass', spokenName: 'sClass2' };

function placeOf({ placeKind, travelClass }: PriceLine): Place {
  if (placeKind === 2) return couchette;
  if (placeKind === 3) return bed;
  return travelClass === 1 ? firstClass : secondClass;
}
