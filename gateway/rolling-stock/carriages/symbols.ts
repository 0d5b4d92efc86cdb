/** What carriages hold, with its size. The signs of 24 by 24 are from Lucide: see `assets/icon/LICENSE.txt`. */
const symbols = {
  toilet: {
    size: [52, 80],
    shapes:
      '<rect class="room" x="1" y="1" width="50" height="78" rx="5"/><path class="white" d="M17 6h18v9H17zM16 26a10 11 0 0 1 20 0c0 8-4 13-10 13s-10-5-10-13M19 15h14v5H19z"/><rect class="white" x="8" y="58" width="24" height="16" rx="4"/><circle class="sign" cx="20" cy="66" r="3"/>',
  },
  wideToilet: {
    size: [104, 96],
    shapes:
      '<rect class="room" x="1" y="1" width="102" height="94" rx="6"/><path class="white" d="M10 6h18v9H10zM9 26a10 11 0 0 1 20 0c0 8-4 13-10 13S9 34 9 26M12 15h14v5H12z"/><rect class="white" x="64" y="6" width="32" height="18" rx="4"/><circle class="sign" cx="80" cy="15" r="3"/><circle cx="62" cy="61" r="24" fill="none" stroke="#8d96b8" stroke-width="1.5" stroke-dasharray="4 4"/>',
  },
  rack: {
    size: [52, 80],
    shapes:
      '<rect class="room" x="1" y="1" width="50" height="78" rx="5"/><rect x="7" y="8" width="38" height="18" rx="4" fill="#9fb4d8"/><rect x="7" y="31" width="27" height="18" rx="4" fill="#f0b28e"/><rect x="7" y="54" width="38" height="18" rx="4" fill="#8d96b8"/><path class="sign" d="M20 8v18M32 8v18M16 31v18M26 31v18M20 54v18M32 54v18" opacity=".35"/>',
  },
  guest: {
    size: [28, 30],
    shapes: '<rect class="white" x="3" y="2" width="24" height="26" rx="7"/><path class="wall" d="M3 7v16"/>',
  },
  bar: {
    size: [52, 144],
    shapes:
      '<path class="table" d="M27 1h19a5 5 0 0 1 5 5v132a5 5 0 0 1-5 5H27z"/><circle class="white" cx="11" cy="22" r="9"/><circle class="white" cx="11" cy="54" r="9"/><circle class="white" cx="11" cy="86" r="9"/><circle class="white" cx="11" cy="118" r="9"/>',
  },
  kitchen: {
    size: [284, 144],
    shapes:
      '<rect class="room" x="1" y="1" width="282" height="142" rx="5"/><rect class="table" x="7" y="7" width="270" height="36" rx="5"/><rect class="white" x="14" y="11" width="58" height="28" rx="4"/><circle class="sign" cx="28" cy="25" r="8"/><circle class="sign" cx="56" cy="25" r="8"/><rect class="white" x="86" y="11" width="46" height="28" rx="5"/><circle class="sign" cx="109" cy="27" r="4"/><path class="sign" d="M109 12v7"/><rect class="white" x="150" y="14" width="34" height="22" rx="3"/><path class="sign" d="M158 25h18"/><rect class="white" x="202" y="11" width="30" height="28" rx="4"/><rect class="white" x="236" y="11" width="34" height="28" rx="4"/><path class="sign" d="M208 16v6M242 16v6"/><rect class="table" x="7" y="103" width="270" height="34" rx="5"/><circle class="white" cx="30" cy="120" r="11"/><circle class="white" cx="58" cy="120" r="11"/><circle class="white" cx="86" cy="120" r="11"/><circle class="sign" cx="30" cy="120" r="5"/><circle class="sign" cx="58" cy="120" r="5"/><circle class="sign" cx="86" cy="120" r="5"/><rect class="white" x="216" y="107" width="54" height="26" rx="4"/><path class="sign" d="M226 113v14M236 113v14M246 113v14M256 113v14"/>',
  },
  attendant: {
    size: [76, 138],
    shapes:
      '<rect class="table" x="1" y="1" width="74" height="26" rx="5"/><circle class="white" cx="15" cy="14" r="6"/><circle class="white" cx="32" cy="14" r="6"/><path class="sign" d="M50 9h16M50 14h16M50 19h10"/><rect class="white" x="1" y="44" width="36" height="92" rx="6"/><rect class="white" x="7" y="50" width="24" height="16" rx="4"/><path class="sign" d="M1 78h36"/>',
  },
  ladder: {
    size: [16, 88],
    shapes: '<path class="sign" d="M2 2v84M14 2v84M2 14h12M2 29h12M2 44h12M2 59h12M2 74h12"/>',
  },
  basin: {
    size: [30, 24],
    shapes:
      '<rect class="white" x="1" y="1" width="28" height="22" rx="5"/><circle class="sign" cx="15" cy="13" r="4"/><path class="sign" d="M15 3v4"/>',
  },
  bathroom: {
    size: [54, 138],
    shapes:
      '<rect class="room" x="1" y="1" width="52" height="136" rx="5"/><rect class="white" x="7" y="7" width="40" height="40" rx="6"/><path class="sign" d="M20 19a7 7 0 0 1 14 0ZM21 26v2M27 26v5M33 26v2M24 35v2M30 35v2"/><path class="white" d="M18 58h18v8H18zM17 76a10 10 0 0 1 20 0c0 8-4 12-10 12s-10-4-10-12M20 66h14v5H20z"/><rect class="white" x="13" y="108" width="28" height="22" rx="5"/><circle class="sign" cx="27" cy="119" r="4"/>',
  },
  bicycle: {
    size: [24, 24],
    shapes:
      '<g class="sign"><circle cx="16" cy="5" r="1"/><circle cx="18.5" cy="17.5" r="3.5"/><circle cx="5.5" cy="17.5" r="3.5"/><path d="M12 17.5v-2.67a2 2 0 0 0-.58-1.41l-2-2a.5.5 0 0 1 .05-.75l3.11-2.33a.5.5 0 0 1 .71.12l1.11 1.67a2 2 0 0 0 1.66.89H17"/></g>',
  },
  family: {
    size: [24, 24],
    shapes:
      '<g class="sign"><circle cx="8" cy="7" r="4"/><circle cx="18" cy="13" r="2"/><path d="M2 21v-2a4 4 0 0 1 4-4h4a4 4 0 0 1 3 1.4M15 21v-.5a3 3 0 0 1 6 0v.5"/></g>',
  },
  wheelchair: {
    size: [24, 24],
    shapes:
      '<g class="sign"><circle cx="16" cy="4" r="1"/><path d="M13.76 17.5a5 5 0 0 0-6.88-6M18 19v-5.78a1 1 0 0 0-1.19-.98L13 13M4.24 14.5a5 5 0 0 0 6.88 6M5 8l2.52-2.52a1 1 0 0 1 1.09-.21l4.8 2a.5.5 0 0 1 .21.75L11.14 11.5"/></g>',
  },
  quiet: {
    size: [24, 24],
    shapes:
      '<path class="sign" d="M11 4.7a.7.7 0 0 0-1.2-.49L6.41 7.58A1.4 1.4 0 0 1 5.41 8H3a1 1 0 0 0-1 1v6a1 1 0 0 0 1 1h2.41a1.4 1.4 0 0 1 .99.41l3.38 3.38A.7.7 0 0 0 11 19.29zM16.5 14.5l5-5M16.5 9.5l5 5"/>',
  },
  food: {
    size: [24, 24],
    shapes:
      '<path class="sign" d="M3 2v7c0 1.1.9 2 2 2h4a2 2 0 0 0 2-2V2M7 2v20M21 15V2a5 5 0 0 0-5 5v6c0 1.1.9 2 2 2zm0 0v7"/>',
  },
} satisfies Record<string, { size: readonly [number, number]; shapes: string }>;

