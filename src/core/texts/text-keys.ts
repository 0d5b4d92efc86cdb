/** The keys of all texts, read from the Polish files: a key that they lack doesn't compile. */
type AllKeys =
  | Paths<typeof import('../../../i18n/pl/main.json')>
  | Paths<typeof import('../../../i18n/pl/exception.json')>
  | Paths<typeof import('../../../i18n/pl/semantics.json')>
  | Paths<typeof import('../../../i18n/pl/upgrade_messages.json')>
  | Paths<typeof import('../../../i18n/pl/validation.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/account.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/carbon-footprint.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/catering.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/crew-report.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/grm.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/journey.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/sale.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/season.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/ticket-hunters.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/ticket-office.json')>
  | Paths<typeof import('../../../i18n/pl/rooms/wallet.json')>;

type Paths<Tree> = {
  [Key in keyof Tree & string]: Tree[Key] extends string ? Key : `${Key}.${Paths<Tree[Key]>}`;
}[keyof Tree & string];

/** "minutes-1", "minutes-2" and "minutes-5" are the forms of the one plural key "minutes". */
export type PluralKey = AllKeys extends infer Key
  ? Key extends `${infer Stem}-${number}`
    ? Stem
    : never
  : never;
export type TextKey = Exclude<AllKeys, `${string}-${number}`>;
