import { type KeyboardEvent, useEffect, useId, useRef, useState } from 'react';
import { t, translatePlural } from '#core/texts/translations';
import covering from '#design/fields/covering-input.module.css';
import { TextField } from '#design/fields/text/text-field';
import { Icon } from '#design/icons/icon';
import { type ChosenValue, chosenOptions, type Option, type OptionValue } from './option';
import styles from './option-list.module.css';
import { findOptionStart, findOptions } from './option-search';
import { OptionTitle } from './option-title';

interface Props<Value extends OptionValue> {
  options: readonly Option<Value>[];
  value: ChosenValue<Value>;
  onChange: (value: Value) => void;
  isSearchable?: boolean | undefined;
  /** The traveller presses Enter on an option. */
  onConfirm: () => void;
}

/** How long a pause ends a word that is typed to get to an option. */
const typingPause = 1_000;

/** Focuses an option and scrolls its list to it. The browser's own way would move the page behind the sheet, too. */
function showInMiddle(option: HTMLElement, scroller: HTMLElement | null | undefined): void {
  option.focus({ preventScroll: true });
  if (!scroller) return;
  const [inner, outer] = [option.getBoundingClientRect(), scroller.getBoundingClientRect()];
  scroller.scrollTop += inner.top - outer.top - (outer.height - inner.height) / 2;
}

/** One choice of many: by thumb, with the arrows, or by typing how the option begins. */
export function OptionList<Value extends OptionValue>({
  options,
  value,
  onChange,
  isSearchable,
  onConfirm,
}: Props<Value>) {
  const [search, setSearch] = useState('');
  const list = useRef<HTMLFieldSetElement>(null);
  const typed = useRef({ text: '', time: 0 });
  const name = useId();
  const shown = findOptions(options, search).filter(({ title }) => title !== '');
  const chosen = chosenOptions(options, value);

  useEffect(() => {
    const start = list.current?.querySelector(':checked') ?? list.current?.querySelector('input');
    if (start instanceof HTMLElement) showInMiddle(start, list.current?.parentElement);
  }, []);

  const goTo = (place: number) => {
    const option = shown[place];
    if (!option) return;
    onChange(option.value);
    list.current?.querySelectorAll('input')[place]?.focus();
  };
  const handleKey = (event: KeyboardEvent) => {
    // The key that opened the list may still be held down.
    if (event.key === 'Enter' && chosen.length > 0 && !event.repeat) onConfirm();
    if (event.key.length > 1 || event.key === ' ' || event.ctrlKey || event.metaKey || event.altKey) return;
    const isNewWord = event.timeStamp - typed.current.time > typingPause;
    typed.current = { text: (isNewWord ? '' : typed.current.text) + event.key, time: event.timeStamp };
    goTo(findOptionStart(shown, typed.current.text));
  };
  const leaveSearch = (event: KeyboardEvent) => {
    if (event.key !== 'ArrowDown' && event.key !== 'Enter') return;
    event.preventDefault();
    goTo(0);
  };

  return (
    <>
      {isSearchable && (
        <div className={styles.search}>
          <TextField label={t('search')} value={search} onChange={setSearch} onKeyDown={leaveSearch} />
        </div>
      )}
      <fieldset
        ref={list}
        className={styles.list}
        aria-label={translatePlural('sSelectList.amount', shown.length, {
          selected: chosen.map(({ title }) => title).join(', ') || '–',
        })}
        onKeyDown={handleKey}
      >
        {shown.map((option) => (
          <label key={option.value}>
            <input
              // Of radio buttons only one can be chosen.
              type={chosen.length > 1 ? 'checkbox' : 'radio'}
              className={covering.input}
              name={name}
              aria-description={t('sHintToSelect')}
              checked={chosen.includes(option)}
              onChange={() => onChange(option.value)}
            />
            <OptionTitle {...option} />
            {chosen.includes(option) && <Icon name="check" />}
          </label>
        ))}
        <p role="status">{shown.length === 0 && t('noOptionFound')}</p>
      </fieldset>
    </>
  );
}
