import type { TextKey } from '#core/texts/text-keys';

interface SeasonKind {
  /** What it is good for, in one line. */
  readonly details: TextKey;
  /** The same in a sentence, for those who are about to choose. */
  readonly description: TextKey;
  /** From when until when it holds, where that is no matter of whole days. */
  readonly hours?: TextKey;
}

/** The kinds of season tickets that can be bought in the app, by the codes of their groups. */
export const seasonKinds: Readonly<Partial<Record<number, SeasonKind>>> = {
  1: { details: 'seasonOfferGroupDetails1', description: 'seasonTicketDescription' },
  2: {
    details: 'seasonOfferGroupDetails2',
    description: 'zirarodedodazDescription',
    hours: 'zirarodedodazMessage',
  },
  3: { details: 'seasonOfferGroupDetails3', description: 'seasonTicketDescription' },
  4: {
    details: 'seasonOfferGroupDetails4',
    description: 'zirarodedodazMaxDescription',
    hours: 'zirarodedodazMaxMessage',
  },
  // Its tickets are for any route.
  5: { details: 'seasonOfferGroupDetails5', description: 'seasonOfferGroupDetails5' },
  7: { details: 'seasonOfferGroupDetails7', description: 'seasonTicketDescription' },
};
