import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { money } from '#records/money';
import { listOf } from '#records/services/read-values';
import { whole } from '#records/services/reference-values';
import { ticketTransaction } from '#records/tickets/read-ticket';
import type { TicketTransaction } from '#records/tickets/ticket';
import type { Travel } from '#travel/travel';
import type { LuggagePrices } from './registered-sale';
import { additionalTicketRequest } from './request-at-home';

interface RegisteredLuggage {
  readonly prices: LuggagePrices;
  readonly transactions: readonly TicketTransaction[];
}

const registeredLuggage = v.pipe(
  v.object({
    piesCena: whole,
    piesPtuKwota: whole,
    piesPtuProcent: whole,
    piesPrzewodnikCena: whole,
    piesPrzewodnikPtuKwota: whole,
    piesPrzewodnikPtuProcent: whole,
    bagazCena: whole,
    bagazPtuKwota: whole,
    bagazPtuProcent: whole,
    transakcjeNr: listOf(ticketTransaction),
  }),
  v.transform(
    (answer): RegisteredLuggage => ({
      prices: {
        dog: money({ gross: answer.piesCena, vat: answer.piesPtuKwota, vatRate: answer.piesPtuProcent }),
        guideDog: money({
          gross: answer.piesPrzewodnikCena,
          vat: answer.piesPrzewodnikPtuKwota,
          vatRate: answer.piesPrzewodnikPtuProcent,
        }),
        baggage: money({
          gross: answer.bagazCena,
          vat: answer.bagazPtuKwota,
          vatRate: answer.bagazPtuProcent,
        }),
      },
      transactions: answer.transakcjeNr,
    }),
  ),
);

/** Adds the dogs and the luggage of a travel to its registered ticket. */
export async function registerLuggage(travel: Travel, transactionNo: number): Promise<RegisteredLuggage> {
  if (travel.additionalTickets.every((ticket) => ticket === 'bike')) return { prices: {}, transactions: [] };
  return postSale(additionalTicketRequest(travel, transactionNo), registeredLuggage);
}
