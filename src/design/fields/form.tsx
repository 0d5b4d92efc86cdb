import { createContext, type ReactNode, type SubmitEvent, use, useRef, useState } from 'react';
import { tellFailure } from '#design/feedback/tell-failure';
import styles from './form.module.css';

interface FormState {
  /** How often it was to be sent. From then on every field that was there says what is wrong with it. */
  readonly checks: number;
  readonly isSending: boolean;
  readonly checksEarly: boolean;
  /** Leads to the first field that isn't right yet, if there is one, and answers whether there was. */
  readonly leadToWrongField: () => boolean;
}

const FormContext = createContext<FormState>({
  checks: 0,
  isSending: false,
  checksEarly: true,
  leadToWrongField: () => false,
});

interface Props {
  /** Runs once all fields are right. What it throws is told, and what was typed stays. */
  onSubmit: () => void | Promise<void>;
  /** Says what is wrong with a field as soon as that is left, and not only once the form is sent. */
  checksEarly?: boolean;
  children: ReactNode;
}

export function Form({ onSubmit, checksEarly = false, children }: Props) {
  const [checks, setChecks] = useState(0);
  const [isSending, setIsSending] = useState(false);
  const form = useRef<HTMLFormElement>(null);
  const leadToWrongField = () => {
    setChecks(checks + 1);
    const wrong = findWrongField(form.current);
    wrong?.focus();
    return wrong !== undefined;
  };
  const submit = async (event: SubmitEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (isSending || leadToWrongField()) return;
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
    <FormContext value={{ checks, isSending, checksEarly, leadToWrongField }}>
      <form ref={form} className={styles.form} noValidate onSubmit={submit}>
        {children}
      </form>
    </FormContext>
  );
}

/** The browser has rules of its own for some kinds of input; only ours count. */
function findWrongField(form: HTMLFormElement | null): HTMLInputElement | undefined {
  const controls = [...(form?.elements ?? [])] as HTMLInputElement[];
  return controls.find(({ validity }) => validity?.customError);
}

export function useForm(): Pick<FormState, 'isSending' | 'leadToWrongField'> {
  return use(FormContext);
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
  const [earlierChecks] = useState(form.checks);
  const [stage, setStage] = useState<'untouched' | 'changed' | 'left'>('untouched');
  const isChecked = form.checks > earlierChecks;
  const isShown = isChecked || (stage === 'left' && (checksEarly ?? form.checksEarly));
  return {
    shownError: error ?? (isShown ? problem : undefined),
    register: (control: HTMLInputElement | HTMLTextAreaElement | HTMLButtonElement | null) =>
      control?.setCustomValidity(problem ?? ''),
    noteChange: () => setStage((now) => (now === 'untouched' ? 'changed' : now)),
    noteLeaving: () => setStage((now) => (now === 'changed' ? 'left' : now)),
  };
}
