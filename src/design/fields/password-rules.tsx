import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './password-rules.module.css';
import { hasPasswordGroups, hasPasswordLength, neededPasswordGroups, passwordGroups } from './validators';

const groups = [
  { rule: passwordGroups.capitalLetter, text: 'validationPasswordHintCapitalLetter', sample: 'A' },
  { rule: passwordGroups.smallLetter, text: 'validationPasswordHintSmallLetter', sample: 'a' },
  { rule: passwordGroups.digit, text: 'validationPasswordHintDigit', sample: '9' },
  { rule: passwordGroups.specialCharacter, text: 'validationPasswordHintSpecialCharacter', sample: '#' },
] as const;

/** Shows while a new password is typed what it still needs. */
export function PasswordRules({ password }: { password: string }) {
  const hasGroups = hasPasswordGroups(password);
  return (
    <div className={styles.rules}>
      <ul>
        <Rule text={t('validationPasswordHintLength')} isMet={hasPasswordLength(password)} />
      </ul>
      <p>{t('validationPasswordHintGroups', { min: neededPasswordGroups })}</p>
      <ul>
        {groups.map(({ rule, text, sample }) => (
          <Rule key={text} text={t(text)} isMet={rule.test(password)} isSpared={hasGroups} sample={sample} />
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
  /** A character that would do. */
  sample?: string;
}

function Rule({ text, isMet, isSpared, sample }: RuleProps) {
  return (
    <li>
      <span className={styles.badge} data-good={isMet || isSpared || undefined} aria-hidden="true">
        {isMet ? <Icon name="check" /> : (sample ?? <Icon name="x" />)}
      </span>
      {text}
      <VisuallyHidden>: {t(isMet ? 'sPasswordRuleMet' : 'sPasswordRuleMissing')}</VisuallyHidden>
    </li>
  );
}
