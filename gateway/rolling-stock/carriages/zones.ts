/** Where silence is kept, and where families are at home: the type of the seats there. */
export const zones = {
  quiet: { inOpenCarriage: 52, inCompartment: 52 },
  family: { inOpenCarriage: 51, inCompartment: 4 },
};

export type Zone = keyof typeof zones;
