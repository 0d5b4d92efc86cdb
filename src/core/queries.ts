import {
  CancelledError,
  type FetchQueryOptions,
  onlineManager,
  type Query,
  QueryCache,
  QueryClient,
  QueryObserver,
  type QueryObserverOptions,
  type UseQueryOptions,
  type UseQueryResult,
  useQuery as useQueryOf,
} from '@tanstack/react-query';
import { onEvent } from './event-bus';
import { isOffline, useGatewayState } from './gateway/gateway-state';
import { logException } from './reports/log';
import { onUserChange } from './session/user-change';
import { onClockChange } from './time/service-clock';

/** Remembers what views have asked the gateway and the database. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({ onError: (error) => logException(error) }),
  defaultOptions: {
    queries: {
      /** A question whose answer changes sooner, later or never says so itself. */
      staleTime: 60_000,
      // Calls wait long enough by themselves, and whoever has no network wants to know it.
      retry: false,
      // The database answers without a network too.
      networkMode: 'always',
      refetchOnReconnect: true,
    },
  },
});
queryClient.mount();
// The library takes each start for one with a network. After one without it would miss that questions can be answered again.
const followGateway = () => onlineManager.setOnline(!isOffline());
useGatewayState.subscribe(followGateway);
// That there is none may have turned out before this was loaded.
followGateway();

/**
 * Asks the gateway or the database for what a view shows. The key names all that the answer depends on, and begins with the
 * table's name where that is one of the operator's tables, or the purchases'.
 *
 * Views use this one and not the library's own, which would need its client around the whole app, at its start.
 */
export function useQuery<Answer, Selected = Answer>(
  question: UseQueryOptions<Answer, Error, Selected>,
): UseQueryResult<Selected> {
  return useQueryOf(question, queryClient);
}

/** For what comes by itself or not at all, without a word and without a button: as long as it fails, it is asked for again. */
export const untilAnswered = {
  refetchInterval: ({ state }: { state: { status: string } }) => state.status === 'error' && 60_000,
};

/**
 * Asks outside of all views for what is the same for every traveller. Who is signed in may change meanwhile, which cancels all
 * questions: this one is then asked again.
 */
export function askAnew<Answer>(question: FetchQueryOptions<Answer>): Promise<Answer> {
  const ask = () => queryClient.fetchQuery({ ...question, staleTime: 0 });
  return ask().catch((error) => {
    if (error instanceof CancelledError) return ask();
    throw error;
  });
}

/** Keeps asking outside of all views. What it gives back ends that. */
export function followQuestion<Answer>(
  question: QueryObserverOptions<Answer>,
  take: (answer: Answer) => void,
): () => void {
  return new QueryObserver(queryClient, question).subscribe(({ data }) => {
    if (data !== undefined) take(data);
  });
}

onUserChange(() => void queryClient.resetQueries());

// The library dates answers by the phone's clock. After that has been set back, they would count as new until it is as late again.
onClockChange(() => {
  const isFromLater = ({ state }: Query) => state.dataUpdatedAt > Date.now();
  void queryClient.invalidateQueries({ predicate: isFromLater });
});

onEvent('TableReplacedEvent', async (table) => {
  // Whoever keeps the table in memory hears of it at the same time, and has to forget it first.
  await undefined;
  void queryClient.invalidateQueries({ queryKey: [table] });
});
