import { useState } from 'react';
import * as v from 'valibot';
import { warsawTime } from '#core/time/warsaw-time';
import { FoundTrainCard } from '#search/ticket-hunters/found-train-card';
import { foundTrains } from '#search/ticket-hunters/found-trains';
import { TicketFilters } from '#search/ticket-hunters/ticket-filters';
import { TicketOrderChoice } from '#search/ticket-hunters/ticket-order-choice';
import type { TicketOrder } from '#search/ticket-hunters/ticket-orders';
import { newTicketSearch } from '#search/ticket-hunters/ticket-search';
import { Section } from './section';

const day = warsawTime(2027, 1, 15);

function trainOf(names: readonly [from: string, to: string], prices: readonly number[], hours = [11, 14]) {
  const [departure, arrival] = hours.map((hour) => warsawTime(2027, 1, 15, hour, 12).toString().slice(0, 25));
  const elements = prices.map((price, place) => ({
    vehicleNumber: '3412',
    trainCategory: 'VXC',
    trainClass: `CLASS_${2 - place}`,
    price,
    departureDate: departure,
    departureStationName: names[0],
    arrivalDate: arrival,
    arrivalStationName: names[1],
  }));
  const [train] = v.parse(foundTrains, { elements }).trains;
  if (!train) throw new Error('Not a train');
  return train;
}

const krakow = trainOf(['Warszawa Centralna', 'Kraków Główny'], [53_20, 79_80]);
const second = trainOf(['Warszawa Centralna', 'Zamość'], [44_10]);
const long = trainOf(['Skarżysko-Kamienna', 'Kamieniec Ząbkowicki'], [167_00, 250_00], [21, 31]);
const nextDay = trainOf(['Warszawa Centralna', 'Kraków Główny'], [62_00, 93_00], [26, 30]);

export function CheapTicketsGallery() {
  const [search, setSearch] = useState(() => newTicketSearch(day));
  const [order, setOrder] = useState<TicketOrder>('popular');
  const common = { day, news: 'to', isBusy: false, onChoose: () => undefined } as const;
  return (
    <>
      <Section title="A train in both classes, and in one">
        <FoundTrainCard {...common} train={krakow} />
        <FoundTrainCard {...common} train={second} />
      </Section>
      <Section title="From anywhere, through the night">
        <FoundTrainCard {...common} train={long} news="from" />
      </Section>
      <Section title="After midnight, and looked for">
        <FoundTrainCard {...common} train={nextDay} />
        <FoundTrainCard {...common} train={krakow} isBusy />
      </Section>
      <Section title="Order">
        <TicketOrderChoice order={order} onChange={setOrder} />
      </Section>
      <Section title="Filters">
        <TicketFilters filter={search} onChange={setSearch} />
      </Section>
    </>
  );
}
