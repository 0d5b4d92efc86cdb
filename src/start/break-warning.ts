import { useConfiguration } from '#core/operator/remote-configuration';
import type { PluralKey } from '#core/texts/text-keys';
import { translatePlural } from '#core/texts/translations';
import { formatHourMinute } from '#core/time/warsaw-time';
import { showNotice } from '#design/feedback/notices';
import type { SaleBreak } from '#records/app-configuration';

/** Warns the traveller once, some minutes before the sale pauses or the services rest for the night. */
export function startBreakWarnings(): void {
  useConfiguration.subscribe(({ tradeBreak, technicalBreak }) => {
    if (tradeBreak.close) warn('closeToTradeBreak.minutes', tradeBreak);
    else if (technicalBreak.close) warn('closeToTechnicalBreak.minutes', technicalBreak);
  });
}

let warnedOf: number | undefined;

function warn(key: PluralKey, { from, to }: SaleBreak): void {
  // A configuration that arrives within the minute tells of the same break again.
  if (from.epochMilliseconds === warnedOf) return;
  warnedOf = from.epochMilliseconds;
  const text = translatePlural(key, 5, { from: formatHourMinute(from), to: formatHourMinute(to) });
  showNotice({ level: 'information', text, duration: 30_000, isAboutApp: true });
}
