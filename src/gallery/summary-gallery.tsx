/*
 * Shows the summary before payment for three sales, and the price panel by itself with a
 * contribution for the climate. The sales come ready-made from the examples. The contribution's
 * VAT is contained in its gross amount: 500 × 23 / 123 is about 93.5, kept as 93.
 */
import { money } from '#records/money';
import { PricePanel } from '#sale/summary/price-panel';
import { PurchaseSummaryScreen } from '#sale/summary/purchase-summary-screen';
import { byNight, lapsed, thereAndBack } from './example-sales';
import { Section } from './section';

/** What is about to be paid, as it stands before the payment. */
export function SummaryGallery() {
  // Nothing follows a summary here, so what a screen answers is written to the console, where it
  // can be checked.
  const answer = (end?: string) => console.info(end);
  return (
    <>
      <Section title="A family there and back, with a dog and a bus">
        <PurchaseSummaryScreen sale={thereAndBack} answer={answer} />
      </Section>
      <Section title="Abroad by night, both ways on one ticket">
        <PurchaseSummaryScreen sale={byNight} answer={answer} />
      </Section>
      <Section title="Held no longer">
        <PurchaseSummaryScreen sale={lapsed} answer={answer} />
      </Section>
      <Section title="With something for the climate">
        <PricePanel sale={thereAndBack} co2={money({ gross: 500, vat: 93, vatRate: 23 })} />
      </Section>
    </>
  );
}
