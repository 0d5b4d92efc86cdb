import type { ReactNode } from 'react';
import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from './dialog';

interface Question {
  title: string;
  text: ReactNode;
  yes?: string;
  no?: string;
  /** Whether a tap beside it says no. */
  isDismissable?: boolean;
}

/** Asks before something is done. Whoever closes the question has said no. */
export async function confirm({
  title,
  text,
  yes = t('yes'),
  no = t('no'),
  isDismissable = true,
}: Question): Promise<boolean> {
  const answer = await openDialog<boolean>((answer) => (
    <Dialog
      title={title}
      onClose={answer}
      isDismissable={isDismissable}
      actions={
        <>
          <Button variant="secondary" onPress={() => answer(false)}>
            {no}
          </Button>
          <Button onPress={() => answer(true)}>{yes}</Button>
        </>
      }
    >
      <p>{text}</p>
    </Dialog>
  ));
  return answer ?? false;
}
