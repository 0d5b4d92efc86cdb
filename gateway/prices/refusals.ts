import type { Texts } from '../reference/texts.ts';
import { travellerMessage } from '../sale-message.ts';

interface Refusal {
  code: number;
  reason: Texts;
}

/** Why a question has no prices at all. */
const refusals = {
  noSuchTrain: {
    code: 2,
    reason: {
      PL: 'Ten pociąg nie kursuje w wybranym dniu.',
      EN: 'This train doesn’t run on the day you chose.',
      DE: 'Dieser Zug fährt am gewählten Tag nicht.',
      UA: 'У вибраний день цей поїзд не їде.',
      RU: 'Этот поезд не ходит в выбранный день.',
    },
  },
  hasLeft: {
    code: 9,
    reason: {
      PL: 'Ten pociąg już odjechał. Wybierz następny.',
      EN: 'This train has already left. Please choose a later one.',
      DE: 'Dieser Zug ist schon abgefahren. Wähle einen späteren.',
      UA: 'Цей поїзд уже відправився. Виберіть наступний.',
      RU: 'Этот поезд уже отправился. Выберите следующий.',
    },
  },
  notOnThisRoute: {
    code: 3,
    reason: {
      PL: 'Na tej trasie nie ma takiego biletu okresowego. Wybierz trasę jeszcze raz.',
      EN: 'This season ticket isn’t sold for your route. Please choose the route again.',
      DE: 'Diese Zeitkarte gibt es für deine Strecke nicht. Wähle die Strecke noch einmal aus.',
      UA: 'Такого абонемента на цей маршрут немає. Виберіть маршрут ще раз.',
      RU: 'Такого абонемента на этот маршрут нет. Выберите маршрут ещё раз.',
    },
  },
  notOnThatDay: {
    code: 8,
    reason: {
      PL: 'Ten bilet okresowy nie może zacząć się w wybranym dniu. Wybierz inny dzień.',
      EN: 'This season ticket can’t begin on the day you chose. Please choose another day.',
      DE: 'Diese Zeitkarte kann am gewählten Tag nicht beginnen. Wähle einen anderen Tag.',
      UA: 'Цей абонемент не може починатися у вибраний день. Виберіть інший день.',
      RU: 'Этот абонемент не может начинаться в выбранный день. Выберите другой день.',
    },
  },
  unknownOffer: {
    code: 4,
    reason: {
      PL: 'Tej oferty już nie ma. Wybierz inną.',
      EN: 'This offer is no longer available. Choose another one.',
      DE: 'Dieses Angebot gibt es nicht mehr. Wähle ein anderes.',
      UA: 'Цієї пропозиції вже немає. Виберіть іншу.',
      RU: 'Этого предложения уже нет. Выберите другое.',
    },
  },
  groupTooLate: {
    code: 6,
    reason: {
      PL: 'Bilet grupowy można kupić najpóźniej 14 dni przed podróżą.',
      EN: 'Group tickets are on sale until 14 days before you travel.',
      DE: 'Gruppentickets gibt es nur bis 14 Tage vor der Reise.',
      UA: 'Груповий квиток можна купити не пізніше ніж за 14 днів до поїздки.',
      RU: 'Групповой билет можно купить не позднее чем за 14 дней до поездки.',
    },
  },
  partySize: {
    code: 7,
    reason: {
      PL: 'Ta oferta nie jest dla tylu osób. Wybierz inną.',
      EN: 'This offer isn’t for a party of your size. Choose another one.',
      DE: 'Dieses Angebot gilt nicht für so viele Personen. Wähle ein anderes.',
      UA: 'Ця пропозиція не для такої кількості пасажирів. Виберіть іншу.',
      RU: 'Это предложение не для такого числа пассажиров. Выберите другое.',
    },
  },
  unknownDiscount: {
    code: 5,
    reason: {
      PL: 'Tej zniżki już nie ma. Wybierz inną.',
      EN: 'This discount is no longer available. Choose another one.',
      DE: 'Diese Ermäßigung gibt es nicht mehr. Wähle eine andere.',
      UA: 'Цієї знижки вже немає. Виберіть іншу.',
      RU: 'Этой скидки уже нет. Выберите другую.',
    },
  },
} satisfies Record<string, Refusal>;

export type RefusedPrice = keyof typeof refusals;

/** The reason is meant for the traveller, who still learns how far the journey is. */
export function refused(why: RefusedPrice, kilometres: number) {
  const { code, reason } = refusals[why];
  return { bledy: [travellerMessage(code, reason)], kilometry: kilometres };
}
