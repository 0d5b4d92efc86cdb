/*
 * Lays out the form fields in one long column, with starting values that bring out a state worth
 * seeing: a very long name, an error, a disabled field, a switch whose saving fails. The fields
 * take their value from outside, so `Typed` holds it and hands it, with its setter, to a render
 * function, while `Text` does the same for plain text fields. What is typed goes no further than
 * that state, and the form at the end merely waits two seconds before it counts as sent. Both
 * groups of payment options draw on the one `payments` list.
 */
import { type ReactNode, useState } from 'react';
import { now } from '#core/time/warsaw-time';
import { Checkbox } from '#design/fields/checkbox';
import { Form } from '#design/fields/form';
import { RadioOptions } from '#design/fields/radio-options';
import { StoredSwitch } from '#design/fields/stored-switch';
import { SubmitButton } from '#design/fields/submit-button';
import { SwitchField } from '#design/fields/switch-field';
import { DateTextField } from '#design/fields/text/date-text-field';
import { NewPasswordField } from '#design/fields/text/new-password-field';
import { PasswordRules } from '#design/fields/text/password-rules';
import { PostcodeField } from '#design/fields/text/postcode-field';
import { PriceField } from '#design/fields/text/price-field';
import { TextField, type TextFieldProps } from '#design/fields/text/text-field';
import {
  inTurn,
  validateBirthDate,
  validateNameAndSurname,
  validateRequired,
  validateRequiredEmail,
  validateVatId,
  validateZip,
} from '#design/fields/text/validators';
import { VatField } from '#design/fields/text/vat-field';
import { TwoWaySwitch } from '#design/fields/two-way-switch';
import styles from './fields-gallery.module.css';

/** Keeps what is typed. */
function Typed<Value>({
  start,
  children,
}: {
  /**
   * Read on the first render only, as the initial state. A different `start` later on leaves the
   * typed value as it is, and a `Value` that is itself a function would be called by `useState`
   * instead of being kept.
   */
  start: Value;
  /**
   * Called while `Typed` renders, with the current value and its setter. It must therefore be a
   * plain function that returns elements and uses no hooks of its own. Because the state lives
   * here, typing renders this one field again and not the whole gallery.
   */
  children: (value: Value, onChange: (value: Value) => void) => ReactNode;
}) {
  const [value, setValue] = useState(start);
  return children(value, setValue);
}

/**
 * Passes everything but `start` on to the field. `value` and `onChange` are taken out of the
 * props' type because the state in `Typed` supplies them, and they stand after the spread so that
 * the state wins in any case. The default for `start` keeps the value a string from the first
 * render.
 */
function Text({ start = '', ...props }: { start?: string } & Omit<TextFieldProps, 'value' | 'onChange'>) {
  return (
    <Typed start={start}>
      {(value, onChange) => <TextField {...props} value={value} onChange={onChange} />}
    </Typed>
  );
}

/**
 * Given as the type argument of `Typed`, together with undefined for "nothing chosen yet". Without
 * it the type would be inferred from the start value alone, and `start={undefined}` would leave no
 * room for a choice.
 */
type Payment = 'blik' | 'card' | 'transfer';

/**
 * `as const` keeps the values as literals that fit `Payment` instead of widening them to string.
 * The second group, inside the form, takes `payments.slice(1)`, so it offers card and transfer
 * without BLIK and its extra field. A new first entry would thus change what that group leaves
 * out.
 */
const payments = [
  {
    value: 'blik',
    label: 'BLIK',
    details: <Text label="BLIK code" inputMode="numeric" autoFocus maxLength={6} />,
  },
  { value: 'card', label: 'Card' },
  { value: 'transfer', label: 'Bank transfer, for which the bank takes up to three working days' },
] as const;

/**
 * The dates come from `now()` on each render: on 1 May 2030 the birth date would range from 1 May
 * 2004 to that day. The second switch derives its error from its own value, so the message goes
 * once it is switched on. `PasswordRules` gets a fixed password and doesn't follow the field above
 * it. The handler of `StoredSwitch` rejects each time, which shows how a change that can't be
 * saved looks.
 */
