import { useState } from 'react';
import { formatPrice } from '#core/format-price';
import type { Answer } from '#core/navigation/screens';
import { operatorPage } from '#core/operator/operator-page';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { MessageBox } from '#design/feedback/message-box';
import { Sheet } from '#design/feedback/sheet';
import { RadioOptions } from '#design/fields/radio-options';
import { TextField } from '#design/fields/text/text-field';
import { openWebPage } from '#design/frame/web-page';
import { MarkedText } from '#design/marked-text';
import { type AdditionalFee, co2Compensation } from '#records/offers/additional-fee';
import { textFor } from '#records/services/localized-names';
import { additionalFees } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { co2AmountOf, validateCo2Amount } from './co2-amount';
import styles from './co2-sheet.module.css';

/** Stands among the amounts for one that the traveller types. */
const ownAmount = 0;

/** Asks how much the traveller wants to give for the climate. Answers the amount in grosze. */
export function Co2Sheet({ answer }: { answer: Answer<number> }) {
  const offered = useRows(additionalFees).filter(({ type }) => type === co2Compensation);
  const [choice, setChoice] = useState<number>();
  const [typed, setTyped] = useState('');
  const typedAmount = validateCo2Amount(typed) ? 0 : co2AmountOf(typed);
  const amount = choice === ownAmount ? typedAmount : choice;
  return (
    <Sheet
      title={t('co2Compensation')}
      onClose={() => answer()}
      footer={
        <Button isDisabled={!amount} onPress={() => answer(amount)}>
          {t('done')}
        </Button>
      }
    >
      <div className={styles.sheet}>
        <p>{t('co2CompensationWillingnessToPay')}</p>
        <RadioOptions
          label={t('co2CompensationPickAmount')}
          look="row"
          options={[
            ...offered.map((fee) => ({ value: fee.price, label: nameOf(fee) })),
            { value: ownAmount, label: t('co2CompensationEnterAmount') },
          ]}
          value={choice}
          onChange={(chosen) => {
            setChoice(chosen);
            setTyped('');
          }}
        />
        {choice === ownAmount && (
          <TextField
            label={t('enterAmount')}
            value={typed}
            onChange={setTyped}
            validate={validateCo2Amount}
            checksEarly
            inputMode="decimal"
            autoFocus
            trailing={<span className={styles.unit}>zł</span>}
          />
        )}
        <MessageBox level="information" text={t('co2CompensationNonRefundable')} />
        <Disclaimer />
      </div>
    </Sheet>
  );
}

/** The operator writes the amounts alike in every language. */
function nameOf({ price, description }: AdditionalFee): string {
  return textFor(description ?? [], 'pl') || formatPrice(price);
}

function Disclaimer() {
  const [isWhole, setIsWhole] = useState(false);
  const openProgramme = () =>
    openWebPage({ title: t('co2YourCompensation'), address: operatorPage('ecoProgramme') });
  return (
    <div>
      <p>{t(isWhole ? 'co2CompensationDisclaimer2/2' : 'co2CompensationDisclaimer1/2')}</p>
      {isWhole && (
        <p>
          {t('co2CompensationSeeMore')}{' '}
          <MarkedText text={t('co2CompensationSeeMoreLink')} onLink={openProgramme} />
        </p>
      )}
      <ExpandSwitch isExpanded={isWhole} onChange={setIsWhole}>
        {t(isWhole ? 'fold' : 'unfold')}
      </ExpandSwitch>
    </div>
  );
}
