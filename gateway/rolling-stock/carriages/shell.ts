import { room, type Section, sideBySide } from './section.ts';

/** Leads on to the next carriage. */
const gangway = room(
  24,
  `<path class="room" d="M2 84h14v40H2z"/>
  <path class="shell" d="M24 6a10 10 0 0 0-10 10v176a10 10 0 0 0 10 10"/>`,
);

const driversCab = room(
  150,
  `<path class="shell" d="M150 6C70 6 8 50 8 104s62 98 142 98"/>
  <path class="windscreen" d="M60 52C38 66 28 84 28 104s10 38 32 52"/>
  <rect class="room" x="92" y="88" width="32" height="32" rx="8"/>
  <path class="table" d="M66 68h10v72H66z"/>`,
);

/** Where one gets on, from both sides. */
const entrance = room(
  42,
  `<path class="door" d="M4 6h34M4 202h34"/>
  <path class="leaf" d="M4 6h34M4 202h34M21 3v6M21 199v6"/>
  <path class="sign" d="M16 18l5-5 5 5M16 190l5 5 5-5"/>`,
);

/** A whole carriage around what is in it. */
export function carriage(inside: readonly Section[], { cabOn }: { cabOn?: 'left' | 'right' } = {}): Section {
  return sideBySide(
    cabOn === 'left' ? driversCab : gangway,
    withWalls(sideBySide(entrance, ...inside, entrance)),
    mirrored(cabOn === 'right' ? driversCab : gangway),
  );
}

function withWalls({ length, places, scenery }: Section): Section {
  return {
    length,
    places,
    scenery: `<path class="floor" d="M-1 6h${length + 2}v196H-1z"/>
      <path class="shell" d="M0 6h${length}M0 202h${length}"/>
      ${scenery}`,
  };
}

function mirrored({ length, scenery }: Section): Section {
  return room(length, `<g transform="translate(${length}) scale(-1 1)">${scenery}</g>`);
}
