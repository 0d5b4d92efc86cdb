import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { useQuery } from '#core/queries';
import { endOfDay, formatApiDate, timeOnDay } from '#core/time/warsaw-time';
import { co2Compensation } from '#records/offers/additional-fee';
import { listOf } from '#records/services/read-values';
import { whole } from '#records/services/reference-values';

const kilograms = v.pipe(
  v.nullish(v.pipe(v.number(), v.minValue(0)), 0),
  v.transform((hundredths) => hundredths / 100),
);

const footprint = v.pipe(
  v.object({ pociag: kilograms, samochod: kilograms, samolot: kilograms }),
  v.transform((answer) => ({ train: answer.pociag, car: answer.samochod, airplane: answer.samolot })),
);

/** The kilograms of CO₂ that all of somebody's journeys have caused, and what they would have by car or plane. */
export type Footprint = Readonly<v.InferOutput<typeof footprint>>;

/** Whatever was bought or given back since, both count as of the opening of the page. */
const asOfNow = { staleTime: 0 };

export function useFootprint() {
  return useQuery({
    queryKey: ['footprint'],
    queryFn: ({ signal }) => postSale({ metoda: 'pobierzSladWeglowy' }, footprint, { signal }),
    ...asOfNow,
  });
}

const fees = v.object({ oplatyDodatkowe: listOf(v.object({ kod: whole, kwota: whole })) });

/** What the traveller gave for the climate in a year, in grosze. */
export async function fetchDonations(year: number, signal?: AbortSignal): Promise<number> {
  const request = {
    metoda: 'pobierzDaneOplatDodatkowych',
    dataOd: formatApiDate(timeOnDay(Temporal.PlainDate.from({ year, month: 1, day: 1 }))),
    dataDo: formatApiDate(endOfDay(timeOnDay(Temporal.PlainDate.from({ year, month: 12, day: 31 })))),
  } as const;
  const { oplatyDodatkowe } = await postSale(request, fees, { signal });
  return oplatyDodatkowe
    .filter(({ kod }) => kod === co2Compensation)
    .reduce((sum, { kwota }) => sum + kwota, 0);
}

export function useDonations(year: number) {
  return useQuery({
    queryKey: ['donations', year],
    queryFn: ({ signal }) => fetchDonations(year, signal),
    ...asOfNow,
  });
}
