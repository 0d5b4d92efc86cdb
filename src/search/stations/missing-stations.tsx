import { useQuery } from '#core/queries';
import { t } from '#core/texts/translations';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { LoadingDots } from '#design/feedback/loading-dots';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';

const missingStationsKey = 'missingStations';

/**
 * For a newcomer who is here before the stations are. They show by themselves when they come; what keeps them from coming is
 * told, and they are asked for again.
 */
export function MissingStations() {
  const { error, refetch } = useQuery({
    queryKey: [missingStationsKey],
    queryFn: () => fetchTables([stations]),
    refetchInterval: 5_000,
  });
  if (error) return <ErrorState error={error} onRetry={refetch} />;
  return (
    <EmptyState icon="train" text={t('stationsOnTheirWay')}>
      <LoadingDots />
    </EmptyState>
  );
}
