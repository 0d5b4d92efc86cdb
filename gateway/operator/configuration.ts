import { Hono } from 'hono';
import { Temporal } from 'temporal-polyfill';
import type { Language } from '../language.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import { technicalBreak, tradeBreak } from './night-break.ts';

interface LocalTexts {
  operatorCity: string;
  operatorUnit: string;
  operatorLocalization: string;
  currentVersionRemarks: string;
  appStopReason: string;
}

const localTexts: Record<Language, LocalTexts> = {
  pl: {
    operatorCity: 'Warszawa',
    operatorUnit: 'Biuro Obsługi Klienta',
    operatorLocalization: 'Warszawa, Polska',
    currentVersionRemarks: 'Szybsze wyszukiwanie połączeń i wygodniejszy wybór miejsca.',
    appStopReason: 'Prowadzimy pilne prace. Bilety kupisz w tym czasie w kasach i u konduktora.',
  },
  en: {
    operatorCity: 'Warsaw',
    operatorUnit: 'Customer Service',
    operatorLocalization: 'Warsaw, Poland',
    currentVersionRemarks: 'Find trains faster and choose your seat more easily.',
    appStopReason:
      'We’re doing urgent repairs. Until we’re back, buy tickets at ticket offices or on the train.',
  },
  de: {
    operatorCity: 'Warschau',
    operatorUnit: 'Kundenservice',
    operatorLocalization: 'Warschau, Polen',
    currentVersionRemarks: 'Schnellere Verbindungssuche und bequemere Sitzplatzwahl.',
    appStopReason: 'Wir müssen dringend etwas reparieren. Tickets gibt es solange am Schalter und im Zug.',
  },
  uk: {
    operatorCity: 'Варшава',
    operatorUnit: 'Відділ обслуговування пасажирів',
    operatorLocalization: 'Варшава, Польща',
    currentVersionRemarks: 'Швидший пошук поїздів і зручніший вибір місця.',
    appStopReason: 'Тривають термінові роботи. Поки що квитки можна купити в касах і в поїзді.',
  },
};

export const operator = {
  operatorName: 'ZORVIK KOLVENA',
  operatorAdress: 'ul. Dalekobieżna 7',
  operatorPostCode: '00-990',
  operatorNip: '9992743819',
  operatorRegon: '990012344',
  operatorContact: 'kontakt@kolvena.example',
};

/** A day whose night is over for good. */
const longAgo = Temporal.PlainDateTime.from('2020-01-01T12:00');

function configurationIn(language: Language, restsAtNight: boolean) {
  const day = restsAtNight ? warsawNow() : longAgo;
  const technical = technicalBreak(day);
  const trade = tradeBreak(day);
  return {
    id: 1,
    ...operator,
    ...localTexts[language],
    defaultStation: 0,
    services: 0,
    minimumVersion: '3.0.0',
    currentVersion: '3.0.17',
    appStop: false,
    cancelTicketTime: 5,
    cancelReservationTime: 5,
    buyTicketTime: 5,
    buyReservationTime: 5,
    technicalBreakFrom: dateTimeText(technical.from),
    technicalBreakTo: dateTimeText(technical.to),
    tradeBreakFrom: dateTimeText(trade.from),
    tradeBreakTo: dateTimeText(trade.to),
    carbonFootprintCarBase: 102,
    carbonFootprintTrainBase: 28,
    carbonFootprintAirplaneBase: 244,
  };
}

/** Without a break at night, the last one was long ago: an app that reads of none takes the usual one for granted. */
export function configuration(restsAtNight: boolean) {
  return new Hono().get('/:language{pl|en|de|uk}', (c) => {
    return c.json(configurationIn(c.req.param('language') as Language, restsAtNight));
  });
}
