import { Hono } from 'hono';
import { Temporal } from 'temporal-polyfill';
import * as v from 'valibot';
import { saleMessage } from '../sale-message.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import { additionalFees } from './additional-fees.ts';
import { commercialAttributes } from './commercial-attributes.ts';
import { discounts } from './discounts.ts';
import { internationalDiscounts } from './international-discounts.ts';
import { offers } from './offers.ts';
import { placeKinds } from './place-kinds.ts';
import { placeLocations } from './place-locations.ts';
import { placeTypes } from './place-types.ts';
import { railwayCompanies } from './railway-companies.ts';
import type { ReferenceTable } from './reference-table.ts';
import { saleDiscounts } from './sale-discounts.ts';
import { seasonOfferGroups } from './season-offer-groups.ts';
import { seasonOffers } from './season-offers.ts';
import { stations } from './stations.ts';

const tables: readonly ReferenceTable[] = [
  stations,
  offers,
  seasonOfferGroups,
  saleDiscounts,
  seasonOffers,
  internationalDiscounts,
  discounts,
  railwayCompanies,
  commercialAttributes,
  placeLocations,
  placeKinds,
  placeTypes,
  additionalFees,
];

/**
 * When the tables were last changed, in Warsaw time: whoever changes one starts the gateway anew. Every entry of an answer carries it, and
 * apps ask only for what is newer.
 */
const updatedOn = `${dateTimeText(warsawNow())}.000`;

const updateRequest = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({
    urzadzenieNr: v.number(),
    metoda: v.string(),
    ostatniaAktualizacjaData: v.nullish(
      v.pipe(v.string(), v.regex(/^\d{4}(-\d\d){2}[T ]\d\d(:\d\d){2}/, 'must be a date and time')),
    ),
  }),
);

/** Gives a whole table to whoever has an older one, and else only says that theirs is up to date. */
export function updateService() {
  return new Hono().post('/', async (c) => {
    const request = v.safeParse(updateRequest, await c.req.text());
    if (!request.success) return c.json({ message: v.summarize(request.issues) }, 400);

    const { metoda, ostatniaAktualizacjaData: known } = request.output;
    const table = tables.find(({ method }) => method === metoda);
    if (!table) return c.json({ bledy: [saleMessage(1, `Nieznana metoda: ${metoda}`)] });

    const { answerKey, entries, alwaysWhole } = table;
    if (known && !alwaysWhole && momentOf(known) >= momentOf(updatedOn)) {
      return c.json({ bledy: [saleMessage(90, 'Dane są aktualne')] });
    }
    return c.json({
      bledy: [],
      [answerKey]: entries.map((entry) => ({ ...entry, aktualizacjaData: updatedOn })),
    });
  });
}

/** Without an offset, a text tells Warsaw time. */
function momentOf(text: string): number {
  return Temporal.ZonedDateTime.from(`${text}[Europe/Warsaw]`, { offset: 'use' }).epochMilliseconds;
}
