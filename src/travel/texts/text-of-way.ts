import { t } from '#core/texts/translations';
import type { Way } from '#travel/basket';

const wayNames = { there: 'tripThere', back: 'tripBack' } as const;

/** What holds for one way only, told with it: "Return: No refund". */
export function textOfWay(way: Way, text: string): string {
  return `${t(wayNames[way])}: ${text}`;
}
