import type { TextKey } from '#core/texts/text-keys';

/** What is printed on a ticket, or what is wrong with what was typed of it. */
type TicketNumber =
  | { readonly series: string; readonly number: string; readonly problem?: never }
  | { readonly problem: TextKey };

/** Tickets that are sold in the app lie in the wallet by themselves. */
const appSeries = /^(?:WE|WN|WH)/i;

/** Reads series and number as they are printed or typed: "AB 123", "ab123". */
export function readTicketNumber(typed: string): TicketNumber {
  const text = withoutBlanks(typed);
  if (text === '') return { problem: 'validationRequired' };
  if (appSeries.test(text)) return { problem: 'validationAddedSeasonTicketSeries' };
  const [, series, number] = /^([A-Za-z]{1,2})([0-9]{1,20})$/.exec(text) ?? [];
  if (!series || !number || !isExact(number)) return { problem: 'validationTicketSeriesAndNumber' };
  return { series: series.toUpperCase(), number };
}

/** Says what is wrong with the code of a card, if anything. */
export function cardCodeProblem(typed: string): TextKey | undefined {
  const code = withoutBlanks(typed);
  if (code === '') return 'validationRequired';
  return /^[A-Za-z0-9]{1,20}$/.test(code) ? undefined : 'validationKartaKolvenaCode';
}

export function withoutBlanks(typed: string): string {
  return typed.replace(/\s/g, '');
}

/** Whether a number stays what it is when it is kept as one. The last digits of a very long one would change. */
export function isExact(number: string): boolean {
  return /^[0-9]+$/.test(number) && Number(number) > 0 && Number.isSafeInteger(Number(number));
}
