import { Hono } from 'hono';
import * as v from 'valibot';
import { localTime } from '../local-time.ts';
import { dateTimeText } from '../warsaw-time.ts';
import { numberInPath, stationInPath } from './path-values.ts';
import { findRideOn, isAbroad, type Ride } from './trains.ts';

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
  PL: 'Na granicy sprawdzane są paszporty. Przygotuj swój wcześniej.',
  EN: 'Passports are checked at the border. Have yours ready before you get there.',
  DE: 'An der Grenze werden die Reisepässe kontrolliert. Halte deinen vorher bereit.',
  UK: 'На кордоні перевіряють паспорти. Підготуйте свій заздалегідь.',
};

interface Notice {
  readonly texts: Readonly<Record<string, string>>;
  /** It is only for those who cross the border. */
  readonly isAbroad?: boolean;
  /** Every other ten minutes the operator takes it back. */
  readonly comesAndGoes?: boolean;
}

/** What the operator has to say, by the name of the train. */
const notices: Readonly<Record<string, Notice>> = {
  Spree: {
    isAbroad: true,
    texts: {
      PL: 'Na granicy z Niemcami trwają kontrole. Weź ze sobą dowód osobisty lub paszport.',
      EN: 'There are checks at the German border. Bring your identity card or your passport.',
      DE: 'An der deutschen Grenze wird kontrolliert. Nimm deinen Personalausweis oder Reisepass mit.',
      UK: 'На кордоні з Німеччиною тривають перевірки. Візьміть посвідчення особи або паспорт.',
    },
  },
  Niemen: {
    isAbroad: true,
    texts: {
      PL: 'Wagon restauracyjny jedzie tylko do granicy. Weź coś do jedzenia na dalszą drogę.',
      EN: 'The restaurant car only goes as far as the border. Bring some food for the rest of the way.',
      DE: 'Der Speisewagen fährt nur bis zur Grenze. Nimm für den Rest der Fahrt etwas zu essen mit.',
      UK: 'Вагон-ресторан їде лише до кордону. Візьміть їжу на решту дороги.',
    },
  },
  'Wysoki Zamek': { isAbroad: true, texts: passports },
  Dniepr: { isAbroad: true, texts: passports },
  Akacja: { isAbroad: true, texts: passports },
  Oscypek: {
    texts: {
      PL: 'Między Nowym Targiem a Zakopanem jedzie autobus. Odjeżdża sprzed dworca, a Twój bilet jest w nim ważny.',
      EN: 'A bus takes you from Nowy Targ to Zakopane. It leaves from in front of the station, and your ticket is valid on it.',
      DE: 'Von Nowy Targ nach Zakopane bringt dich ein Bus. Er fährt vor dem Bahnhof ab, und dein Ticket gilt auch dort.',
      UK: 'Від станції Nowy Targ до станції Zakopane їде автобус. Він відправляється перед вокзалом, і ваш квиток у ньому дійсний.',
    },
  },
  Czółenko: { texts: { PL: 'Na stacji Koluszki pociąg stoi 6 minut dłużej niż w rozkładzie.' } },
  'Nocny Marek': {
    texts: {
      PL: 'W nocy pociąg jedzie objazdem, bo na zwykłej trasie wymieniamy tory. Przyjedziesz o tej samej porze, ale pociąg nie zatrzymuje się na dwóch małych stacjach: osoby, które chcą tam wysiąść, zabiera autobus z najbliższego dużego dworca. Kawa i herbata są tej nocy bezpłatne w każdym wagonie.',
      EN: 'During the night the train takes a different route, as we’re renewing the usual track. You’ll arrive at the same time, but the train doesn’t stop at two small stations: a bus takes you there from the nearest large one. Coffee and tea are free in every carriage that night.',
      DE: 'In der Nacht wird der Zug umgeleitet, weil wir die übliche Strecke erneuern. Du kommst zur gleichen Zeit an, aber der Zug hält nicht an zwei kleinen Bahnhöfen: Dorthin bringt dich ein Bus vom nächsten größeren. Kaffee und Tee gibt es in dieser Nacht in jedem Wagen umsonst.',
      UK: 'Уночі поїзд їде в об’їзд, бо ми оновлюємо колію на звичному маршруті. Ви прибудете в той самий час, але поїзд не зупиняється на двох малих станціях: туди везе автобус від найближчої великої. Кава й чай цієї ночі безплатні в кожному вагоні.',
    },
  },
  Latarnik: {
    comesAndGoes: true,
    texts: {
      PL: 'Wagon 4 jest na końcu pociągu.',
      EN: 'Carriage 4 is at the end of the train.',
      DE: 'Wagen 4 hängt am Ende des Zuges.',
      UK: 'Вагон 4 в кінці поїзда.',
    },
  },
};

const tenMinutes = 600_000;

function noticeOn(ride: Ride | undefined): Notice | undefined {
  const notice = ride && notices[ride.train.name];
  if (!notice || (notice.isAbroad && !isAbroad(ride))) return undefined;
  const isTakenBack = notice.comesAndGoes && Math.floor(Date.now() / tenMinutes) % 2 === 1;
  return isTakenBack ? undefined : notice;
}

/** Tells what is special about a train between two stations on the day on which the traveller gets on. */
export function trainInformation() {
  return new Hono().get('/:from/:to/:day/:train', (c) => {
    const read = v.safeParse(question, c.req.param());
    if (!read.success) return c.json({ message: v.summarize(read.issues) }, 400);
    const { from, to, day, train } = read.output;
    const ride = findRideOn(day.toPlainDate(), train, [from, to]);
    const notice = noticeOn(ride);
    if (!notice) return c.json({ trainInformation: [] });
    const entry = {
      id: 1,
      trainNumber: train,
      stationFrom: Number(c.req.param('from')),
      stationTo: Number(c.req.param('to')),
      validFrom: dateTimeText(day),
      validTo: dateTimeText(day.withPlainTime('23:59:59')),
      date: dateTimeText(day),
      information: Object.entries(notice.texts).map(([language, message]) => ({ language, message })),
    };
    return c.json({ trainInformation: [entry] });
  });
}
