import { errorText } from '#core/gateway/error-text';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { showNotice } from '#design/feedback/notices';
import { stations } from '#store/tables/station-table';

async function downloadStations(): Promise<void> {
  try {
    const { referenceTasks } = await import('#store/reference-update');
    await referenceTasks.find(({ name }) => name === stations.name)?.update();
  } catch (error) {
    showNotice({ level: 'error', text: errorText(error) });
  }
}

/** For a newcomer who is here before the stations are. The app is fetching them, and they show by themselves when they come. */
export function MissingStations() {
  return (
    <EmptyState icon="train" text={t('stationsOnTheirWay')}>
      <Button variant="secondary" onPress={downloadStations}>
        {t('tryAgain')}
      </Button>
    </EmptyState>
  );
}
