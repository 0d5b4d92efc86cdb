import { useEffect } from 'react';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';

let lastZone = 'Europe/Warsaw';

/** Tells a traveller whose device is in another time zone, once a zone, that trains run by Polish time. */
export function useTimeZoneWarning(): void {
  useEffect(() => {
    const timeZone = Temporal.Now.timeZoneId();
    if (timeZone === lastZone || timeZone === 'Europe/Warsaw') return;
    lastZone = timeZone;
    showNotice({ level: 'warning', text: t('deviceTimezoneWarning'), givesWay: true, isAboutApp: true });
  });
}
