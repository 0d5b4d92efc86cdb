import type { Ref } from 'react';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { TextField } from '#design/fields/text/text-field';
import styles from './profile-name-field.module.css';

const suggestedNames = ['profileHome', 'profileSchool', 'profileWork'] as const;

interface Props {
  ref: Ref<HTMLDivElement>;
  name: string;
  isTaken: boolean;
  onChange: (name: string) => void;
}

/** Takes any name, and offers those that most travellers need. */
export function ProfileNameField({ ref, name, isTaken, onChange }: Props) {
  const choose = (suggested: string) => {
    onChange(suggested);
    announce(t('sTravelProfileSelectedName', { name: suggested }));
  };
  return (
    <div ref={ref} className={styles.name}>
      <TextField
        label={t('name')}
        value={name}
        onChange={onChange}
        error={isTaken ? t('profileNameExists') : undefined}
        autoComplete="off"
      />
      <fieldset aria-label={t('sTravelProfileDefaultName')}>
        {suggestedNames.map((suggested) => (
          <button key={suggested} type="button" onClick={() => choose(t(suggested))}>
            {t(suggested)}
          </button>
        ))}
      </fieldset>
    </div>
  );
}
