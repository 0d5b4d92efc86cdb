import { useState } from 'react';
import { currentLanguage, t, translatePlural } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './comparison.module.css';
import { CountedUp } from './counted-up';
import type { Footprint } from './footprint';

/** In the order in which the bars grow. */
const ways = [
  { way: 'train', icon: 'train' },
  { way: 'car', icon: 'car' },
  { way: 'airplane', icon: 'airplane' },
] as const;

/** How much CO₂ the journeys have spared, and by three bars why. They grow once, for those who like movement. */
export function Comparison({ footprint }: { footprint: Footprint }) {
  const [isGrowing, setIsGrowing] = useState(() => !matchMedia('(prefers-reduced-motion: reduce)').matches);
  // Rounded first, so that the three numbers that are shown add up.
  const amounts = ways.map(({ way }) => Math.round(footprint[way]));
  const [byTrain = 0, , byPlane = 0] = amounts;
  const spared = byPlane - byTrain;
  const longest = Math.max(...amounts, 1);
  const format = new Intl.NumberFormat(currentLanguage()).format;
  const spoken = (amount: number) => translatePlural('sCo2.amount', amount);
  return (
    <section className={styles.comparison}>
      <div className={styles.spared}>
        <Icon name="carbonLeaf" />
        <strong aria-hidden="true">
          <CountedUp number={spared} format={format} isCounting={isGrowing} />{' '}
          <small>{t('kilogramsOfCo2')}</small>
        </strong>
        <VisuallyHidden>{spoken(spared)}</VisuallyHidden>
        <p>{t('cfpChart2024Description')}</p>
      </div>
      <ul className={styles.bars} data-growing={isGrowing} aria-label={t('cfpComparsion2024Title')}>
        {ways.map(({ way, icon }, place) => {
          const amount = amounts[place] ?? 0;
          return (
            <li key={way}>
              <VisuallyHidden>{`${t(way)}: ${spoken(amount)}`}</VisuallyHidden>
              <Icon name={icon} />
              <i
                style={{ width: `${(amount / longest) * 100}%` }}
                onAnimationEnd={place === ways.length - 1 ? () => setIsGrowing(false) : undefined}
              />
              <span aria-hidden="true">{t('kilograms', { amount: format(amount) })}</span>
            </li>
          );
        })}
      </ul>
    </section>
  );
}
