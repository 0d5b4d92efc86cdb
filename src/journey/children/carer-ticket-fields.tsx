import { useState } from 'react';
import { t } from '#core/texts/translations';
import { TextField } from '#design/fields/text/text-field';
import { validateRequired } from '#design/fields/text/validators';
import type { InternationalPassenger } from '#travel/party/passenger';
import styles from './carer-ticket-fields.module.css';

interface Props {
  child: InternationalPassenger;
  onChange: (
    ticket: Partial<Pick<InternationalPassenger, 'carerTicketSeries' | 'carerTicketNumber'>>,
  ) => void;
}

/** By its series and number our own ticket is known. */
export function CarerTicketFields({ child, onChange }: Props) {
  const [number, setNumber] = useState(String(child.carerTicketNumber || ''));
  const changeNumber = (typed: string) => {
    setNumber(typed);
    if (typed) onChange({ carerTicketNumber: Number(typed) });
  };
  return (
    <div className={styles.fields}>
      <TextField
        label={t('internationalCarerTicketSeriesInput')}
        value={child.carerTicketSeries}
        onChange={(carerTicketSeries) => onChange({ carerTicketSeries })}
        validate={validateRequired}
        autoCapitalize="characters"
        autoComplete="off"
        isRequired
      />
      <TextField
        label={t('internationalCarerTicketNumberInput')}
        value={number}
        onChange={changeNumber}
        format={wholeNumber}
        validate={validateRequired}
        inputMode="numeric"
        autoComplete="off"
        isRequired
      />
    </div>
  );
}

/** No more digits than a number can hold exactly. */
function wholeNumber(text: string): string {
  return text.replace(/\D/g, '').replace(/^0+/, '').slice(0, 15);
}
