import { openDialog } from '#core/navigation/screens';
import { currentLanguage, t } from '#core/texts/translations';
import { Sheet } from '#design/feedback/sheet';
import { Icon } from '#design/icons/icon';
import { serviceIcons } from '#design/icons/service-icons';
import { type LocalizedNames, textFor } from '#records/services/localized-names';
import styles from './train-services.module.css';

export interface TrainService {
  /** The code that timetables print. */
  readonly key: string;
  readonly names: LocalizedNames;
}

interface Props {
  services: readonly TrainService[];
}

/** What a train offers, in a few icons that open the whole list. */
export function TrainServices({ services }: Props) {
  if (services.length === 0) return null;
  const openList = () =>
    openDialog<never>((answer) => <ServicesSheet services={services} onClose={() => answer()} />);
  return (
    <button
      type="button"
      className={styles.row}
      aria-label={t('servicesAvailableOnTrain')}
      onClick={() => void openList()}
    >
      {services.slice(0, 4).map(({ key }) => (
        <ServiceIcon key={key} service={key} />
      ))}
      <Icon name="info" />
    </button>
  );
}

function ServicesSheet({ services, onClose }: Props & { onClose: () => void }) {
  return (
    <Sheet title={t('servicesAvailableOnTrain')} onClose={onClose}>
      <ul className={styles.list}>
        {services.map(({ key, names }) => (
          <li key={key}>
            <ServiceIcon service={key} />
            <span>{textFor(names, currentLanguage())}</span>
          </li>
        ))}
      </ul>
    </Sheet>
  );
}

function ServiceIcon({ service }: { service: string }) {
  const name = serviceIcons.get(service);
  return name && <Icon name={name} />;
}
