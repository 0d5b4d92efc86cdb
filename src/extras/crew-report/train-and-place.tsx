/*
 * Shows the train and the place that a report is about. What the ticket names stands there as
 * plain text, and what it leaves open becomes a field, whose changes go up to the caller, as
 * nothing is stored here. A ticket with carriage 5 and no seat gives a line for the carriage and a
 * field for the seat.
 */
import { t } from '#core/texts/translations';
import { TrainName } from '#design/cards/train-name';
import { TextField } from '#design/fields/text/text-field';
import { type Validator, validatePlaceNumber } from '#design/fields/text/validators';
import styles from './crew-report.module.css';
import { hasCarriages, placeOn, type Report, validateCarriage } from './report';

interface Props {
  report: Report;
  /**
   * Gets only the part that was typed, such as a seat of '42', so the caller has to merge it into
   * the report.
   */
  onChange: (place: Partial<Report>) => void;
}

/** Where somebody sits, as their ticket says. Only what that leaves open can be typed. */
export function TrainAndPlace({ report, onChange }: Props) {
  const { train } = report;
  // Taken from the ticket and not from the report: otherwise a field would vanish at the first
  // character typed into it.
  const named = placeOn(train);
  const field = (part: 'carriage' | 'seat', validate: Validator) =>
    named[part] === '' && (
      <TextField
        label={t(part)}
        value={report[part]}
        onChange={(number) => onChange({ [part]: number })}
        validate={validate}
        isRequired={part === 'carriage'}
        inputMode="numeric"
        autoComplete="off"
      />
    );
  return (
    <section className={styles.where} aria-label={t('incidentReportingJourneyDetails')}>
      <dl>
        <div>
          <dt>{t('train')}</dt>
          <dd>
            <TrainName section={train} />
          </dd>
        </div>
        {(['carriage', 'seat'] as const).map(
          (part) =>
            named[part] !== '' && (
              <div key={part}>
                <dt>{t(part)}</dt>
                <dd>{named[part]}</dd>
              </div>
            ),
        )}
      </dl>
      {/* A bus has neither. */}
      {hasCarriages(train) && (named.carriage === '' || named.seat === '') && (
        <div className={styles.fields}>
          {field('carriage', validateCarriage)}
          {field('seat', validatePlaceNumber)}
        </div>
      )}
    </section>
  );
}
