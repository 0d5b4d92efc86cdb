/*
 * Shows the payment screen for a sale with a price and for one that costs nothing, then the
 * climate contribution, the waiting texts and the sentences for how a payment ends. `exampleSale`
 * builds the sales in memory, with tickets read through the same schema as registered ones.
 * Answers from the screen go to the console.
 */
import { useState } from 'react';
import * as v from 'valibot';
import { formatApiDate, now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { money } from '#records/money';
import { registeredTicket } from '#records/tickets/read-ticket';
import { Co2Choice } from '#sale/checkout/co2/co2-choice';
import { endText } from '#sale/checkout/end-text';
import { PaymentScreen } from '#sale/checkout/payment-screen';
import { type PaymentStep, PaymentWaiting } from '#sale/checkout/payment-waiting';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { Section } from './section';

/**
 * Typed as steps of the payment, so a misspelt or renamed one fails to compile.
 */
const steps: readonly PaymentStep[] = ['start', 'verify', 'issue', 'refund'];
const ends = [
  'refused',
  'cancelled',
  'notBegun',
  'windowBlocked',
  'failed',
  'expired',
  'refunded',
  'refundRefused',
  'unknown',
  'bankMayHaveBeenAsked',
] as const;

/** Two adults and a dog, there and back. */
function exampleSale(price: number): RegisteredSale {
  // `as const` keeps 'dog' a literal instead of a string, as the type of additional tickets needs.
  const there = { ...exampleTravel(gdansk, poznan), additionalTickets: ['dog'] as const };
  const back = { ...exampleTravel(poznan, gdansk), additionalTickets: ['dog'] as const };
  // The tax is the share contained in the price: 28 390 × 8 / 108 gives 2 103 after rounding. The
  // dog's 1 000 holds 74 by the same sum. `price && 1_000` makes the dog free along with the
  // journey when the price is 0. `v.parse` throws if the data don't fit the schema.
  const register = (travel: typeof there, transakcjaNr: number) => ({
    travel,
    ticket: v.parse(registeredTicket, {
      biletRodzaj: 1,
      transakcjaNr,
      cena: price,
      ptuProcent: 8,
      ptuKwota: Math.round((price * 8) / 108),
      cenaPsy: price && 1_000,
      czasNaOplacenie: formatApiDate(now().add({ minutes: 15 })),
    }),
    luggagePrices: { dog: money({ gross: price && 1_000, vat: price && 74, vatRate: 8 }) },
  });
  // The travels stand in the order of the journey, there before back, and hold the same travel
  // objects.
  return {
    journey: { kind: 'return', outbound: there, returnTravel: back },
    travels: [register(there, 1), register(back, 2)],
    exchanged: [],
  };
}

/**
 * The 58 780 in the waiting texts is the first sale's total: two tickets at 28 390 and two dogs at
 * 1 000. The sales are built during the render, so changing the contribution makes new ones with a
 * new deadline, 15 minutes on.
 */
export function PaymentGallery() {
  const [co2, setCo2] = useState(0);
  const answer = (end?: unknown) => console.info(end);
  // Keeps the overlay up for three seconds, after which it goes by itself.
  const wait = () => new Promise<void>((resolve) => setTimeout(resolve, 3_000));
  return (
    <>
      <Section title="Two adults and a dog, there and back">
        <PaymentScreen sale={exampleSale(28_390)} answer={answer} />
      </Section>
      <Section title="A journey that costs nothing">
        <PaymentScreen sale={exampleSale(0)} answer={answer} />
      </Section>
      <Section title="For the climate">
        <Co2Choice amount={co2} onChange={setCo2} />
      </Section>
      <Section title="While the bank is asked">
        {steps.map((step) => (
          <Button
            key={step}
            variant="secondary"
            onPress={() =>
              withLoadingOverlay(
                wait,
                <PaymentWaiting step={step} type="Blik" amount={58_780} onLeave={() => {}} />,
              )
            }
          >
            {step}
          </Button>
        ))}
      </Section>
      <Section title="How it ends">
        {ends.map((end) => (
          <p key={end}>{endText(end)}</p>
        ))}
      </Section>
    </>
  );
}
