import type { ReactNode } from 'react';
import { type OpenScreen, openDialog, useNavigation } from '#core/navigation/screens';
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

const inView = () => useNavigation.getState().screens.at(-1);

let lastQuestion: OpenScreen | undefined;

/** Asks before something is done. Whoever closes the question has said no. */
export async function confirm({
  title,
  text,
  yes = t('yes'),
  no = t('no'),
  isDismissable = true,
}: Question): Promise<boolean> {
  // A second tap that comes before the question does asks nothing more.
  if (lastQuestion && lastQuestion === inView()) return false;
  const answered = openDialog<boolean>((answer) => (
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
  lastQuestion = inView();
  return (await answered) ?? false;
}
