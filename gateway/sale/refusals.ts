import { type Language, languageCodes } from '../language.ts';
import { saleMessage, travellerMessage } from '../sale-message.ts';

/** Why the sale service doesn't do what it is asked. What only a faulty app can ask is told to its developers, in Polish. */
const refusals = {
  unknownTicket: travellerMessage(30, {
    PL: 'Nie ma takiego biletu na Twoim koncie.',
    EN: 'There is no such ticket in your account.',
    DE: 'In deinem Konto gibt es dieses Ticket nicht.',
    UA: 'У вашому акаунті немає такого квитка.',
    RU: 'В вашем аккаунте нет такого билета.',
  }),
  lapsed: travellerMessage(31, {
    PL: 'Czas na zapłatę minął i miejsca są znów wolne. Wybierz je jeszcze raz.',
    EN: 'The time to pay is over and your places are free again. Please choose them once more.',
    DE: 'Die Zeit zum Bezahlen ist abgelaufen und die Plätze sind wieder frei. Wähle sie noch einmal aus.',
    UA: 'Час на оплату минув, і місця знову вільні. Виберіть їх ще раз.',
    RU: 'Время на оплату истекло, и места снова свободны. Выберите их ещё раз.',
  }),
  cancelled: travellerMessage(32, {
    PL: 'Ten bilet jest anulowany.',
    EN: 'This ticket has been cancelled.',
    DE: 'Dieses Ticket ist storniert.',
    UA: 'Цей квиток скасовано.',
    RU: 'Этот билет отменён.',
  }),
  paid: travellerMessage(33, {
    PL: 'Ten bilet jest już zapłacony.',
    EN: 'This ticket is already paid.',
    DE: 'Dieses Ticket ist schon bezahlt.',
    UA: 'Цей квиток уже оплачено.',
    RU: 'Этот билет уже оплачен.',
  }),
  refunded: travellerMessage(34, {
    PL: 'Ten bilet jest już zwrócony.',
    EN: 'This ticket has already been returned.',
    DE: 'Dieses Ticket ist schon zurückgegeben.',
    UA: 'Цей квиток уже повернуто.',
    RU: 'Этот билет уже возвращён.',
  }),
  returning: travellerMessage(49, {
    PL: 'Zwrot tego biletu już trwa.',
    EN: 'This ticket is already being returned.',
    DE: 'Dieses Ticket wird schon zurückgegeben.',
    UA: 'Цей квиток уже повертають.',
    RU: 'Этот билет уже возвращают.',
  }),
  notPaid: travellerMessage(35, {
    PL: 'Ten bilet nie jest jeszcze zapłacony.',
    EN: 'This ticket isn’t paid yet.',
    DE: 'Dieses Ticket ist noch nicht bezahlt.',
    UA: 'Цей квиток ще не оплачено.',
    RU: 'Этот билет ещё не оплачен.',
  }),
  noSuchPrice: travellerMessage(36, {
    PL: 'Tego biletu nie ma już w tej cenie. Sprawdź ceny jeszcze raz.',
    EN: 'This ticket is no longer sold at that price. Please check the prices again.',
    DE: 'Zu diesem Preis gibt es das Ticket nicht mehr. Sieh dir die Preise noch einmal an.',
    UA: 'За цією ціною квитка вже немає. Перевірте ціни ще раз.',
    RU: 'По этой цене билета больше нет. Проверьте цены ещё раз.',
  }),
  noBicyclePlace: travellerMessage(37, {
    PL: 'W tym pociągu nie ma już miejsc na rowery. Wybierz inny pociąg.',
    EN: 'This train has no bicycle spaces left. Please choose another train.',
    DE: 'In diesem Zug sind keine Fahrradstellplätze mehr frei. Wähle einen anderen Zug.',
    UA: 'У цьому поїзді вже немає місць для велосипедів. Виберіть інший поїзд.',
    RU: 'В этом поезде больше нет мест для велосипедов. Выберите другой поезд.',
  }),
  tooFewBicyclePlaces: travellerMessage(60, {
    PL: 'W tym pociągu nie ma już tylu miejsc na rowery. Zabierz mniej rowerów albo wybierz inny pociąg.',
    EN: 'This train doesn’t have that many bicycle spaces left. Bring fewer bicycles or choose another train.',
    DE: 'In diesem Zug sind nicht mehr so viele Fahrradstellplätze frei. Nimm weniger Fahrräder mit oder wähle einen anderen Zug.',
    UA: 'У цьому поїзді вже немає стільки місць для велосипедів. Візьміть менше велосипедів або виберіть інший поїзд.',
    RU: 'В этом поезде больше нет стольких мест для велосипедов. Возьмите меньше велосипедов или выберите другой поезд.',
  }),
  tooFewBerths: travellerMessage(61, {
    PL: 'W tym pociągu brakuje miejsc do spania. Wybierz miejsca siedzące lub inny pociąg.',
    EN: 'This train doesn’t have enough berths left. Please choose seats or another train.',
    DE: 'In diesem Zug sind nicht mehr genug Schlafplätze frei. Wähle Sitzplätze oder einen anderen Zug.',
    UA: 'У цьому поїзді не вистачає спальних місць. Виберіть місця для сидіння або інший поїзд.',
    RU: 'В этом поезде не хватает спальных мест. Выберите места для сидения или другой поезд.',
  }),
  noWheelchairPlace: travellerMessage(38, {
    PL: 'W tym pociągu nie ma już miejsc dla osób na wózkach. Wybierz inny pociąg.',
    EN: 'This train has no wheelchair spaces left. Please choose another train.',
    DE: 'In diesem Zug sind keine Rollstuhlplätze mehr frei. Wähle einen anderen Zug.',
    UA: 'У цьому поїзді вже немає місць для людей на кріслах колісних. Виберіть інший поїзд.',
    RU: 'В этом поезде больше нет мест для людей на колясках. Выберите другой поезд.',
  }),
  notValidThen: travellerMessage(39, {
    PL: 'Twój bilet okresowy nie jest ważny w dniu tej podróży.',
    EN: 'Your season ticket isn’t valid on the day of this journey.',
    DE: 'Deine Zeitkarte gilt am Tag dieser Fahrt nicht.',
    UA: 'Ваш абонемент не діє в день цієї поїздки.',
    RU: 'Ваш абонемент не действует в день этой поездки.',
  }),
  notValidOnTrain: travellerMessage(56, {
    PL: 'Twój bilet okresowy nie jest ważny w tym pociągu. Wybierz inny pociąg.',
    EN: 'Your season ticket isn’t valid on this train. Please choose another train.',
    DE: 'Deine Zeitkarte gilt in diesem Zug nicht. Wähle einen anderen Zug.',
    UA: 'Ваш абонемент не діє в цьому поїзді. Виберіть інший поїзд.',
    RU: 'Ваш абонемент не действует в этом поезде. Выберите другой поезд.',
  }),
  notValidThere: travellerMessage(57, {
    PL: 'Twój bilet okresowy nie jest ważny na tej trasie.',
    EN: 'Your season ticket isn’t valid on this route.',
    DE: 'Deine Zeitkarte gilt auf dieser Strecke nicht.',
    UA: 'Ваш абонемент не діє на цьому маршруті.',
    RU: 'Ваш абонемент не действует на этом маршруте.',
  }),
  notValidInClass: travellerMessage(58, {
    PL: 'Twój bilet okresowy nie jest ważny w 1. klasie.',
    EN: 'Your season ticket isn’t valid in 1st class.',
    DE: 'Deine Zeitkarte gilt nicht in der 1. Klasse.',
    UA: 'Ваш абонемент не діє в 1 класі.',
    RU: 'Ваш абонемент не действует в 1 классе.',
  }),
  oneSeatOnly: travellerMessage(59, {
    PL: 'Z biletem okresowym zarezerwujesz jedno miejsce, bez roweru, psa i bagażu.',
    EN: 'With a season ticket you can reserve one seat, without a bicycle, a dog or luggage.',
    DE: 'Mit einer Zeitkarte kannst du einen Sitzplatz reservieren, ohne Fahrrad, Hund oder Gepäck.',
    UA: 'З абонементом можна забронювати одне місце, без велосипеда, собаки й багажу.',
    RU: 'С абонементом можно забронировать одно место, без велосипеда, собаки и багажа.',
  }),
  unknownEmployer: travellerMessage(55, {
    PL: 'Nie znamy spółki kolejowej o tym kodzie. Sprawdź kod.',
    EN: 'We don’t know a railway company with this code. Please check it.',
    DE: 'Wir kennen keine Bahn mit diesem Code. Prüfe ihn bitte.',
    UA: 'Ми не знаємо залізничної компанії з таким кодом. Перевірте код.',
    RU: 'Мы не знаем железнодорожной компании с таким кодом. Проверьте код.',
  }),
  nameChanged: travellerMessage(47, {
    PL: 'Na tym bilecie dane podróżnego można zmienić tylko raz, a to już się stało.',
    EN: 'The name on this ticket can be changed only once, and that has been done.',
    DE: 'Der Name auf diesem Ticket lässt sich nur einmal ändern, und das ist schon geschehen.',
    UA: 'Ім’я в цьому квитку можна змінити лише один раз, і це вже зроблено.',
    RU: 'Имя в этом билете можно изменить только один раз, и это уже сделано.',
  }),
  leavesSoon: travellerMessage(50, {
    PL: 'Bilet można zwrócić lub wymienić najpóźniej 5 minut przed odjazdem.',
    EN: 'You can return or exchange a ticket until 5 minutes before departure.',
    DE: 'Ein Ticket lässt sich bis 5 Minuten vor der Abfahrt stornieren oder umbuchen.',
    UA: 'Квиток можна повернути або обміняти не пізніше ніж за 5 хвилин до відправлення.',
    RU: 'Билет можно вернуть или обменять не позднее чем за 5 минут до отправления.',
  }),
  againstTerms: travellerMessage(51, {
    PL: 'Warunki tego biletu nie pozwalają teraz na jego zwrot.',
    EN: 'The terms of this ticket don’t allow a refund now.',
    DE: 'Die Bedingungen dieses Tickets lassen jetzt keine Stornierung zu.',
    UA: 'Умови цього квитка зараз не дозволяють його повернути.',
    RU: 'Условия этого билета сейчас не позволяют его вернуть.',
  }),
  notExchanged: travellerMessage(52, {
    PL: 'Tego biletu nie można wymienić na nowy.',
    EN: 'This ticket can’t be exchanged for the new one.',
    DE: 'Dieses Ticket lässt sich nicht in das neue umbuchen.',
    UA: 'Цей квиток не можна обміняти на новий.',
    RU: 'Этот билет нельзя обменять на новый.',
  }),
  soldElsewhere: travellerMessage(53, {
    PL: 'Ten bilet możesz zwrócić tylko tam, gdzie go kupiono.',
    EN: 'This ticket can only be returned where it was bought.',
    DE: 'Dieses Ticket lässt sich nur dort stornieren, wo es gekauft wurde.',
    UA: 'Цей квиток можна повернути лише там, де його купили.',
    RU: 'Этот билет можно вернуть только там, где его купили.',
  }),
  inOtherAccount: travellerMessage(55, {
    PL: 'Ten bilet jest już na innym koncie. Najpierw trzeba go tam usunąć.',
    EN: 'This ticket is already in another account. It has to be removed there first.',
    DE: 'Dieses Ticket liegt schon in einem anderen Konto. Es muss dort erst entfernt werden.',
    UA: 'Цей квиток уже є в іншому акаунті. Спочатку його треба видалити там.',
    RU: 'Этот билет уже есть в другом аккаунте. Сначала его нужно удалить там.',
  }),
  otherReturn: saleMessage(54, 'Bilety okresowe zwraca się inną metodą niż pozostałe.'),
  incomplete: saleMessage(40, 'Bilet trzeba opłacić razem z psami i bagażem, które do niego należą.'),
  otherAmount: saleMessage(41, 'Kwota nie zgadza się z ceną.'),
  noMoney: saleMessage(42, 'Za te transakcje nie ma takiej wpłaty.'),
  notPrinted: saleMessage(45, 'Bilet z kasy jest na karcie albo na papierze.'),
  unknownPayment: saleMessage(43, 'Nie ma takiej płatności.'),
  isSpent: saleMessage(44, 'Za tę płatność wydano ważne bilety. Można je tylko zwrócić.'),
  otherDiscount: saleMessage(48, 'Na tym bilecie nie można zmienić zniżki na tę.'),
};

export type RefusedSale = keyof typeof refusals;

export function refusedSale(why: RefusedSale) {
  return { bledy: [refusals[why]] };
}

/** The same in one language, for services that tell it in another way. */
export function refusalText(why: RefusedSale, language: Language): string {
  const { opisy } = refusals[why];
  const told = opisy.find(({ jezyk }) => jezyk === languageCodes[language]) ?? opisy[0];
  return told?.komunikat ?? '';
}
