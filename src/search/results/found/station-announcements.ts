import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import type { AppLanguage } from '#core/texts/language';
import { formatApiDate } from '#core/time/warsaw-time';
import type { Travel } from '#travel/travel';

const text = v.nullish(v.string(), '');

/** What the operator has to say about a station, such as works and replacement buses. */
export const stationAnnouncements = v.pipe(
  v.object({
    komunikatyStacyjne: v.array(
      v.pipe(
        v.object({
          trescPL: text,
          trescEN: text,
          trescDE: text,
          trescUK: v.nullish(v.string()),
          trescUA: text,
        }),
        v.transform(({ trescPL, trescEN, trescDE, trescUK, trescUA }) => ({
          pl: trescPL,
          en: trescEN,
          de: trescDE,
          uk: trescUK ?? trescUA,
        })),
      ),
    ),
  }),
  v.transform(({ komunikatyStacyjne }) => komunikatyStacyjne),
);

type StationAnnouncement = Readonly<Record<AppLanguage, string>>;

/** The texts in the language, or else in Polish. What concerns both directions is told once. */
export function textsOf(
  announcements: readonly StationAnnouncement[],
  language: AppLanguage,
): readonly string[] {
  const texts = announcements.map((announcement) => announcement[language] || announcement.pl);
  return [...new Set(texts)].filter((text) => text !== '');
}

const stationAnnouncementsKey = 'stationAnnouncements';

/** The question for what is announced on the day of a travel for its stations, as `useQuery` takes it. */
export function announcementsQuestion({ route, departure }: Pick<Travel, 'route' | 'departure'>) {
  const stations = {
    stacjaOdKod: route.fromStation?.code.value ?? 0,
    stacjaDoKod: route.toStation?.code.value ?? 0,
  };
  return {
    queryKey: [stationAnnouncementsKey, stations, departure.toPlainDate().toString()],
    queryFn: ({ signal }: { signal: AbortSignal }) =>
      postSale(
        { metoda: 'pobierzKomunikatyStacyjne', wyjazdData: formatApiDate(departure), ...stations },
        stationAnnouncements,
        { signal },
      ),
  };
}