/**
 * The table is checked with `satisfies` rather than annotated as a record of strings, so its keys
 * stay literal and this type is the exact list of names. A misspelt name then fails to compile,
 * instead of leaving a reference in the drawing that points to nothing.
 */
type SymbolName = keyof typeof symbols;

/** A symbol with its upper left corner where it is wanted. */
export function symbol(name: SymbolName, x: number, y: number): string {
  // The size comes from the table and not from the caller, so a symbol is always drawn at the
  // scale of its own shapes, and line widths match from one symbol to the next. Whoever places one
  // has to leave room for it: a rack at 2, 117 takes up x 2 to 54 and y 117 to 197 of its section.
  const [width, height] = symbols[name].size;
  // This only refers to the shapes, which `symbolsIn` adds to the document later. It finds the
  // names by searching for exactly this `href`, with the hash and the double quotes, so the two
  // have to change together. The position counts from the section's own left edge; the groups
  // around the sections move it to its place in the carriage.
  return `<use href="#${name}" x="${x}" y="${y}" width="${width}" height="${height}"/>`;
}

/** A sign around the point where it is wanted. */
export function sign(
  name: 'bicycle' | 'family' | 'food' | 'quiet' | 'wheelchair',
  x: number,
  y: number,
  size = 20,
) {
  // Half the size is taken off both coordinates to turn the centre into the upper left corner. The
  // sign of a second-class zone is centred on y 104, the middle of an aisle from 94 to 114, so at
  // the usual size of 20 it starts at 94 and just fills the aisle. The five names allowed are the
  // symbols of 24 by 24, which shrink evenly into a square; an oblong one would keep its
  // proportions and leave part of the square empty.
  return `<use href="#${name}" x="${x - size / 2}" y="${y - size / 2}" width="${size}" height="${size}"/>`;
}

/** Those that a drawing uses. */
export function symbolsIn(drawing: string): string {
  // Each symbol is defined once, in the order of the table, however often the drawing refers to
  // it: `open` shows three racks and two quiet signs, but gets one definition each of toilet, rack
  // and quiet. The closing quote in the search makes it match whole names, so a name that begins
  // like another is not mistaken for it. Only the drawing is searched and not the shapes
  // themselves, so a symbol built from another symbol would not bring that one along. A drawing
  // without symbols gives an empty string.
  return Object.entries(symbols)
    .filter(([name]) => drawing.includes(`href="#${name}"`))
    .map(
      ([name, { size, shapes }]) => `<symbol id="${name}" viewBox="0 0 ${size.join(' ')}">${shapes}</symbol>`,
    )
    .join('\n');
}
