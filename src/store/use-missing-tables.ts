import { useQuery } from '#core/queries';
import { fetchTables } from './fetch-tables';

const missingTablesKey = 'missingTables';

/**
 * For a newcomer who is quicker than the operator's data: fetches tables while some are missing. What keeps them from coming is
 * told as the problem, and they are asked for again.
 */
export function useMissingTables(tables: readonly { readonly name: string }[], isMissing: boolean) {
  return useQuery({
    queryKey: [missingTablesKey, ...tables.map(({ name }) => name)],
    queryFn: () => fetchTables(tables),
    enabled: isMissing,
    retry: true,
    retryDelay: 5_000,
  });
}
