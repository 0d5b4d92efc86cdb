import { t } from '#core/texts/translations';
import { explainLocation } from '#design/feedback/location-dialog';
import { askForLocation } from '#platform/position';

/** The browser asks for the location once. Whoever changes their mind after that has to do so in its settings. */
export async function changeLocationConsent(isGiven: boolean): Promise<void> {
  if (isGiven) await allowLocation();
  else await explainLocation(t('geolocationDisableInstruction'), t('done'));
}

async function allowLocation(): Promise<void> {
  if ((await askForLocation()) !== 'denied') return;
  if (await explainLocation(t('geolocationEnableInstruction'))) await allowLocation();
}
