/*
 * Lists what a password needs and marks each point as met or not, worked out afresh from the
 * password on each render. Length and groups are judged by the same functions that
 * `isValidPassword` combines, so list and validation agree. The length is needed in any case,
 * while three of the four groups are enough.
 */
import { t, translatePlural } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './password-rules.module.css';
import {
  hasPasswordGroups,
  hasPasswordLength,
  neededPasswordGroups,
  passwordGroups,
  passwordLength,
} from './validators';

/**
 * `text` is the React key as well, so no two entries may share one. The patterns carry no `g`
 * flag, so `test` remembers no position from one render to the next.
 */
const groups = [
  { rule: passwordGroups.smallLetter, text: 'validationPasswordHintSmallLetter' },
  { rule: passwordGroups.capitalLetter, text: 'validationPasswordHintCapitalLetter' },
  { rule: passwordGroups.digit, text: 'validationPasswordHintDigit' },
  { rule: passwordGroups.specialCharacter, text: 'validationPasswordHintSpecialCharacter' },
] as const;

/** Shows while a new password is typed what it still needs. */
export function PasswordRules({ password }: { password: string }) {
  const { max } = passwordLength;
  // From 33 characters on the length rule names the maximum instead. `hasPasswordLength` is false
  // then too, so this wording never gets a check mark.
  const isTooLong = password.length > max;
  const hasGroups = hasPasswordGroups(password);
  return (
    <div className={styles.rules}>
      <ul>
        <Rule
          text={
            isTooLong ? translatePlural('validationMaxLength.max', max) : t('validationPasswordHintLength')
          }
          isMet={hasPasswordLength(password)}
        />
      </ul>
      <p>{t('validationPasswordHintGroups', { min: neededPasswordGroups })}</p>
      <ul className={styles.groups}>
        {groups.map(({ rule, text }) => (
          <Rule key={text} text={t(text)} isMet={rule.test(password)} isSpared={hasGroups} />
        ))}
      </ul>
    </div>
  );
}

interface RuleProps {
  text: string;
  isMet: boolean;
  /** The others are enough. */
  isSpared?: boolean;
}

/**
 * `isSpared` comes in for the whole list, but marks only what is unmet: "Aa1" has three groups, so
 * just the special character is spared. The badge is hidden from screen readers, which get the
 * state in words instead.
 */
function Rule({ text, isMet, isSpared = false }: RuleProps) {
  return (
    <li data-met={isMet} data-spared={isSpared && !isMet}>
      <span className={styles.badge} aria-hidden="true">
        {isMet && <Icon name="check" />}
      </span>
      {text}
      <VisuallyHidden>: {t(isMet ? 'sPasswordRuleMet' : 'sPasswordRuleMissing')}</VisuallyHidden>
    </li>
  );
}
