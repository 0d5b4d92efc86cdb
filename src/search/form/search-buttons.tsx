import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { hasAllStations, type Journey } from '#travel/journey';
import styles from './search-buttons.module.css';

interface Props {
  journey: Journey;
  /** Whether nothing is wrong with the journey. */
  isSound: boolean;
  /** While something is still missing that the search needs. */
  isWaiting: boolean;
  onCancel: () => void;
  onSearch: () => Promise<void>;
}

/** Leads from the form to the connections, or back to an empty form. While the sale pauses, nothing is searched. */
export function SearchButtons({ journey, isSound, isWaiting, onCancel, onSearch }: Props) {
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const isComplete = hasAllStations(journey);
  return (
    <div className={styles.buttons}>
      <Button variant="secondary" onPress={onCancel}>
        {t('clear')}
      </Button>
      {!isPausing && (
        <Button isDisabled={!isComplete || !isSound} isPending={isWaiting} onPress={onSearch}>
          {t(isComplete ? 'searchConnection' : 'selectStationBack')}
        </Button>
      )}
    </div>
  );
}
