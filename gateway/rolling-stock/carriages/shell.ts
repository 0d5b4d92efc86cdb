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
  <path class="table" d="M66 68h10v72H66z"/>
  <path class="wall" d="M147 10v188"/>`,
);

/** Where one gets on, from both sides. */
const entrance = room(
  38,
  `<path class="door" d="M2 6h34M2 202h34"/>
  <path class="leaf" d="M2 6h34M2 202h34M19 3v6M19 199v6"/>
  <path class="sign" d="M14 18l5-5 5 5M14 190l5 5 5-5"/>`,
);

/** A whole carriage around what is in it. */
export function carriage(inside: readonly Section[], { cabOn }: { cabOn?: 'left' | 'right' } = {}): Section {
  return sideBySide(
    cabOn === 'left' ? driversCab : gangway,
    withWalls(sideBySide(entrance, ...inside, entrance)),
    mirrored(cabOn === 'right' ? driversCab : gangway),
  );
}

/** They reach into the ends, so that no gap shows at any size. */
function withWalls(inside: Section): Section {
  const length = inside.length + 2;
  return {
    ...inside,
    scenery: `<path class="floor" d="M-1 6h${length}v196H-1z"/>
      <path class="shell" d="M-1 6h${length}M-1 202h${length}"/>
      ${inside.scenery}`,
  };
}

function mirrored({ length, scenery }: Section): Section {
  return room(length, `<g transform="translate(${length}) scale(-1 1)">${scenery}</g>`);
}
