import { useEffect } from 'react';
import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { useNavigation } from '#core/navigation/screens';
import { useQueries } from '#core/queries';
import type { AppLanguage } from '#core/texts/language';
import { currentLanguage } from '#core/texts/translations';
import { formatApiDate } from '#core/time/warsaw-time';
import { showNotice } from '#design/feedback/notices';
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

/** Shows what the operator announces for the stations of the travels, until these change. */
export function useStationAnnouncements(travels: readonly Travel[]): void {
  const answers = useQueries(travels.map(announcementsQuestion));
  const texts = textsOf(
    answers.flatMap(({ data }) => data ?? []),
    currentLanguage(),
  );
  const key = JSON.stringify(texts);
  useEffect(() => tell(key), [key]);
}

function announcementsQuestion({ route, departure }: Travel) {
  const stations = {
    stacjaOdKod: route.fromStation?.code.value ?? 0,
    stacjaDoKod: route.toStation?.code.value ?? 0,
  };
  return {
    queryKey: ['stationAnnouncements', stations, departure.toPlainDate().toString()],
    queryFn: () =>
      postSale(
        { metoda: 'pobierzKomunikatyStacyjne', wyjazdData: formatApiDate(departure), ...stations },
        stationAnnouncements,
      ),
  };
}

const nothing = { key: '[]', takeAway: () => {} };

/** What was told last. It stays in view on the results, which it concerns as well, and isn't told again after them. */
let told = nothing;

function tell(key: string): void {
  if (key === told.key) return;
  told.takeAway();
  told = key === nothing.key ? nothing : { key, takeAway: showTexts(JSON.parse(key)) };
}

function showTexts(text: readonly string[]): () => void {
  const close = showNotice({ level: 'information', text, duration: 120_000, givesWay: true });
  const stop = useNavigation.subscribe(({ place }) => {
    if (place !== '/buy') tell(nothing.key);
  });
  return () => {
    stop();
    close();
  };
}
