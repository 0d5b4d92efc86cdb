import { useRef, useState } from 'react';
import { useStore } from 'zustand';
import { type CartStore, priceOf, smallestOrder } from '#catering/kitchen/cart';
import type { PaymentAtSeat } from '#catering/kitchen/catering-service';
import { placeOrder } from '#catering/kitchen/place-order';
import { ownSentOrder } from '#catering/kitchen/sent-orders';
import { isTestTrain } from '#catering/kitchen/trains-with-kitchen';
import { askForMenuAnew, dishOnMenu, useMenu } from '#catering/kitchen/use-menu';
import { SeatPlace } from '#catering/seat-place';
import { environment } from '#core/environment';
import { formatPrice } from '#core/format-price';
import { errorText } from '#core/gateway/error-text';
import { openOwnScreen } from '#core/navigation/own-screen';
import { type Answer, goTo, screenOfNow } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ChosenCard } from '#design/cards/chosen-card';
import { PriceText } from '#design/cards/price-text';
import { confirm } from '#design/feedback/confirm';
import { EmptyState } from '#design/feedback/empty-state';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { MessageBox } from '#design/feedback/message-box';
import { Checkbox } from '#design/fields/checkbox';
import { Form } from '#design/fields/form';
import { RadioOptions } from '#design/fields/radio-options';
import { SubmitButton } from '#design/fields/submit-button';
import { inTurn, validateRequired, validateVatId } from '#design/fields/text/validators';
import { VatField } from '#design/fields/text/vat-field';
import { ActionBar } from '#design/frame/action-bar';
import { showWhole } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import { useKeptFocus } from '#design/frame/use-kept-focus';
import { Icon } from '#design/icons/icon';
import { CartLine } from './cart-line';
import { PlaceEditScreen } from './place-edit-screen';
import styles from './place-order-screen.module.css';

interface Props {
  cart: CartStore;
  answer: Answer<never>;
}

export async function openCart(cart: CartStore): Promise<void> {
  await openOwnScreen<never>((answer) => <PlaceOrderScreen cart={cart} answer={answer} />);
}

const waysToPay = {
  cash: { text: 'paymentCash', icon: 'cash', question: 'youPayInCash' },
  card: { text: 'paymentCard', icon: 'bankCard', question: 'youPayByCard' },
} as const;

