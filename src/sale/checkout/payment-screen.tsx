import { useEffect, useState } from 'react';
import { fillUntouched } from '#account/invoice-data/buyer-draft';
import { useInvoiceAddress } from '#account/invoice-data/invoice-address';
import { InvoiceDataPanel } from '#account/invoice-data/invoice-data-panel';
import { type InvoiceForm, useInvoiceForm } from '#account/invoice-data/invoice-form';
import { openTerms } from '#account/open-terms';
import { eventBusFire } from '#core/event-bus';
import { errorText } from '#core/gateway/error-text';
import type { Answer } from '#core/navigation/screens';
import { useFlag } from '#core/operator/feature-flags';
import { useConfiguration } from '#core/operator/remote-configuration';
import { session } from '#core/session/session-store';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { MessageBox } from '#design/feedback/message-box';
import { Checkbox } from '#design/fields/checkbox';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { MarkedText } from '#design/marked-text';
import { noInvoiceData } from '#records/invoice-data';
import { money } from '#records/money';
import { analyticsSale } from '#sale/analytics-purchase';
import type { PaymentEnd, PaymentOrder } from '#sale/payment/payment-state';
import { mayBeCharged } from '#sale/payment/stored-payments';
import { type WayToPay, waysToPay } from '#sale/payment/ways-to-pay';
import { amountOf, isHeld, type RegisteredSale } from '#sale/registration/registered-sale';
import { lapseText } from '#sale/summary/lapse-text';
import { PricePanel } from '#sale/summary/price-panel';
import { travelsOf } from '#travel/journey';
import { Co2Choice } from './co2/co2-choice';
import { endText, isOver } from './end-text';
import { AdditionalTickets } from './form/additional-tickets';
import { BlikCodeField } from './form/blik-code-field';
import { digitsOf, missingForPayment } from './form/missing-for-payment';
import { PayerField } from './form/payer-field';
import { TestCodes, WaysToPay } from './form/ways-to-pay';
import { confirmFree, pay } from './pay';
import { orderOf } from './payment-order';
import styles from './payment-screen.module.css';
import { tellEnd } from './tell-end';
import { keepTyped, typedFor } from './typed-payer';

interface Props {
  sale: RegisteredSale;
  /**
   * Gives the order once it is paid. "over" says that there is nothing left to pay, or that it isn't known yet: the places are
   * in the care of the payment then. Leaving goes back to the summary.
   */
  answer: Answer<PaymentOrder | 'over'>;
}

interface AttemptEnd {
  readonly text: string;
  /** The bank may have taken money, which comes back. */
  readonly mayBeCharged: boolean;
  /** Why there is nothing left to try. */
  readonly deadEnd: TextKey | undefined;
}

/** After these there is nothing left to try, as the button says. */
const deadEnds: Partial<Record<PaymentEnd, TextKey>> = {
  expired: 'ticketReservationExpired',
  exchangedGone: 'exchangeNotPossible',
  exchangedTooLate: 'exchangeNotPossible',
};

