import type { ComponentProps } from 'react';
import { Button } from '../../design/button';

interface Props extends Omit<ComponentProps<typeof Button>, 'render'> {
  /** What pressing it does, for those who ask their screen reader. */
  hint: string;
}

export function HintedButton({ hint, ...props }: Props) {
  return <Button {...props} render={(button) => <button {...button} aria-description={hint} />} />;
}
