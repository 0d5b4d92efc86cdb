import { now } from '#core/time/warsaw-time';
import { JourneyHeaders } from '#journey/journey-headers';
import { PriceTotal } from '#journey/pricing/price-total';
import { money } from '#records/money';
import { withDeparture } from '#travel/change-travel';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPurchase, withReturn } from '#travel/purchase';

const ticket = money({ gross: 16_900, vat: 1_252, vatRate: 8 });
const longName = { ...poznan, name: 'Stronie Śląskie przez Kłodzko Miasto i Lądek-Zdrój' };
const travel = withDeparture(exampleTravel(gdansk, longName), now());
const there = { kind: 'oneWay', outbound: travel } as const;
const { journey } = withReturn({ ...newPurchase(now()), journey: there }, true);
const toAnywhere = { ...travel, route: { ...travel.route, toStation: undefined } };

export function PricesGallery() {
  return (
    <>
      <h2>To pay</h2>
      <PriceTotal prices={[ticket]} fullPrices={[ticket]} />
      <h2>With a discount, for many</h2>
      <PriceTotal prices={Array(6).fill(ticket)} fullPrices={[money({ gross: 203_400 })]} />
      <h2>Abroad</h2>
      <PriceTotal
        prices={[ticket]}
        fullPrices={[money({ gross: 21_900 })]}
        euroPrices={[money({ gross: 3_990, currency: '€' })]}
      />
      <h2>There and back</h2>
      <JourneyHeaders journey={journey} />
      <h2>To any station</h2>
      <JourneyHeaders journey={{ kind: 'oneWay', outbound: toAnywhere }} />
    </>
  );
}
