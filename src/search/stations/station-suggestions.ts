import { useDeferredValue, useEffect, useMemo } from 'react';
import { useQuery } from '#core/queries';
import { announce } from '#design/feedback/announce';
import { stationsQuestion } from '#store/station-directory';
import { type StationKinds, suggestionsAloud, suggestStations } from './station-search';

/** How long nobody types before the screen reader tells what was found, in milliseconds. */
const typingPause = 300;

/**
 * What was found for a text, as far as the list has come: a letter shows at once and the list a moment later, so that a slow
 * phone keeps up with quick fingers.
 */
export function useStationSuggestions(text: string, kinds: StationKinds) {
  const question = useQuery(stationsQuestion);
  const directory = question.data;
  const listedText = useDeferredValue(text);
  const suggestions = useMemo(
    () => (directory?.stations.length ? suggestStations(directory, listedText, kinds) : []),
    [directory, listedText, kinds],
  );
  useEffect(() => {
    if (!directory?.stations.length) return;
    const timer = setTimeout(() => announce(suggestionsAloud(suggestions)), typingPause);
    return () => clearTimeout(timer);
  }, [directory, suggestions]);
  return { question, listedText, suggestions };
}
