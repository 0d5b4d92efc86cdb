import * as v from 'valibot';
import { request } from '#core/gateway/request';
import { untilAnswered } from '#core/queries';
import type { AppLanguage } from '#core/texts/language';
import { isSameDay } from '#core/time/calendar-day';
import { fromMillisecondsSinceEpoch, type VxcDateTime } from '#core/time/warsaw-time';
import type { Station } from '#records/stations/station';

/** What it is like, in the language that was asked for. */
const sky = v.pipe(
  v.array(v.unknown()),
  v.transform(([first]) => first),
  v.object({ description: v.string() }),
  v.transform(({ description }) => description),
);

const secondsSinceEpoch = v.pipe(
  v.number(),
  v.transform((seconds) => fromMillisecondsSinceEpoch(1_000 * seconds)),
);

export const forecast = v.object({
  current: v.object({ dt: secondsSinceEpoch, temp: v.number(), weather: sky }),
  daily: v.optional(
    v.array(v.object({ dt: secondsSinceEpoch, temp: v.object({ day: v.number() }), weather: sky })),
    [],
  ),
});

type Forecast = v.InferOutput<typeof forecast>;

export interface Weather {
  /** In degrees Celsius. */
  readonly temperature: number;
  readonly sky: string;
}

const halfAnHour = 1_800_000;

/** The question for the weather at a place, now and on the days to come, as `useQuery` takes it. */
export function forecastQuestion(
  { latitude, longitude }: Pick<Station, 'latitude' | 'longitude'>,
  language: AppLanguage,
) {
  const query = {
    lat: String(latitude),
    lon: String(longitude),
    exclude: 'minutely,hourly,alerts',
    units: 'metric',
    lang: language,
  };
  return {
    ...untilAnswered,
    queryKey: ['weather', latitude, longitude, language],
    queryFn: ({ signal }: { signal: AbortSignal }) =>
      request({ service: 'weather', path: '', query, signal }, forecast),
    staleTime: halfAnHour,
  };
}

/** How many days ahead the weather is foretold. */
const reach = 7;

/** Whether it is worth asking for the weather on the day of a time: not for one that is over, or too far ahead. */
export function isForetold(time: VxcDateTime, at: VxcDateTime): boolean {
  const { days } = at.toPlainDate().until(time.toPlainDate());
  return days >= 0 && days <= reach;
}

/** The weather on the day of a time: as it is now, where that is today. Of days gone by and those far ahead nothing is known. */
export function weatherOn(time: VxcDateTime, { current, daily }: Forecast): Weather | undefined {
  if (isSameDay(time, current.dt)) return { temperature: current.temp, sky: current.weather };
  const day = daily.findLast(({ dt }) => isSameDay(time, dt));
  return day && { temperature: day.temp.day, sky: day.weather };
}
