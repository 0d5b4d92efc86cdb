import { createContext, type ReactNode, type SubmitEvent, use, useState } from 'react';
import { tellFailure } from '#design/feedback/tell-failure';
import styles from './form.module.css';

interface FormState {
  /** It was sent once, so every field says what is wrong with it. */
  readonly isChecked: boolean;
  readonly isSending: boolean;
  readonly checksEarly: boolean;
}

const FormContext = createContext<FormState>({ isChecked: false, isSending: false, checksEarly: true });

interface Props {
  /** Runs once all fields are right. What it throws is told, and what was typed stays. */
  onSubmit: () => void | Promise<void>;
  /** Says what is wrong with a field as soon as that is left, and not only once the form is sent. */
  checksEarly?: boolean;
  children: ReactNode;
}

export function Form({ onSubmit, checksEarly = false, children }: Props) {
  const [isChecked, setIsChecked] = useState(false);
  const [isSending, setIsSending] = useState(false);
  const submit = async (event: SubmitEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (isSending) return;
    setIsChecked(true);
    const wrong = findWrongField(event.currentTarget);
    if (wrong) return wrong.focus();
    setIsSending(true);
    try {
      await onSubmit();
    } catch (failure) {
      tellFailure(failure);
    } finally {
      setIsSending(false);
    }
  };
  return (
    <FormContext value={{ isChecked, isSending, checksEarly }}>
      <form className={styles.form} noValidate onSubmit={submit}>
        {children}
      </form>
    </FormContext>
  );
}

/** The browser has rules of its own for some kinds of input; only ours count. */
function findWrongField(form: HTMLFormElement): HTMLInputElement | undefined {
  const controls = [...form.elements] as HTMLInputElement[];
  return controls.find(({ validity }) => validity?.customError);
}

export function useIsSending(): boolean {
  return use(FormContext).isSending;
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
  const [stage, setStage] = useState<'untouched' | 'changed' | 'left'>('untouched');
  const isShown = form.isChecked || (stage === 'left' && (checksEarly ?? form.checksEarly));
  return {
    shownError: error ?? (isShown ? problem : undefined),
    register: (control: HTMLInputElement | HTMLTextAreaElement | null) =>
      control?.setCustomValidity(problem ?? ''),
    noteChange: () => setStage((now) => (now === 'untouched' ? 'changed' : now)),
    noteLeaving: () => setStage((now) => (now === 'changed' ? 'left' : now)),
  };
}
