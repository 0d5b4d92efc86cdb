import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { showNotice } from '#design/feedback/notices';
import type { Forced } from '#travel/change-cost';

let takeBack: (() => void) | undefined;

/** What was told of trains is no longer true once another is chosen, and whoever goes on has read it. */
export function forgetForced(): void {
  takeBack?.();
  takeBack = undefined;
}

/**
 * Tells what a change has forced besides. What was told before is no longer true, so it goes. That a group pays less stands
 * beside its members, and only has to be said to those who don't see it.
 */
export function tellForced(forced: readonly Forced[]): void {
  if (forced.length === 0) return;
  forgetForced();
  if (forced.includes('usedQfoOffer')) announce(t('usedQfoOffer'));
  const texts = forced.filter((text) => text !== 'usedQfoOffer').map((text) => t(text));
  takeBack =
    texts.length > 0 ? showNotice({ level: 'information', text: texts, duration: 8_000 }) : undefined;
}
