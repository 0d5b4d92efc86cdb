import { Fragment } from 'react';
import { t } from '#core/texts/translations';
import { VisuallyHidden } from '#design/visually-hidden';
import { ClassTile } from '#journey/classes/class-tile';
import { isForBothWays } from '#records/offers/offer-codes';
import type { PriceLine } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';
import type { Fare } from '#travel/pricing/fares-abroad';
import { classText, fareText, refundText } from '#travel/texts/class-text';
import styles from './fare-table.module.css';

interface Props {
  fares: readonly Fare[];
  markOf: (line: PriceLine) => string | undefined;
  isChosen: (line: PriceLine) => boolean;
  onChange: (line: PriceLine | undefined) => void;
}

const classes = [2, 1];
const { seat } = placeKindCodes;

/** The fares of a journey abroad, a row each, with their prices in each class below one another. */
export function FareTable({ fares, markOf, isChosen, onChange }: Props) {
  return (
    <div className={styles.fares}>
      <h2>{t('whichFare')}</h2>
      {classes.map((travelClass) => (
        <span key={travelClass} className={styles.head} aria-hidden="true">
          {fares[0]?.placeKind === seat && classText({ placeKind: seat, travelClass })}
        </span>
      ))}
      {fares.map((fare, place) => {
        const before = fares[place - 1];
        const isOtherKind = before !== undefined && before.placeKind !== fare.placeKind;
        const name = nameOf(fare);
        return (
          <Fragment key={`${fare.placeKind} ${fare.offer} ${fare.flexibility}`}>
            {before && (isOtherKind || isForBothWays(before) !== isForBothWays(fare)) && <hr />}
            <p className={styles.fare}>
              <b>{name}</b>
              <span>{termsOf(fare)}</span>
            </p>
            {classes.map((travelClass) => {
              const line = fare.lines.find((candidate) => candidate.travelClass === travelClass);
              if (!line) return <span key={travelClass} />;
              const spoken = [name, fare.placeKind === seat && classText(line)].filter(Boolean).join(', ');
              return (
                <ClassTile
                  key={travelClass}
                  line={line}
                  mark={markOf(line)}
                  isChosen={isChosen(line)}
                  onChange={onChange}
                >
                  <VisuallyHidden>{spoken}</VisuallyHidden>
                </ClassTile>
              );
            })}
          </Fragment>
        );
      })}
    </div>
  );
}

function nameOf(fare: Fare): string {
  const name = isForBothWays(fare) ? t('internationalTPTwoWay') : fareText(fare);
  return fare.placeKind === seat ? name : `${classText({ ...fare, travelClass: 2 })}: ${name}`;
}

/** Whether the ticket can be given back, in the words of the service. */
function termsOf(fare: Fare): string {
  const [line] = fare.lines;
  return [isForBothWays(fare) && fareText(fare), line && refundText(line)].filter(Boolean).join('. ');
}
