import type { ComponentProps } from 'react';
import { Button } from '#design/button';
import { useIsSending } from './form';

/** Sends the form around it, and is busy until that is done. */
export function SubmitButton(props: Omit<ComponentProps<typeof Button>, 'type' | 'onPress' | 'isPending'>) {
  return <Button {...props} type="submit" isPending={useIsSending()} />;
}
