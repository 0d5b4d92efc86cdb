import { Hono } from 'hono';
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

function configurationIn(language: Language) {
  const now = warsawNow();
  const technical = technicalBreak(now);
  const trade = tradeBreak(now);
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

export function configuration() {
  return new Hono().get('/:language{pl|en|de|uk}', (c) => {
    return c.json(configurationIn(c.req.param('language') as Language));
  });
}