/** By whom and how a sale is paid. */
export function PaymentScreen({ sale, answer }: Props) {
  const { isExchange } = sale.journey.outbound;
  const isNameFixed = isExchange && payerOf(sale) !== '';
  const price = amountOf(sale);
  const isFree = price === 0;
  const hasCo2 = useFlag('compensationCo2');
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const [typed] = useState(() => typedFor(sale));
  const [name, setName] = useState(() => (isNameFixed ? undefined : typed?.name) ?? payerOf(sale));
  const [acceptsTerms, setAcceptsTerms] = useState(false);
  const [type, setType] = useState<WayToPay>();
  const [typedCode, setTypedCode] = useState('');
  const [co2, setCo2] = useState(0);
  /** How the last attempt ended. It stays in view, as the traveller may come back late from their bank's app. */
  const [lastEnd, setEnd] = useState<AttemptEnd>();
  const [isTrying, setIsTrying] = useState(false);
  // Whoever hasn't paid by then would wait in vain, for the end of a pause in the sale above all. What has begun still has its time.
  const hasLapsed = !isHeld(sale, useCurrentMinute()) && !isTrying;
  const end =
    hasLapsed && !lastEnd?.deadEnd ? { text: lapseText(sale, lastEnd), deadEnd: deadEnds.expired } : lastEnd;
  const { deadEnd } = end ?? {};
  /** A new one begins with an empty code. */
  const [attempt, setAttempt] = useState(1);
  const invoice = useInvoiceForm({ wantsInvoice: false, ...typed });
  const { wantsInvoice, draft } = invoice;
  useEffect(
    () => keepTyped(sale, { name: name === payerOf(sale) ? undefined : name, wantsInvoice, draft }),
    [sale, name, wantsInvoice, draft],
  );

  const blikCode = digitsOf(typedCode);
  const missing = missingForPayment(
    { name, acceptsTerms, type, blikCode },
    { forInvoice: invoice.missing, isFree, isNameFixed },
  );
  const changeType = (chosen: WayToPay) => {
    setType(chosen);
    setTypedCode('');
    setCo2(0);
  };

  const submit = async () => {
    // Without a button, the Enter key still sends the form.
    if (isPausing) return;
    setEnd(undefined);
    setIsTrying(true);
    await tryToPay().finally(() => setIsTrying(false));
  };

  const tryToPay = async () => {
    const order = orderOf(sale, { name, invoice: invoice.wantsInvoice ? invoice.buyer : undefined, co2 });
    const ended =
      type && !isFree ? await pay(order, { type, blikCode, amount: price + co2 }) : await confirmFree(order);
    if (!ended) return;
    if (ended === 'left') return answer('over');
    if (ended === 'paid') {
      eventBusFire('AnalyticsPurchaseEvent', analyticsSale(sale));
      return answer(order);
    }
    if (isOver(ended)) {
      await tellEnd(ended, order);
      return answer('over');
    }
    const isUnanswered = mayBeCharged(order);
    setEnd({
      text: endText(ended, { mayBeCharged: isUnanswered, isSeason: order.isSeason }),
      mayBeCharged: isUnanswered || ended === 'failed',
      deadEnd: deadEnds[ended],
    });
    setTypedCode('');
    setAttempt(attempt + 1);
  };

  return (
    <Form onSubmit={submit}>
      <Page
        title={t('payment')}
        onBack={() => answer()}
        footer={
          <ActionBar>
            {end && (
              <div role="alert">
                <MessageBox level="error" text={end.text} />
              </div>
            )}
            <PricePanel sale={sale} co2={money({ gross: co2 })} />
            {!isPausing && (
              <SubmitButton
                missing={deadEnd || !missing ? undefined : t(missing)}
                isDisabled={deadEnd !== undefined}
                disabledText={deadEnd && t(deadEnd)}
                busyText={t('payLoading')}
              >
                {t(isFree ? 'seasonConfirmReservation' : isExchange ? 'confirmExchange' : 'pay')}
              </SubmitButton>
            )}
          </ActionBar>
        }
      >
        <div className={styles.form}>
          <PayerField value={name} onChange={setName} isFixed={isNameFixed} />
          <AdditionalTickets travels={sale.travels} />
          <div>
            {!isFree && <Invoice form={invoice} />}
            <Checkbox
              isSelected={acceptsTerms}
              onChange={setAcceptsTerms}
              problem={acceptsTerms ? undefined : t('validationAgreement')}
            >
              <MarkedText text={t('iAcceptTermsOfService')} onLink={openTerms} />
              <small className={styles.seller}>{t('ticketSoldByKolvena')}</small>
            </Checkbox>
          </div>
          {!isFree && <WaysToPay value={type} onChange={changeType} />}
          {type && waysToPay[type].by === 'code' && (
            <div>
              <BlikCodeField key={attempt} value={typedCode} onChange={setTypedCode} />
              {hasCo2 && <Co2Choice amount={co2} onChange={setCo2} />}
            </div>
          )}
          {!isFree && <TestCodes />}
        </div>
      </Page>
    </Form>
  );
}

/** The buyer that the account holds is filled in once it is known. */
function Invoice({ form }: { form: InvoiceForm }) {
  const { data: buyer, error } = useInvoiceAddress();
  useEffect(() => {
    if (buyer !== undefined) fillUntouched(form.draft, buyer ?? noInvoiceData);
  }, [buyer, form.draft]);
  return (
    <>
      {error && form.wantsInvoice && (
        <MessageBox level="warning" title={t('dataToInvoice')} text={errorText(error)} />
      )}
      <InvoiceDataPanel form={form} asksWhetherWanted />
    </>
  );
}

/** In an exchange the name stays that of the old ticket. A way back, or a seat for a season ticket, begins with the name on that one. */
function payerOf({ exchanged, journey }: RegisteredSale): string {
  const { account } = session();
  const known = [...exchanged, ...travelsOf(journey)].find(({ travelerName }) => travelerName !== '');
  return known?.travelerName ?? [account?.firstName, account?.lastName].filter(Boolean).join(' ');
}
