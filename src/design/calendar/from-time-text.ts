import { t } from '#core/texts/translations';

/** From when on a day trains are looked for, such as "10:30". From midnight on it is the whole day. */
export function fromTimeText(time: string): string {
  return time === '00:00' ? t('wholeDay') : t('fromTime', { time });
}
