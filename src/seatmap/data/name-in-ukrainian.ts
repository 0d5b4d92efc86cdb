import { placesTypes } from '#store/tables/reference-tables';
import { knownRows } from '#store/use-rows';
import type { DrawnCarriage } from './seat-map-source';

/** The services say nothing in Ukrainian. There the name of its type tells what is special about a place. */
export async function nameInUkrainian(carriage: DrawnCarriage): Promise<DrawnCarriage> {
  const types = await knownRows(placesTypes);
  const places = carriage.places.map((place) => {
    const type = types.find(({ code }) => place.placeType > 0 && code === place.placeType);
    const names = type?.name.filter(({ language }) => language === 'uk') ?? [];
    return { ...place, description: [...place.description, ...names] };
  });
  return { ...carriage, places };
}
