import { queryClient } from '#core/queries';
import { now } from '#core/time/warsaw-time';
import { ChildOptionsScreen } from '#journey/children/child-options-screen';
import { InternationalTicketNotices } from '#journey/children/international-ticket-notices';
import type { InternationalSaleDiscount } from '#records/offers/sale-discount';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { internationalSaleDiscounts } from '#store/tables/reference-tables';
import { withRoute } from '#travel/change-route';
import { berlin, exampleDefaults, exampleTravel, gdansk } from '#travel/example-travel';
import { type InternationalPassenger, newInternationalPassenger } from '#travel/party/passenger';
import type { InternationalTravel } from '#travel/travel';
import { Section } from './section';

const discount: InternationalSaleDiscount = {
  ...(exampleDefaults.internationalDiscounts.child as InternationalSaleDiscount),
  evaPrefix: 80,
  offer: -1,
  childAgeSharedSeat: 5,
  childAgeCarerFrom: 0,
  childAgeCarerTo: 14,
};
queryClient.setQueryData([internationalSaleDiscounts.name], [discount]);

const domestic = exampleTravel(gdansk, berlin);
const travel = withRoute(domestic, domestic.route, exampleDefaults) as InternationalTravel;
const party = { ...travel, passengers: [...travel.passengers, ...travel.passengers] };

const childOf = (years: number, answers: Partial<InternationalPassenger> = {}): InternationalPassenger => ({
  ...newInternationalPassenger('child', discount),
  birthDate: travel.departure.toPlainDate().subtract({ years, days: 40 }),
  ...answers,
});

const onOtherTicket = {
  childCarer: 'withCarer',
  carer: 'other',
  carerTicketType: 'normal',
  carerTicketSeries: 'AB',
} as const;

const traveler: TicketTraveler = {
  discountCode: 71,
  railwayCompanyCode: 0,
  birthDate: now().subtract({ years: 4 }),
  sharedPlace: 'separate',
};

export function ChildrenGallery() {
  return (
    <>
      <Section title="Not asked yet">
        <Screen passenger={{ ...childOf(0), birthDate: undefined }} />
      </Section>
      <Section title="Four years old, with its parents">
        <Screen passenger={childOf(4, { childCarer: 'withCarer', carer: 'isPassenger' })} />
      </Section>
      <Section title="Ten years old, with somebody else">
        <Screen passenger={childOf(10, onOtherTicket)} />
      </Section>
      <Section title="Nothing answered">
        <Screen passenger={childOf(4, { sharedPlace: 'none' })} />
      </Section>
      <Section title="Ten years old, the only one on the booking">
        <Screen passenger={childOf(10, { childCarer: 'withCarer' })} isAlone />
      </Section>
      <Section title="On the ticket">
        <InternationalTicketNotices ticket={{ travelers: [traveler] }} />
        <InternationalTicketNotices ticket={{ travelers: [{ ...traveler, sharedPlace: 'together' }] }} />
      </Section>
    </>
  );
}

function Screen({ passenger, isAlone = false }: { passenger: InternationalPassenger; isAlone?: boolean }) {
  return (
    <ChildOptionsScreen
      passenger={passenger}
      travel={isAlone ? travel : party}
      answer={(child) => console.info(child)}
    />
  );
}
