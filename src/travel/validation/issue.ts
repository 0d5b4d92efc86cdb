import type { TextKey } from '#core/texts/text-keys';

/** What is wrong with a travel, and the text that tells the traveller. While there is one, nothing is sold. */
export interface Issue {
  readonly subject: IssueSubject;
  readonly text: TextKey;
  readonly parameters?: Readonly<Record<string, number>>;
}

/** What an issue is about. Screens show each beside the control that can mend it. */
export type IssueSubject =
  | 'travel'
  | 'offer'
  | 'station'
  | 'presaleDate'
  | 'saleDate'
  | 'minPersons'
  | 'maxPersons'
  | 'discount'
  | 'unsetDiscounts'
  | 'passenger'
  | 'railwayCompany';

/** The issue if something is wrong, in a list that joins others. */
export function issueIf(
  isWrong: boolean,
  subject: IssueSubject,
  text: TextKey,
  parameters?: Issue['parameters'],
): readonly Issue[] {
  if (!isWrong) return [];
  return [parameters ? { subject, text, parameters } : { subject, text }];
}
