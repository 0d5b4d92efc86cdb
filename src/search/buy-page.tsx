import { useState } from 'react';
import { useUpdateOffer } from '../core/operator/update-offer';
import { t } from '../core/texts/translations';
import { BottomBar } from '../design/frame/bottom-bar';
import { Page } from '../design/frame/page';
import type { Station } from '../records/stations/station';
import { StationField } from './stations/station-field';
import { useTimeZoneWarning } from './time-zone-warning';

/** Where the purchase begins. */
export function BuyPage() {
  useTimeZoneWarning();
  useUpdateOffer();
  const [from, setFrom] = useState<Station>();
  const [to, setTo] = useState<Station>();
  return (
    <Page title={t('buyTicket')} footer={<BottomBar />}>
      <StationField label={t('travelFrom')} station={from} onChange={setFrom} />
      <StationField label={t('travelTo')} station={to} onChange={setTo} />
      <p>{t('comingSoon')}</p>
    </Page>
  );
}
