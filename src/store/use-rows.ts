import { useQuery } from '#core/queries';
import type { Table } from './columns';
import { find } from './table';

/** The question for all that a table of the operator's holds. It is read once for everybody who asks. */
export function rowsQuestion<Entry>(table: Table<Entry>) {
  return { queryKey: [table.name], queryFn: () => find(table) };
}

const noRows: readonly never[] = [];

/** The same for a view. On a newcomer's device the table may still be on its way. */
export function useRows<Entry>(table: Table<Entry>): readonly Entry[] {
  return useQuery(rowsQuestion(table)).data ?? noRows;
}
