import { useQuery } from '#core/queries';
import { stationsQuestion } from '#store/station-directory';
import { railwayCompanies, saleDiscounts } from '#store/tables/reference-tables';
import { stations } from '#store/tables/station-table';
import { useMissingTables } from '#store/use-missing-tables';
import { useRows } from '#store/use-rows';
import { useTariff } from '#travel/tariff';
import type { ProfileTerms } from './journey-of-profile';

const neededTables = [stations, saleDiscounts, railwayCompanies];

/** What the codes in profiles mean, as soon as the device knows it. Until then `missing` tells what keeps it from that. */
export function useProfileTerms(isNeeded: boolean) {
  const tariff = useTariff();
  const { data: directory } = useQuery(stationsQuestion);
  const companies = useRows(railwayCompanies);
  const isKnown = [directory?.stations, tariff.discounts, companies].every((rows) => rows && rows.length > 0);
  const terms: ProfileTerms | undefined =
    directory && isKnown ? { tariff, stations: directory, railwayCompanies: companies } : undefined;
  return { terms, missing: useMissingTables(neededTables, isNeeded && !terms) };
}
