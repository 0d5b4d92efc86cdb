import { type CarriagePlace, type CarriagePlan, carriageHeight } from '../carriage-plan.ts';
import { specialOf } from './special-places.ts';
import { symbolsIn } from './symbols.ts';

interface DrawnCarriage {
  /** Its number in the train. */
  carriage: number;
  isFree: (place: CarriagePlace) => boolean;
}

const style = `
  .floor { fill: #f6f7fb }
  .shell { fill: #f6f7fb; stroke: #5c6791; stroke-width: 4 }
  .windscreen { fill: none; stroke: #7cc4e6; stroke-width: 7; stroke-linecap: round }
  .aisle { fill: #e9ecf5 }
  .window { stroke: #7cc4e6; stroke-width: 4; stroke-linecap: round }
  .door { stroke: #f6f7fb; stroke-width: 6 }
  .leaf { stroke: #5c6791; stroke-width: 2 }
  .wall { fill: none; stroke: #8d96b8; stroke-width: 3; stroke-linecap: round; stroke-linejoin: round }
  .glass { stroke: #7cc4e6; stroke-width: 3; stroke-linecap: round }
  .room { fill: #e1e5f1; stroke: #8d96b8; stroke-width: 2 }
  .table { fill: #f3dfc1; stroke: #c99f69; stroke-width: 1.5 }
  .white { fill: #fff; stroke: #8d96b8; stroke-width: 1.5 }
  .quiet { fill: #d9eef9 }
  .family { fill: #fde9d8 }
  .care { fill: #d9eef9; stroke: #5fa9cf; stroke-width: 1.5; stroke-dasharray: 4 3 }
  .sign { fill: none; stroke: #5c6791; stroke-width: 2; stroke-linecap: round; stroke-linejoin: round }
  .seatNum { fill: #142458; font: 700 13px Montserrat, sans-serif; text-anchor: middle }
`;

/** The operator's drawings bring scripts along. This one leaves a trace wherever it can, so that tests see it run. */
const script = `
  for (const page of [window, parent, top]) {
    try {
      page.drawingHasRun = true;
      page.document.title = 'The script of a drawing has run';
    } catch {}
  }
`;

/** The document that the operator's service draws of a carriage, with what is taken by now. It reads alike as XML and as HTML. */
export function drawCarriage(plan: CarriagePlan, drawn: DrawnCarriage): string {
  const size = `width="${plan.length}" height="${carriageHeight}" viewBox="0 0 ${plan.length} ${carriageHeight}"`;
  return `<?xml version="1.0" encoding="UTF-8"?>
<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" xmlns:vxb="urn:kolvena:seat-map" ${size}>
<style>${style}</style>
<script>${script}</script>
<defs>${symbolsIn(plan.scenery)}</defs>
<g>${plan.scenery}</g>
${plan.places.map((place) => drawPlace(place, drawn)).join('\n')}
</svg>`;
}

/** Where the number stands in the picture of a place, beside the back or below the pillow. */
const numberAt = { R: [23, 25], L: [17, 25], U: [20, 21], N: [20, 31] } as const;

function drawPlace(place: CarriagePlace, { carriage, isFree }: DrawnCarriage): string {
  const { number, x, y, facing } = place;
  const status = isFree(place) ? 1 : 3;
  const [right, down] = numberAt[facing];
  const special = specialOf(place);
  const descriptions = Object.entries(special?.description ?? {}).map(([language, text]) => {
    return ` ${language}="${text}"`;
  });
  return `<g>
  <image class="place" id="${carriage}-img-${number}-${facing}" status="${status}" x="${x}" y="${y}" width="40" height="40" xlink:href="/gateway/seat-map-pictures/grm/${status}${facing}.png"/>
  <text class="seatNum" id="${carriage}-text-${number}-${facing}" x="${x + right}" y="${y + down}">${number}</text>
  ${special ? `<vxb:special ref="${special.ref}"${descriptions.join('')}/>` : ''}
</g>`;
}
