import type { Language } from '../language.ts';
import { priceTexts } from './price-texts.ts';

/** What a kilometre costs the climate, in grams of CO₂ for each traveller. */
export const footprint = { train: 28, car: 102, airplane: 244 };

/** How texts write the address of the eco programme. */
const ecoProgramme = 'kolvena.example/eco';

export function footprintText(kilometres: number, language: Language): string {
  const kilograms = (grams: number) => {
    return ((grams * kilometres) / 1000).toLocaleString(language, { maximumFractionDigits: 1 });
  };
  const { footprint: text, moreAbout } = priceTexts[language];
  return `${text(kilograms(footprint.train), kilograms(footprint.car))} ${moreAbout(ecoProgramme)}`;
}
