import type { TrainWithKitchen } from '#catering/kitchen/sent-orders';
import { ticketLists, useTrainsWithKitchen } from '#catering/kitchen/trains-with-kitchen';
import { SeatPlace } from '#catering/seat-place';
import { t } from '#core/texts/translations';
import { TrainBadge } from '#design/cards/train-badge';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { MessageBox } from '#design/feedback/message-box';
import { Icon } from '#design/icons/icon';
import { NothingStored } from '#wallet/lists/nothing-stored';
import { HowItWorks } from './how-it-works';
import styles from './train-list.module.css';

/** The trains on which the traveller can order now, or how that works. */
export function TrainList({ onChoose }: { onChoose: (train: TrainWithKitchen) => void }) {
  const { trains, hasClosed, error, askAgain } = useTrainsWithKitchen();
  if (!trains) {
    if (error) return <ErrorState error={error} onRetry={askAgain} />;
    return <Loading text={t('mGastrelTrainsPleaseWait')} />;
  }
  if (trains.length === 0) {
    return (
      <NothingStored lists={ticketLists}>
        {hasClosed && <MessageBox level="information" text={t('kitchenIsClosed')} />}
        <HowItWorks />
      </NothingStored>
    );
  }
  return (
    <>
      <h2 className={styles.question}>{t('mGastrelTrainList')}</h2>
      {trains.map((train) => (
        <button key={train.number} type="button" className={styles.train} onClick={() => onChoose(train)}>
          <span>
            <strong>
              {train.relation.split(/(?<=– )/).map((end) => (
                <span key={end}>{end}</span>
              ))}
            </strong>{' '}
            <span>
              <KitchenName name={train.name} />
            </span>{' '}
            <SeatPlace {...train} />
          </span>
          <Icon name="right" />
        </button>
      ))}
    </>
  );
}

/** Kitchens bear the name of their train: "VXA 1008 Latarnik". */
function KitchenName({ name }: { name: string }) {
  const [, category, rest] = /^(\p{Lu}{2,4}) (\d.*)$/u.exec(name) ?? [];
  if (!category) return name;
  return (
    <>
      <TrainBadge category={category} /> {rest}
    </>
  );
}
