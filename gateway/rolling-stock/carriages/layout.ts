import { type CarriagePlan, carriageHeight } from '../carriage-plan.ts';
import { specialOf } from './special-places.ts';

/** The places of a carriage and where they are in its drawing, as the first of the operator's two services tells it. */
export function layoutOf({ length, places }: CarriagePlan) {
  return {
    items: {
      place: places.map((place, index) => {
        const special = specialOf(place);
        return {
          id: index + 1,
          type: place.kind,
          nb: String(place.number),
          direction: place.facing,
          x: place.x,
          y: place.y,
          zorder: 0,
          mounting: null,
          carriageNo: null,
          specialType: {
            id: special?.ref ?? 0,
            descriptionPl: special?.description.pl ?? '',
            descriptionEn: special?.description.en ?? '',
            carriageCode: '0',
            sectionCode: '0',
            specialOffer: '0',
            releaseTime: 0,
            iconCode: null,
          },
        };
      }),
      internal: [],
      sign: [],
    },
    gridSize: { x: length, y: carriageHeight },
  };
}
