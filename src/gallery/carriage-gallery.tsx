import { useState } from 'react';
import { Button } from '#design/button';
import { CarriageMap } from '#seatmap/carriage/carriage-map';
import { PlaceSample } from '#seatmap/carriage/place-sample';
import type { DrawnCarriage, DrawnPlace } from '#seatmap/data/seat-map-source';
import { Section } from './section';

const quietZone = { special: 7, placeType: 52, description: [{ language: 'en', text: 'Quiet zone' }] };
const ordinary = { special: 0, placeType: 0, description: [] };
const rows = [11, 52, 116, 157];

/** Some rows of an open carriage, the last ones in a quiet zone. */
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

/** Whatever a drawing might try. The browser tests see that nothing comes of it. */
const mischief = `
  <script>top.location = '/mischief/script'</script>
  <a href="/mischief/link" target="_top"><rect width="850" height="208" opacity="0"/></a></svg>
  <form action="/mischief/form" target="_top">
    <button autofocus style="position: fixed; inset: 0; opacity: 0">Send</button>
  </form>
  <img src="https://mischief.example/picture.png" alt="" onerror="top.location = '/mischief/handler'">
  <img src="/mischief/picture.png" alt="">
  <meta http-equiv="refresh" content="0; url=/mischief/refresh">`;

function drawn(taken: readonly number[]): DrawnCarriage {
  const placesByNow = places.map((place) => ({
    ...place,
    isFree: place.isFree && !taken.includes(place.number),
  }));
  return {
    drawing: `<svg width="850" height="208">
      <rect x="2" y="6" width="846" height="196" rx="10" fill="#f6f7fb" stroke="#5c6791" stroke-width="4"/>
      <rect x="612" y="9" width="192" height="190" fill="#d9eef9"/>${mischief}`,
    length: 850,
    height: 208,
    places: placesByNow,
  };
}

/** One that others fill meanwhile, one on its way, and what the places look like. */
export function CarriageGallery() {
  const [carriage, setCarriage] = useState(() => drawn([]));
  const [chosen, setChosen] = useState<readonly number[]>([63, 65]);
  const press = ({ number }: DrawnPlace) =>
    setChosen(chosen.includes(number) ? chosen.filter((seat) => seat !== number) : [...chosen, number]);
  const shared = { isInClass: ({ number }: DrawnPlace) => number > 14, chosen, onPress: press };
  return (
    <>
      <Section title="Seat map: a carriage">
        <CarriageMap number={5} carriage={carriage} label="Carriage 5" {...shared}>
          <PlaceSample look="free" />
          <PlaceSample look="taken" />
          <PlaceSample look="chosen" />
        </CarriageMap>
        <Button variant="secondary" onPress={() => setCarriage(drawn(chosen))}>
          Others take what is chosen
        </Button>
      </Section>
      <Section title="One on its way">
        <CarriageMap number={6} carriage={undefined} label="Carriage 6" {...shared} />
      </Section>
    </>
  );
}