/** The last look at what is ordered, where it goes and how it is paid at the seat. */
function PlaceOrderScreen({ cart: store, answer }: Props) {
  const cart = useStore(store);
  const { train, dishes, paymentType, vatId } = cart;
  useMenu(store);
  const list = useRef<HTMLDivElement>(null);
  const focus = useKeptFocus(list, 'button');
  const [refusal, setRefusal] = useState('');
  const price = priceOf(cart);
  const smallest = `${smallestOrder / 100}\u00a0zł`;

  const order = async () => {
    if (!paymentType) return;
    setRefusal('');
    if (!(await isSure(paymentType, price))) return;
    const wanted = { train, dishes: [...dishes], paymentType, vatId: vatId ?? '' };
    const isOpen = screenOfNow();
    try {
      const end = await withLoadingOverlay(() => placeOrder(wanted), t('mGastrelCheckingOrderPleaseWait'));
      // It closes when the session ends meanwhile.
      if (!isOpen()) return;
      if (end === 'sent') return goTo(ownSentOrder()?.state === 'unanswered' ? '/mgastrel' : '/buy');
      setRefusal(t('kitchenDeclined'));
    } catch (error) {
      setRefusal(errorText(error));
    }
    void askForMenuAnew();
  };

  const refusalBox = refusal && (
    <div role="alert" ref={comeIntoView}>
      <MessageBox level="error" text={refusal} />
    </div>
  );
  // The kitchen may have run out of all that was in it.
  if (dishes.length === 0) {
    return (
      <Page title={t('placeOrder')} onBack={() => answer()}>
        {refusalBox}
        <EmptyState icon="food" text={t('validationMGastrelCartEmpty')}>
          <Button onPress={() => answer()}>{t('backToMenu')}</Button>
        </EmptyState>
      </Page>
    );
  }

  const isTooLittle = price < smallestOrder;
  return (
    <Form onSubmit={order}>
      <Page
        title={t('placeOrder')}
        onBack={() => answer()}
        footer={
          <ActionBar>
            <p className={styles.sum}>
              {t('toPay')}
              <strong>
                <PriceText price={formatPrice(price)} />
              </strong>
            </p>
            {isTooLittle ? (
              <Button
                missing={{
                  text: t('validationMGastrelMinCartValueShort', { minValue: smallest }),
                  leadThere: answer,
                }}
              >
                {t('order')}
              </Button>
            ) : (
              <SubmitButton
                missing={missingText(paymentType, vatId)}
                // Real kitchens cook nothing for a test.
                isDisabled={environment.name !== 'Prod' && !isTestTrain(train)}
                disabledText={t('testMode')}
              >
                {t('order')}
              </SubmitButton>
            )}
          </ActionBar>
        }
      >
        {refusalBox}
        {isTooLittle && (
          <MessageBox level="warning" text={t('validationMGastrelMinCartValue', { minValue: smallest })} />
        )}
        <div ref={list} {...focus}>
          {dishes.map((dish) => (
            <CartLine
              key={dish.id}
              dish={dish}
              onMenu={dishOnMenu(dish.id, train.kitchenId)}
              cart={store}
              onEmptied={answer}
            />
          ))}
        </div>
        <RadioOptions
          label={t('howToPayAtSeat')}
          look="tiles"
          isRequired
          options={train.paymentTypes.map((value) => ({
            value,
            label: (
              <span className={styles.way}>
                <Icon name={waysToPay[value].icon} />
                {t(waysToPay[value].text)}
              </span>
            ),
          }))}
          value={paymentType}
          onChange={(type) => store.setState({ paymentType: type })}
        />
        <div>
          <Checkbox
            isSelected={vatId !== undefined}
            onChange={(isWanted) => store.setState({ vatId: isWanted ? '' : undefined })}
          >
            {t('receiptWithVatId')}
          </Checkbox>
          {vatId !== undefined && (
            <VatField
              label={t('vatId')}
              value={vatId}
              onChange={(text) => store.setState({ vatId: text })}
              validate={inTurn(validateRequired, validateVatId)}
              isRequired
              autoFocus={vatId === ''}
            />
          )}
        </div>
        <ChosenCard onChange={() => changePlace(store)}>
          <small>{t('mGastrelInfo5')}</small> <SeatPlace {...train} />
        </ChosenCard>
      </Page>
    </Form>
  );
}

/** Of a long order only the end may be in view. */
function comeIntoView(refusal: HTMLElement | null): void {
  if (refusal) showWhole(refusal);
}

function missingText(paymentType: PaymentAtSeat | undefined, vatId: string | undefined): string | undefined {
  if (!paymentType) return t('chooseHowToPayAtSeat');
  if (vatId === undefined) return undefined;
  return vatId === '' ? t('enterVatId') : validateVatId(vatId);
}

function isSure(paymentType: PaymentAtSeat, price: number): Promise<boolean> {
  return confirm({
    title: t('orderThisMeal'),
    text: `${t('mGastrelOrderConfirmation')} ${t(waysToPay[paymentType].question, { price: formatPrice(price) })}`,
    yes: t('mGastrelPlaceOrder'),
    no: t('mGastrelBackToCart'),
  });
}

/** People move, so the meal can go elsewhere than the ticket says. */
async function changePlace(store: CartStore): Promise<void> {
  const { train } = store.getState();
  const place = await openOwnScreen<Pick<typeof train, 'carriage' | 'seat'>>((answer) => (
    <PlaceEditScreen {...train} answer={answer} />
  ));
  if (place) store.setState({ train: { ...train, ...place } });
}
