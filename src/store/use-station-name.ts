import { useQuery } from '#core/queries';
import { t } from '#core/texts/translations';
import type { StationCode } from '#records/stations/station-code';
import { stationsQuestion } from './station-directory';

/** The names of stations. Until they are read, each keeps its line. */
export function useStationName(): (code: StationCode) => string {
  const { data: directory } = useQuery(stationsQuestion);
  return (code) => (directory ? (directory.find(code)?.name ?? t('unknownStation')) : '\u00a0');
}
