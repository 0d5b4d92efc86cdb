import { type ComponentProps, useState } from 'react';
import { afterTap } from '#design/fields/form';
import styles from './new-password-field.module.css';
import { PasswordField } from './password-field';
import { PasswordRules } from './password-rules';
import { inTurn, isValidPassword, validatePassword, validateRequired } from './validators';

type Fixed = 'autoComplete' | 'validate' | 'error' | 'onFocus' | 'onLeave';

const validate = inTurn(validateRequired, validatePassword);

/** A password that is being chosen. What it still needs stands below it, from the first touch until it is right. */
export function NewPasswordField(props: Omit<ComponentProps<typeof PasswordField>, Fixed>) {
  const [stage, setStage] = useState<'untouched' | 'entered' | 'leaving' | 'left'>('untouched');
  const leave = () => {
    setStage('leaving');
    afterTap(() => setStage((now) => (now === 'leaving' ? 'left' : now)));
  };
  const isWrong = stage === 'left' && !isValidPassword(props.value);
  return (
    <div className={styles.field}>
      <PasswordField
        {...props}
        autoComplete="new-password"
        validate={validate}
        // The rules below say already what is wrong.
        error={isWrong ? '' : undefined}
        onFocus={() => setStage('entered')}
        onLeave={leave}
      />
      {(isWrong || stage === 'entered' || stage === 'leaving') && <PasswordRules password={props.value} />}
    </div>
  );
}