export function FieldsGallery() {
  return (
    <div className={styles.gallery}>
      <h2>Text</h2>
      <Text label="First name" />
      <Text label="Last name" start="Wolfeschlegelsteinhausenbergerdorff-Brzęczyszczykiewicz" />
      <Text label="Wagon" hint="You find it on your ticket, next to the seat." start="7" />
      <Text label="E-mail address" start="anna@example" error="Please check the address." />
      <Text label="Country" start="PL" isDisabled />
      <Text label="Comment for the kitchen" lines={3} start="No onions, please. And the soup first." />

      <h2>With a form of their own</h2>
      <Typed start="">
        {(value, onChange) => (
          <DateTextField
            label="Birth date"
            hint="Day, month, year"
            value={value}
            onChange={onChange}
            validate={validateBirthDate(now())}
            from={now().subtract({ years: 26 })}
            to={now()}
            ageOn={now()}
          />
        )}
      </Typed>
      <Typed start="00-950">
        {(value, onChange) => (
          <PostcodeField label="Postcode" value={value} onChange={onChange} validate={validateZip} />
        )}
      </Typed>
      <Typed start="123-456-32-18">
        {(value, onChange) => (
          <VatField label="Tax number (NIP)" value={value} onChange={onChange} validate={validateVatId} />
        )}
      </Typed>
      <Typed start={120}>
        {(value, onChange) => <PriceField label="Highest price" value={value} onChange={onChange} />}
      </Typed>

      <h2>Password</h2>
      <Typed start="kolej12">
        {(value, onChange) => <NewPasswordField label="New password" value={value} onChange={onChange} />}
      </Typed>
      <PasswordRules password="kolej12" />

      <h2>Switches</h2>
      <div>
        <Typed start={true}>
          {(value, onChange) => (
            <SwitchField isSelected={value} onChange={onChange}>
              Remind me before the departure
            </SwitchField>
          )}
        </Typed>
        <Typed start={false}>
          {(value, onChange) => (
            <SwitchField
              isSelected={value}
              onChange={onChange}
              error={value ? undefined : 'Please switch this on.'}
            >
              Only trains with a place for a bicycle and a carriage for families
            </SwitchField>
          )}
        </Typed>
        <SwitchField isSelected isDisabled onChange={() => undefined}>
          Guide dog
        </SwitchField>
        <StoredSwitch
          isSelected={false}
          subtitle="Now and then, by e-mail."
          onChange={() => Promise.reject('Not today.')}
        >
          <b>News and offers</b>
        </StoredSwitch>
        <Typed start={false}>
          {(value, onChange) => (
            <TwoWaySwitch sides={['Departure', 'Arrival']} isRight={value} onChange={onChange} />
          )}
        </Typed>
      </div>

      <h2>Boxes and options</h2>
      <div>
        <Typed start={true}>
          {(value, onChange) => (
            <Checkbox isSelected={value} onChange={onChange}>
              I accept the <a href="#terms">terms of use</a> and the rules for travelling with a bicycle
            </Checkbox>
          )}
        </Typed>
        <Typed start={false}>
          {(value, onChange) => (
            <Checkbox isSelected={value} onChange={onChange}>
              I want an invoice
            </Checkbox>
          )}
        </Typed>
        <Checkbox isSelected isDisabled onChange={() => undefined}>
          Electronic invoice
        </Checkbox>
      </div>
      <Typed<Payment | undefined> start="card">
        {(value, onChange) => (
          <RadioOptions label="Payment" options={payments} value={value} onChange={onChange} />
        )}
      </Typed>

      <h2>A form</h2>
      <Form onSubmit={() => new Promise((resolve) => setTimeout(resolve, 2_000))}>
        <Text
          label="Name on the ticket"
          autoComplete="name"
          validate={inTurn(validateRequired, validateNameAndSurname)}
        />
        <Text label="E-mail address" type="email" autoComplete="email" validate={validateRequiredEmail} />
        <Typed<Payment | undefined> start={undefined}>
          {(value, onChange) => (
            <RadioOptions
              label="Payment"
              options={payments.slice(1)}
              value={value}
              onChange={onChange}
              isRequired
            />
          )}
        </Typed>
        <SubmitButton busyText="Sending…">Buy the ticket</SubmitButton>
      </Form>
    </div>
  );
}
