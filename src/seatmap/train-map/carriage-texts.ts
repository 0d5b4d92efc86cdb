import { knownText, t } from '#core/texts/translations';
import type { MappedCarriage } from '#seatmap/data/seat-map-source';
import { carriageServices } from './carriage-services';

const { bistro, couchettes, beds } = carriageServices;

export function serviceName(code: number): string | undefined {
  return knownText(`grmFeatureLegend${code}`);
}

/** The classes of a carriage. One that has none is named by what it is for. */
export function carriageKind({ classes, services }: MappedCarriage): string {
  if (classes.includes(1)) return t(classes.includes(2) ? 'bothClasses' : 'firstClass');
  if (classes.includes(2)) return t('secondClass');
  const purpose = [bistro, couchettes, beds].find((code) => services.includes(code));
  return (purpose && serviceName(purpose)) ?? '';
}
