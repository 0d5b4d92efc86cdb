import { useState } from 'react';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatDate, timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import { InfoCard } from '#design/cards/info-card';
import { TipList } from '#design/cards/tip-list';
import { DateTextField } from '#design/fields/text/date-text-field';
import { parseDottedDate } from '#design/fields/text/typed-date';
import { inTurn, validateBirthDate, validateDateBefore } from '#design/fields/text/validators';

interface Props {
  birthDate: Temporal.PlainDate | undefined;
  departure: VxcDateTime;
  /** Gets no date while what is typed can't be one. */
  onChange: (birthDate: Temporal.PlainDate | undefined) => void;
}

export function BirthDateQuestion({ birthDate, departure, onChange }: Props) {
  const minute = useCurrentMinute();
  const [text, setText] = useState(birthDate ? formatDate(timeOnDay(birthDate)) : '');
  const validate = inTurn(validateBirthDate(departure), validateDateBefore(minute));
  const change = (typed: string) => {
    setText(typed);
    onChange(validate(typed) ? undefined : parseDottedDate(typed)?.toPlainDate());
  };
  return (
    <InfoCard>
      <TipList tips={[t('birthDateTip1'), t('birthDateTip2'), t('birthDateTip3')]} />
      <DateTextField
        label={t('childBirthDate')}
        hint={t('childBirthDateHint')}
        value={text}
        onChange={change}
        validate={validate}
        checksEarly
        from={departure.subtract({ years: 26 })}
        to={minute}
        ageOn={departure}
        isRequired
      />
    </InfoCard>
  );
}
