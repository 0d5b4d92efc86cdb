import { useQuery } from '../core/queries';
import { find, type Table } from './table';

/** All that a table of the operator's holds, for a view. On a newcomer's device it may still be on its way. */
export function useRows<Entry>(table: Table<Entry>): readonly Entry[] {
  return useQuery({ queryKey: [table.name], queryFn: () => find(table) }).data ?? [];
}
