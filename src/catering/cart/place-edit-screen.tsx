import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { TextField } from '#design/fields/text/text-field';
import { inTurn, validatePlaceNumber, validateRequired } from '#design/fields/text/validators';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import styles from './place-edit-screen.module.css';

interface Place {
  carriage: string;
  seat: string;
}

interface Props extends Place {
  answer: Answer<Place>;
}

/** Asks where a meal shall be brought. */
export function PlaceEditScreen({ carriage: givenCarriage, seat: givenSeat, answer }: Props) {
  const [carriage, setCarriage] = useState(givenCarriage);
  const [seat, setSeat] = useState(givenSeat);
  const field = (value: string, change: (text: string) => void) => ({
    value,
    inputMode: 'numeric' as const,
    autoComplete: 'off',
    validate: inTurn(validateRequired, validatePlaceNumber),
    isRequired: true,
    onFocus: (event: { currentTarget: HTMLInputElement }) => event.currentTarget.select(),
    onChange: (text: string) => {
      change(text);
      // No number has more digits.
      if (text.length >= 4) (document.activeElement as HTMLElement).blur();
    },
  });
  return (
    <Form onSubmit={() => answer({ carriage, seat })} checksEarly>
      <Page
        title={t('placeEdit')}
        onClose={() => answer()}
        footer={
          <ActionBar>
            <SubmitButton>{t('bringItThere')}</SubmitButton>
          </ActionBar>
        }
      >
        <div className={styles.place}>
          <TextField label={t('carriage')} {...field(carriage, setCarriage)} autoFocus />
          <TextField label={t('seat')} {...field(seat, setSeat)} />
        </div>
      </Page>
    </Form>
  );
}
