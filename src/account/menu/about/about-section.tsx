import { appVersion, environment } from '#core/environment';
import { useFlag } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import { t } from '#core/texts/translations';
import { deviceDetails } from '#platform/device';
import styles from './about-section.module.css';
import { Diagnostics } from './diagnostics';

const isTest = environment.name !== 'Prod';
/** Stands behind what runs in a test environment. */
const label = isTest ? ` ${environment.name}` : '';

/** What runs here, for whoever asks for help. */
export function AboutSection() {
  const isExtended = useFlag('showExtendedAppDetails');
  const question = { queryKey: ['device'], queryFn: deviceDetails, staleTime: Number.POSITIVE_INFINITY };
  const { data: device = [] } = useQuery(question);
  return (
    <section className={styles.about}>
      <p>{[t('appVersion', { version: appVersion + label }), ...device].join(' · ')}</p>
      {isTest && <p>Numer kasy: {environment.deviceNumber}</p>}
      {isExtended && <Diagnostics branch={`master${label}`} />}
    </section>
  );
}
