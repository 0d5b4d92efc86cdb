import { type ComponentProps, useState } from 'react';
import { errorText } from '#core/gateway/error-text';
import { logException } from '#core/reports/log';
import { announce } from '#design/feedback/announce';
import { SwitchField } from './switch-field';

interface Props extends Omit<ComponentProps<typeof SwitchField>, 'onChange' | 'isBusy' | 'error'> {
  /** Settles once the change is made, and rejects where it isn't. */
  onChange: (isSelected: boolean) => Promise<void>;
}

/** Shows what is held elsewhere: it moves once that has changed, and where it hasn't, a line below says why. */
export function StoredSwitch({ onChange, ...field }: Props) {
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState<string>();
  const change = async (isSelected: boolean) => {
    setError(undefined);
    setIsBusy(true);
    try {
      await onChange(isSelected);
    } catch (failure) {
      logException(failure);
      const reason = errorText(failure);
      setError(reason);
      announce(reason);
    } finally {
      setIsBusy(false);
    }
  };
  return <SwitchField {...field} isBusy={isBusy} error={error} onChange={change} />;
}
