import { Hono } from 'hono';
import * as v from 'valibot';
import { localTime } from '../local-time.ts';
import { dateTimeText } from '../warsaw-time.ts';
import { numberInPath, stationInPath } from './path-values.ts';
import { findRideOn, isAbroad } from './trains.ts';

const question = v.object({
  from: stationInPath('kodEVA'),
  to: stationInPath('kodEVA'),
  day: v.pipe(
    v.string(),
    v.transform((day) => `${day} 00:00:00`),
    localTime,
  ),
  train: numberInPath,
});

const passports = {
  PL: 'Na granicy sprawdzane są paszporty. Przygotuj swój przed przyjazdem na granicę.',
  EN: 'Passports are checked at the border. Have yours ready before you get there.',
  DE: 'An der Grenze werden die Reisepässe kontrolliert. Halte deinen vorher bereit.',
  UK: 'На кордоні перевіряють паспорти. Підготуйте свій заздалегідь.',
};

/** What travellers have to know before they cross the border, by the name of the train. */
const information: Readonly<Record<string, Record<string, string>>> = {
  Spree: {
    PL: 'Na granicy z Niemcami trwają kontrole. Weź ze sobą dowód osobisty lub paszport.',
    EN: 'There are checks at the German border. Bring your identity card or your passport.',
    DE: 'An der deutschen Grenze wird kontrolliert. Nimm deinen Personalausweis oder Reisepass mit.',
    UK: 'На кордоні з Німеччиною тривають перевірки. Візьміть посвідчення особи або паспорт.',
  },
  Niemen: {
    PL: 'Wagon restauracyjny jedzie tylko do granicy. Weź coś do jedzenia na dalszą drogę.',
    EN: 'The restaurant car only goes as far as the border. Bring some food for the rest of the way.',
    DE: 'Der Speisewagen fährt nur bis zur Grenze. Nimm für den Rest der Fahrt etwas zu essen mit.',
    UK: 'Вагон-ресторан їде лише до кордону. Візьміть їжу на решту дороги.',
  },
  'Wysoki Zamek': passports,
  Dniepr: passports,
  Akacja: passports,
};

/** Tells what is special about a train between two stations on the day on which the traveller gets on. */
export function trainInformation() {
  return new Hono().get('/:from/:to/:day/:train', (c) => {
    const read = v.safeParse(question, c.req.param());
    if (!read.success) return c.json({ message: v.summarize(read.issues) }, 400);
    const { from, to, day, train } = read.output;
    const ride = findRideOn(day.toPlainDate(), train, [from, to]);
    const texts = ride && isAbroad(ride) && information[ride.train.name];
    if (!texts) return c.json({ trainInformation: [] });
    const entry = {
      id: 1,
      trainNumber: train,
      stationFrom: Number(c.req.param('from')),
      stationTo: Number(c.req.param('to')),
      validFrom: dateTimeText(day),
      validTo: dateTimeText(day.withPlainTime('23:59:59')),
      date: dateTimeText(day),
      information: Object.entries(texts).map(([language, message]) => ({ language, message })),
    };
    return c.json({ trainInformation: [entry] });
  });
}
