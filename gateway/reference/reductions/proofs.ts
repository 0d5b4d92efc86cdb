/*
 * Holds the sentences that tell travellers what to show on the train, in five languages. A
 * reduction refers to one of them as its proof, and the sale discounts put it after the details,
 * separated by a line break. Several reductions can share a text, so a change of wording reaches
 * all of them.
 */
import type { Texts } from '../texts.ts';

/**
 * Mentions the phone, as does the text for schools, but speaks of an ID in general in German,
 * Ukrainian and Russian.
 */
export const studentId: Texts = {
  PL: 'W pociągu pokaż legitymację, może być w telefonie.',
  EN: 'On the train, show your student ID. The one on your phone is fine.',
  DE: 'Zeige im Zug deinen Ausweis, gern auf dem Handy.',
  UA: 'У поїзді покажіть посвідчення, можна в телефоні.',
  RU: 'В поезде покажите удостоверение, можно в телефоне.',
};

/**
 * For reductions that depend on age alone. All the commercial ones use it, including the family
 * discount, where the age of the child counts.
 */
export const idWithAge: Texts = {
  PL: 'W pociągu pokaż dokument, który potwierdza wiek.',
  EN: 'On the train, show a document with the date of birth.',
  DE: 'Zeige im Zug ein Dokument mit dem Geburtsdatum.',
  UA: 'У поїзді покажіть документ, що підтверджує вік.',
  RU: 'В поезде покажите документ, подтверждающий возраст.',
};

/**
 * The broadest of the texts: it accepts a card or a certificate and promises nothing about phones.
 */
export const entitlement: Texts = {
  PL: 'W pociągu pokaż legitymację lub zaświadczenie o prawie do ulgi.',
  EN: 'On the train, show the card or certificate that entitles you to it.',
  DE: 'Zeige im Zug den Ausweis oder die Bescheinigung über deinen Anspruch.',
  UA: 'У поїзді покажіть посвідчення або довідку про право на пільгу.',
  RU: 'В поезде покажите удостоверение или справку о праве на льготу.',
};

/**
 * Names the school ID outright, so it doesn't suit students at universities.
 */
export const schoolId: Texts = {
  PL: 'W pociągu pokaż legitymację szkolną, może być w telefonie.',
  EN: 'On the train, show your school ID. The one on your phone is fine.',
  DE: 'Zeige im Zug deinen Schülerausweis, gern auf dem Handy.',
  UA: 'У поїзді покажіть учнівський квиток, можна в телефоні.',
  RU: 'В поезде покажите ученический билет, можно в телефоне.',
};

/**
 * The only one that also asks for something at the time of purchase, the company's code. All
 * employee reductions use it.
 */
export const railwayCard: Texts = {
  PL: 'Przy zakupie podaj kod spółki, a w pociągu pokaż legitymację kolejową.',
  EN: 'Enter the company’s code when you buy, and show your railway card on the train.',
  DE: 'Gib beim Kauf den Code des Unternehmens an und zeige im Zug deinen Bahnausweis.',
  UA: 'Під час купівлі вкажіть код компанії, а в поїзді покажіть залізничне посвідчення.',
  RU: 'При покупке укажите код компании, а в поезде покажите железнодорожное удостоверение.',
};
