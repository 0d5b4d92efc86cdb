import { Hono } from 'hono';
import type { Temporal } from 'temporal-polyfill';
import * as v from 'valibot';
import { chance } from '../availability/occupancy.ts';
import type { Language } from '../language.ts';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { warsawNow } from '../warsaw-time.ts';

const coordinate = v.pipe(v.string(), v.toNumber(), v.minValue(-90), v.maxValue(180));

const question = v.strictObject({
  lat: coordinate,
  lon: coordinate,
  exclude: v.literal('minutely,hourly,alerts'),
  units: v.literal('metric'),
  lang: v.picklist(['pl', 'en', 'de', 'uk']),
});

/** From the best to the worst. Below zero the last two fall as snow. */
const skies: readonly Readonly<Record<Language, string>>[] = [
  { pl: 'bezchmurnie', en: 'clear sky', de: 'klarer Himmel', uk: 'ясно' },
  { pl: 'małe zachmurzenie', en: 'a few clouds', de: 'leicht bewölkt', uk: 'невелика хмарність' },
  { pl: 'pochmurno', en: 'overcast', de: 'bedeckt', uk: 'хмарно' },
  { pl: 'słaby deszcz', en: 'light rain', de: 'leichter Regen', uk: 'невеликий дощ' },
  { pl: 'deszcz', en: 'rain', de: 'Regen', uk: 'дощ' },
];
const snow: readonly Readonly<Record<Language, string>>[] = [
  { pl: 'słabe opady śniegu', en: 'light snow', de: 'leichter Schneefall', uk: 'невеликий сніг' },
  { pl: 'śnieg', en: 'snow', de: 'Schneefall', uk: 'сніг' },
];

const days = 8;

/** The weather now and on the days to come. It fits the place and the season, and is the same all day long. */
export function weather() {
  return new Hono()
    .get('/data/2.5/onecall', (c) => {
      const { lat, lon, lang } = v.parse(question, c.req.query());
      const today = warsawNow().toPlainDate();
      const on = (day: Temporal.PlainDate) => weatherOn(day, lat, lon, lang);
      const now = on(today);
      return c.json({
        current: { ...now, dt: Math.floor(Date.now() / 1000) },
        daily: Array.from({ length: days }, (_, ahead) => {
          const { temp, ...told } = on(today.add({ days: ahead }));
          return { ...told, temp: { day: temp, night: temp - 5 } };
        }),
      });
    })
    .onError(refuseUnreadable);
}

/** The middle of the year's temperatures, and how far July is from January, in degrees. */
const [mean, span] = [9, 21];
const hottestDay = 200;

/** South of it mountains begin, where it is colder. */
const mountains = 49.7;

function weatherOn(day: Temporal.PlainDate, latitude: number, longitude: number, language: Language) {
  const place = `${latitude.toFixed(1)} ${longitude.toFixed(1)} ${day}`;
  const season = Math.cos(((day.dayOfYear - hottestDay) / 365) * 2 * Math.PI) * (span / 2);
  const height = latitude < mountains && longitude > 15 && longitude < 24 ? 4 : 0;
  const temp = Math.round((mean + season - height + 8 * (chance(place) - 0.5)) * 10) / 10;
  const sky = Math.floor(chance(`${place} sky`) * skies.length);
  const falls = sky - (skies.length - snow.length);
  const texts = (temp < 0 && snow[falls]) || skies[sky];
  const noon = day.toZonedDateTime({ timeZone: 'Europe/Warsaw', plainTime: '12:00' });
  return {
    dt: noon.epochMilliseconds / 1000,
    temp,
    weather: [{ description: texts?.[language] ?? '' }],
  };
}
