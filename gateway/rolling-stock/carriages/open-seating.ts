import type { CarriagePlace } from '../carriage-plan.ts';
import { room, type Section } from './section.ts';
import { sign, symbol } from './symbols.ts';
import { type Zone, zones } from './zones.ts';

const [inOpenCarriage, atTable] = [2, 50];

/** First class has more room, and one seat less beside each other. */
const layouts = {
  1: {
    rows: [14, 64, 152],
    pitch: 56,
    backToBack: 64,
    acrossTable: 76,
    tables: [
      { y: 18, height: 82 },
      { y: 156, height: 32 },
    ],
    aisle: { y: 115, height: 26 },
    partition: 'M4 12v92M4 146v52',
  },
  2: {
    rows: [11, 52, 116, 157],
    pitch: 48,
    backToBack: 54,
    acrossTable: 70,
    tables: [
      { y: 16, height: 72 },
      { y: 120, height: 72 },
    ],
    aisle: { y: 94, height: 20 },
    partition: 'M4 12v78M4 118v78',
  },
};

interface Seating {
  /** The number of the first seat. The others follow, column by column. */
  first: number;
  /** Where each column looks, to the left or to the right. Those that face each other have a table. */
  columns: string;
  travelClass: 1 | 2;
  zone?: Zone;
}

/** Seats on both sides of an aisle. */
export function openSeating({ first, columns, travelClass, zone }: Seating): Section {
  const { rows, aisle, tables, pitch, backToBack, acrossTable } = layouts[travelClass];
  const places: CarriagePlace[] = [];
  const scenery: string[] = [];
  let x = 2;
  for (const [index, facing] of [...columns].entries()) {
    const [before, after] = [columns[index - 1], columns[index + 1]];
    const hasTable = facing === 'R' ? after === 'L' : before === 'R';
    if (before === facing) x += pitch;
    else if (before === 'L') x += backToBack;
    else if (before === 'R') {
      x += acrossTable;
      const width = acrossTable - 48;
      for (const { y, height } of tables) {
        scenery.push(
          `<rect class="table" x="${x - width - 4}" y="${y}" width="${width}" height="${height}" rx="5"/>`,
        );
      }
    }
    scenery.push(`<path class="window" d="M${x + 4} 6h32M${x + 4} 202h32"/>`);
    for (const y of rows) {
      places.push({
        number: first + places.length,
        kind: 1,
        travelClass,
        type: zone ? zones[zone].inOpenCarriage : hasTable ? atTable : inOpenCarriage,
        x,
        y,
        facing: facing === 'R' ? 'R' : 'L',
      });
    }
  }
  const length = x + 42;
  const signs =
    zone && [0.25, 0.75].map((part) => sign(zone, Math.round(length * part), aisle.y + aisle.height / 2));
  return {
    length,
    places,
    scenery: `${zone ? `<path class="${zone}" d="M-2 9h${length + 4}v190H-2z"/>` : ''}
      <rect class="aisle" x="2" y="${aisle.y}" width="${length - 4}" height="${aisle.height}" rx="4"/>
      ${scenery.join('\n')}
      ${signs?.join('\n') ?? ''}`,
  };
}

/** Leads from the corridor beside compartments to the aisle between seats, past a rack. */
export function lobby(travelClass: 1 | 2): Section {
  const { y } = layouts[travelClass].aisle;
  return room(
    60,
    `<rect class="aisle" x="-12" y="168" width="68" height="24" rx="6"/>
    <rect class="aisle" x="30" y="${y}" width="26" height="${192 - y}" rx="4"/>
    ${symbol('rack', 5, 11)}`,
  );
}

/** Glass, with the aisle leading through it. */
export function partition(travelClass: 1 | 2): Section {
  return room(8, `<path class="glass" d="${layouts[travelClass].partition}"/>`);
}
