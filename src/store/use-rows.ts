import { queryClient, useQuery } from '#core/queries';
import type { Table } from './columns';
import { find } from './table';

/** The question for all that a table of the operator's holds. It is read once for everybody who asks, until it says that it has changed. */
function rowsQuestion<Entry>(table: Table<Entry>) {
  return { queryKey: [table.name], queryFn: () => find(table), staleTime: Number.POSITIVE_INFINITY };
}

const noRows: readonly never[] = [];

/** The same for a view. On a newcomer's device the table may still be on its way. */
export function useRows<Entry>(table: Table<Entry>): readonly Entry[] {
  return useQuery(rowsQuestion(table)).data ?? noRows;
}

/** The same for what happens at a tap. */
export async function knownRows<Entry>(table: Table<Entry>): Promise<readonly Entry[]> {
  const question = rowsQuestion(table);
  await queryClient.prefetchQuery(question);
  return queryClient.getQueryData<readonly Entry[]>(question.queryKey) ?? noRows;
}
