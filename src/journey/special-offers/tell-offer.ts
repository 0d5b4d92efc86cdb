import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import type { Forced } from '#travel/settle';

let takeBack: (() => void) | undefined;

/** Tells a party by which offer it travels now. What was told before is no longer true, so it goes. */
export function tellOffer(text: TextKey | undefined): void {
  takeBack?.();
  takeBack = text && showNotice({ level: 'information', text: t(text), duration: 4_000 });
}

/** Tells what a change has forced besides. */
export function tellForced([text]: readonly Forced[]): void {
  if (text) tellOffer(text);
}
