import type { ComponentProps } from 'react';
import { Button } from '#design/button';
import { useForm } from './form';

interface Props extends Omit<ComponentProps<typeof Button>, 'type' | 'onPress' | 'isPending' | 'missing'> {
  /** Names what the form still lacks, if anything. Pressing the button leads to the first field that isn't right. */
  missing?: string | undefined;
}

/** Sends the form around it, and is busy until that is done. */
export function SubmitButton({ missing, ...props }: Props) {
  const { isSending, leadToWrongField } = useForm();
  return (
    <Button
      {...props}
      type="submit"
      isPending={isSending}
      missing={missing ? { text: missing, leadThere: leadToWrongField } : undefined}
    />
  );
}
