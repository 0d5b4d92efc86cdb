import {
  createContext,
  type KeyboardEvent,
  type ReactNode,
  type SubmitEvent,
  use,
  useRef,
  useState,
} from 'react';
import { useNavigation } from '#core/navigation/screens';
import { tellFailure } from '#design/feedback/tell-failure';
import styles from './form.module.css';

interface FormState {
  readonly isSending: boolean;
  readonly checksEarly: boolean;
  /** Leads to the first field that isn't right yet. */
  readonly leadToWrongField: () => void;
}

const FormContext = createContext<FormState>({
  isSending: false,
  checksEarly: true,
  leadToWrongField: () => undefined,
});

interface Props {
  /** Runs once all fields are right. What it throws is told, and what was typed stays. */
  onSubmit: () => void | Promise<void>;
  /** Says what is wrong with a field as soon as that is left, and not only once the form is sent. */
  checksEarly?: boolean;
  children: ReactNode;
}

export function Form({ onSubmit, checksEarly = false, children }: Props) {
  // Behind a question that it asks first, it is the traveller who is waited for.
  const depth = useNavigation(({ screens }) => screens.length);
  const [sentAt, setSentAt] = useState<number>();
  const form = useRef<HTMLFormElement>(null);
  const takeBackFailure = useRef<() => void>(undefined);
  const leadToWrongField = () => {
    const wrong = findWrongField(form.current);
    // The button has named it, which is enough for an empty text.
    if (wrong && !(wrong.matches(textLine) && wrong.value === '')) check(wrong);
    lead(wrong);
  };
  const submit = async (event: SubmitEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (sentAt !== undefined) return;
    controlsOf(event.currentTarget).forEach(check);
    const wrong = findWrongField(event.currentTarget);
    if (wrong) return lead(wrong);
    setSentAt(depth);
    // It was about what had been typed before.
    takeBackFailure.current?.();
    try {
      await onSubmit();
    } catch (failure) {
      takeBackFailure.current = tellFailure(failure);
    } finally {
      setSentAt(undefined);
    }
  };
  /** While the button rests, the Enter key can't send the form: it goes on to the next text, and from the last to what is missing. */
  const goOn = ({ key, currentTarget, target, defaultPrevented }: KeyboardEvent<HTMLFormElement>) => {
    if (key !== 'Enter' || defaultPrevented || currentTarget.querySelector('[type="submit"]:enabled')) return;
    const texts = controlsOf(currentTarget).filter((control) => control.matches(textLine));
    const place = texts.indexOf(target as HTMLInputElement);
    if (place < 0) return;
    const next = texts[place + 1];
    if (next) lead(next);
    else leadToWrongField();
  };
  return (
    <FormContext value={{ isSending: sentAt === depth, checksEarly, leadToWrongField }}>
      <form ref={form} className={styles.form} noValidate onSubmit={submit} onKeyDown={goOn}>
        {children}
      </form>
    </FormContext>
  );
}

const textLine = 'input:enabled:not([type="checkbox"], [type="radio"], [hidden])';

function controlsOf(form: HTMLFormElement | null): HTMLInputElement[] {
  return [...(form?.elements ?? [])] as HTMLInputElement[];
}

/** The browser has rules of its own for some kinds of input; only ours count. */
function findWrongField(form: HTMLFormElement | null): HTMLInputElement | undefined {
  return controlsOf(form).find(({ validity }) => validity?.customError);
}

/** Has a field say what is wrong with it, now and whenever something is. */
function check(control: HTMLInputElement): void {
  control.dispatchEvent(new Event('invalid'));
}

function lead(field: HTMLInputElement | undefined): void {
  // A box to tick has no cursor that would show where one is.
  field?.focus({ focusVisible: true });
  field?.scrollIntoView({ block: 'nearest' });
}

export function useForm(): Pick<FormState, 'isSending' | 'leadToWrongField'> {
  return use(FormContext);
}

/**
 * Does what follows from leaving a field. Often that is left by tapping another control, and a line that came or went in that
 * moment would move it from under the finger, so that the tap is lost.
 */
export function afterTap(change: () => void): void {
  setTimeout(change, 250);
}

export interface ErrorOptions {
  /** What somebody else found wrong, the service for example. It is shown at once and doesn't keep the form from being sent. */
  error?: string | undefined;
  /** Overrules the form. */
  checksEarly?: boolean | undefined;
}

/** Makes a control tell its form what is wrong with it, and decides when the traveller sees that. */
export function useFieldError(problem: string | undefined, { error, checksEarly }: ErrorOptions) {
  const form = use(FormContext);
  const [stage, setStage] = useState<'untouched' | 'changed' | 'left' | 'checked'>('untouched');
  const isShown = stage === 'checked' || (stage === 'left' && (checksEarly ?? form.checksEarly));
  return {
    shownError: error ?? (isShown ? problem : undefined),
    register: (control: HTMLInputElement | HTMLTextAreaElement | HTMLButtonElement | null) => {
      if (!control) return undefined;
      control.setCustomValidity(problem ?? '');
      control.oninvalid = () => setStage('checked');
      // It may stay while another one takes its place, such as a new first option.
      return () => control.setCustomValidity('');
    },
    noteChange: () => setStage((now) => (now === 'untouched' ? 'changed' : now)),
    noteLeaving: () => afterTap(() => setStage((now) => (now === 'changed' ? 'left' : now))),
  };
}
