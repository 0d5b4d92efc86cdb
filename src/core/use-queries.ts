import { type UseQueryOptions, type UseQueryResult, useQueries as useQueriesOf } from '@tanstack/react-query';
import { queryClient } from './queries';

/** Asks a list of questions of one kind, as `useQuery` asks one. The search form needs none, and loads without it. */
export function useQueries<Answer>(
  questions: readonly UseQueryOptions<Answer>[],
): readonly UseQueryResult<Answer>[] {
  return useQueriesOf({ queries: questions }, queryClient);
}
