import { useState } from 'react';
import { CarriageMap } from '#seatmap/carriage/carriage-map';
import { PlaceSample } from '#seatmap/carriage/place-sample';
import type { DrawnCarriage, DrawnPlace } from '#seatmap/data/seat-map-source';
import { Section } from './section';

const quietZone = { special: 7, placeType: 52, description: [{ language: 'de', text: 'Ruhebereich' }] };
const ordinary = { special: 0, placeType: 0, description: [] };
const rows = [11, 52, 116, 157];

/** Some rows of open carriage, the last ones in a quiet zone. */
const places = Array.from({ length: 64 }, (_, index): DrawnPlace => {
  const column = Math.floor(index / 4);
  return {
    number: 11 + index,
    x: 40 + column * 48,
    y: rows[index % 4] ?? 0,
    width: 40,
    height: 40,
    isFree: (index * 7) % 5 > 1,
    facing: column < 8 ? 'right' : 'left',
    ...(column < 12 ? ordinary : quietZone),
  };
});

const carriage: DrawnCarriage = {
  drawing: `<svg width="850" height="208">
    <rect x="2" y="6" width="846" height="196" rx="10" fill="#f6f7fb" stroke="#5c6791" stroke-width="4"/>
    <rect x="612" y="9" width="192" height="190" fill="#d9eef9"/>
  </svg>`,
  length: 850,
  height: 208,
  places,
};

/** One that fills, one on its way, and what the places look like. */
export function CarriageGallery() {
  const [chosen, setChosen] = useState<readonly number[]>([63, 64]);
  const press = ({ number }: DrawnPlace) =>
    setChosen(chosen.includes(number) ? chosen.filter((seat) => seat !== number) : [...chosen, number]);
  const shared = { isInClass: ({ number }: DrawnPlace) => number > 14, chosen, onPress: press };
  return (
    <>
      <Section title="Seat map: a carriage">
        <CarriageMap number={5} carriage={carriage} label="Wagen 5" {...shared}>
          <PlaceSample look="free" /> <PlaceSample look="taken" /> <PlaceSample look="chosen" />
        </CarriageMap>
      </Section>
      <Section title="One on its way">
        <CarriageMap number={6} carriage={undefined} label="Wagen 6" {...shared} />
      </Section>
    </>
  );
}
