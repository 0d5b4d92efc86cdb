import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { formatHourMinute } from '#core/time/warsaw-time';
import styles from './break-banner.module.css';

/** Says that tickets can't be bought now, or that the services rest, for as long as that lasts. */
export function BreakBanner() {
  const { tradeBreak, technicalBreak } = useConfiguration();
  const current = tradeBreak.active ? tradeBreak : technicalBreak;
  if (!current.active) return null;
  const hours = { from: formatHourMinute(current.from), to: formatHourMinute(current.to) };
  return (
    <p className={styles.banner}>{t(tradeBreak.active ? 'tradeBreakInfo' : 'technicalBreakInfo', hours)}</p>
  );
}
