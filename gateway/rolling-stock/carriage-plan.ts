/** What travellers can book in a carriage, and where it is drawn. */
export interface CarriagePlace {
  number: number;
  /** 1 is a seat, 2 a couchette, 3 a bed. */
  kind: 1 | 2 | 3;
  travelClass: 1 | 2;
  /** The code of its type, such as 52 for a quiet zone. */
  type: number;
  /** Its upper left corner. A place is 40 wide and high. */
  x: number;
  y: number;
  /** Whoever sits there looks to the right, to the left or up (R, L, U); who lies there does neither (N). */
  facing: 'R' | 'L' | 'U' | 'N';
}

export interface CarriagePlan {
  length: number;
  places: readonly CarriagePlace[];
  /** Walls, tables, toilets and whatever else is drawn below the places, as SVG. */
  scenery: string;
}

/** As high as every carriage is drawn. */
export const carriageHeight = 208;
