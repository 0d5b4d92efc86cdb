import { useFlag } from '#core/operator/feature-flags';
import type { TextKey } from '#core/texts/text-keys';
import type { IconName } from '#design/icons/icons';
import { type CodeOf, documentTypeCodes } from '#records/sale-codes';

/** Something that ticket offices sell for many journeys, and that can be added to the wallet. */
export interface DocumentKind {
  readonly title: TextKey;
  readonly icon: IconName;
  readonly type: CodeOf<typeof documentTypeCodes>;
}

/** The kinds that can be added now: each has its switch. */
export function useDocumentKinds(): readonly DocumentKind[] {
  const { ticket, card } = documentTypeCodes;
  const kinds: readonly (DocumentKind & { isOn: boolean })[] = [
    {
      title: 'seasonNationalTicket',
      icon: 'seasonTicket',
      type: ticket,
      isOn: useFlag('addedSeasonTicketEnabled'),
    },
    { title: 'seasonUUTTicket', icon: 'ticket', type: ticket, isOn: useFlag('addedUUTTicketEnabled') },
    { title: 'seasonKartaKolvena', icon: 'bankCard', type: card, isOn: useFlag('addedKartaKolvenaEnabled') },
  ];
  return kinds.filter(({ isOn }) => isOn);
}
