/*
 * Shows under the map what the looks of the places mean, and which carriages offer which service.
 * The train's services come grouped by code from servicesByCarriage, those without a text are
 * dropped, and numberRanges writes the carriage numbers of the rest in short. No state is kept:
 * the list is worked out anew on each render.
 */
import { t, translatePlural } from '#core/texts/translations';
import { VisuallyHidden } from '#design/visually-hidden';
import { PlaceSample } from '#seatmap/carriage/place-sample';
import type { MappedTrain } from '#seatmap/data/seat-map-source';
import { numberRanges, servicesByCarriage } from './carriage-services';
import { serviceName } from './carriage-texts';
import styles from './legend.module.css';
import { ServicePicture } from './service-picture';

/** What the places look like, and what there is in which carriage. */
export function Legend({ train }: { train: MappedTrain }) {
  // A code without a text would give a row with a picture but no name, so it is left out before
  // the rows are made.
  const services = servicesByCarriage(train).filter(({ code }) => serviceName(code));
  return (
    <section className={styles.legend} aria-label={t('legend')}>
      <p className={styles.places}>
        <span>
          <PlaceSample look="free" /> <span>{t('available')}</span>
        </span>
        <span>
          <PlaceSample look="taken" /> <span>{t('notAvailable')}</span>
        </span>
        <span>
          <PlaceSample look="chosen" /> <span>{t('selected')}</span>
        </span>
      </p>
      <dl className={styles.services}>
        {services.map(({ code, carriages }) => {
          // Screen readers get the translated text instead of the bare ranges. Its plural form
          // follows the count of carriages, not of ranges: carriages 5, 6 and 7 are written "5–7"
          // but count as 3.
          const numbers = numberRanges(carriages, train);
          return (
            <div key={code}>
              <dt>
                <ServicePicture code={code} />
                {serviceName(code)}
              </dt>
              <dd>
                <span aria-hidden="true">{numbers}</span>
                <VisuallyHidden>
                  {translatePlural('grmCarriageNumbers.cars', carriages.length, { carriages: numbers })}
                </VisuallyHidden>
              </dd>
            </div>
          );
        })}
      </dl>
      <p className={styles.remark}>{t('grmLegend')}</p>
    </section>
  );
}
