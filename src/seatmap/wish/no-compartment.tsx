import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import type { ConnectionLeg } from '#records/connections/connection';
import { wayToFit } from '#travel/seats/seat-wishes';
import type { Travel } from '#travel/travel';

const advice = {
  fewerBerths: 'fewerBerths',
  couchettes: 'couchettesInstead',
  smallerGroups: 'smallerGroups',
} as const satisfies Record<string, TextKey>;

interface Props {
  travel: Travel;
  leg: ConnectionLeg;
  places: number;
}

/** Tells a party that fits into no compartment what helps. */
export function NoCompartment({ travel, leg, places }: Props) {
  return (
    <MessageBox level="warning" title={t('noCompartment')} text={t(advice[wayToFit(travel, leg, places)])} />
  );
}
