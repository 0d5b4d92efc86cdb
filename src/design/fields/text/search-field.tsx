/*
 * A search box that keeps no text of its own: each change goes to `onChange`, and the new text
 * shows once it comes back as `value`. It shares the look of the text fields, but checks and
 * formats nothing. Enter only takes the focus away.
 */
import { useRef } from 'react';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { IconButton } from '#design/icons/icon-button';
import styles from './search-field.module.css';
import field from './text-field.module.css';

interface Props {
  label: string;
  /** What can be looked for. */
  hint: string;
  value: string;
  onChange: (text: string) => void;
}

/** Finds something in the list below it. */
export function SearchField({ label, hint, value, onChange }: Props) {
  const input = useRef<HTMLInputElement>(null);
  const clear = () => {
    onChange('');
    // The clear button vanishes once `value` is empty, and the focus would go with it. Back in the
    // input, the next search can be typed at once.
    input.current?.focus();
  };
  return (
    <search className={`${field.box} ${styles.field}`}>
      <Icon name="searchGlass" />
      <input
        ref={input}
        className={field.control}
        aria-label={label}
        placeholder={hint}
        enterKeyHint="search"
        autoComplete="off"
        autoCorrect="off"
        spellCheck={false}
        value={value}
        onChange={({ target }) => onChange(target.value)}
        // What was found lies under the keyboard.
        onKeyDown={({ key, currentTarget }) => key === 'Enter' && currentTarget.blur()}
      />
      {value !== '' && <IconButton icon="x" label={t('clear')} onPress={clear} />}
    </search>
  );
}
