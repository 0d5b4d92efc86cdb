import * as v from 'valibot';
import { eventBusFire } from '#core/event-bus';
import { ApiError } from '#core/gateway/api-error';
import { postSale, upToDateCode } from '#core/gateway/sale-api';
import { logBanner, logException, logGreen, logLine, logRule } from '#core/reports/log';
import { fromMillisecondsSinceEpoch, toServiceText } from '#core/time/warsaw-time';
import { additionalFee } from '#records/offers/additional-fee';
import { discount } from '#records/offers/discount';
import { offer } from '#records/offers/offer';
import { internationalSaleDiscount, saleDiscount } from '#records/offers/sale-discount';
import { withSeasonCard } from '#records/offers/season-card';
import { seasonOffer } from '#records/offers/season-offer';
import { seasonOfferGroup } from '#records/offers/season-offer-group';
import type { ReferenceDataRequest } from '#records/sale-requests/reference-data-request';
import { station } from '#records/stations/station';
import { commercialAttribute } from '#records/trains/commercial-attribute';
import { placeKind, placeLocation, placesType } from '#records/trains/place';
import { railwayCompany } from '#records/trains/railway-company';
import type { Table } from './columns';
import { database } from './connection/database';
import { needsSequentialUpdate } from './needs-update';
import { count, replaceAll } from './table';
import { offers } from './tables/offer-tables';
import {
  additionalFees,
  commercialAttributes,
  discounts,
  internationalSaleDiscounts,
  placeKinds,
  placeLocations,
  placesTypes,
  railwayCompanies,
  saleDiscounts,
} from './tables/reference-tables';
import { seasonOfferGroups, seasonOffers } from './tables/season-offer-tables';
import { stations } from './tables/station-table';

declare module '#core/event-bus' {
  interface AppEvents {
    /** The table with this name has new data: of the operator all at once, of the traveller's purchases some. */
    TableReplacedEvent: string;
  }
}

/** Something that the app keeps up to date. */
export interface UpdateTask {
  readonly name: string;
  /** Already asks the gateway for what `update` will store, so that several tasks don't wait one after another. */
  readonly ask?: () => Promise<unknown>;
  /** Answers whether there was nothing new. When it fails, what there was is still there. */
  readonly update: () => Promise<boolean>;
}

/** The operator's tables in the order in which they are written: table, method, key of the answer, reader of an entry. */
export const referenceTasks: readonly UpdateTask[] = [
  copyOf(stations, 'pobierzStacje', 'stacje', station),
  copyOf(offers, 'pobierzOferty', 'oferty', offer),
  copyOf(seasonOfferGroups, 'pobierzOfertyOkresoweRodzaje', 'ofertyOkresoweRodzaje', seasonOfferGroup),
  copyOf(saleDiscounts, 'pobierzZnizkiZakupowe', 'znizkiZakupowe', saleDiscount),
  copyOf(seasonOffers, 'pobierzOfertyOkresowe', 'ofertyOkresowe', seasonOffer, withSeasonCard),
  copyOf(internationalSaleDiscounts, 'pobierzZnizkiMiedzynarodowe', 'znizki', internationalSaleDiscount),
  copyOf(discounts, 'pobierzZnizki', 'znizki', discount),
  copyOf(railwayCompanies, 'pobierzSpolkiKolejowe', 'spolkiKolejowe', railwayCompany),
  copyOf(commercialAttributes, 'pobierzAtrybutyHandlowe', 'atrybutyHandlowe', commercialAttribute),
  copyOf(placeLocations, 'pobierzUsytuowanie', 'usytuowania', placeLocation),
  copyOf(placeKinds, 'pobierzRodzajeMiejsc', 'rodzajeMiejsc', placeKind),
  copyOf(placesTypes, 'pobierzTypyMiejsc', 'typyMiejsc', placesType),
  copyOf(additionalFees, 'pobierzOplatyDodatkowe', 'oplatyDodatkowe', additionalFee),
];

/**
 * Asks for everything at once, and does the tasks one after another. Where one fails the others go on; the answer names those
 * that did. Features add their own tasks behind those of the operator's tables.
 */
export async function runReferenceDataUpdate(
  tasks: readonly UpdateTask[] = referenceTasks,
): Promise<readonly UpdateTask[]> {
  if (await needsSequentialUpdate()) logLine('YSR Update: Updating sequentially...');
  else logGreen('YSR Update: Updating in background...');
  // A failure is told when the task has its turn.
  for (const { ask } of tasks) ask?.().catch(() => undefined);
  const failed: UpdateTask[] = [];
  let allUpToDate = true;
  for (const task of tasks) {
    try {
      if (!(await run(task))) allUpToDate = false;
    } catch (error) {
      logException(error);
      failed.push(task);
    }
  }
  logLine(`YSR Update: ${allUpToDate && failed.length === 0}`);
  return failed;
}

async function run({ name, update }: UpdateTask): Promise<boolean> {
  logBanner(`Updating ${name}`);
  const upToDate = await update();
  if (upToDate) logLine('- table is up to date');
  logRule();
  return upToDate;
}

/** Keeps a table a copy of what the operator publishes, with what `complete` makes of it. It is replaced whole or not at all. */
function copyOf<Entry>(
  table: Table<Entry>,
  method: ReferenceDataRequest['metoda'],
  answerKey: string,
  reader: v.GenericSchema<unknown, Entry>,
  complete = (entries: readonly Entry[]) => entries,
): UpdateTask {
  // Whoever asks while an answer is on its way, or not stored yet, waits for that one.
  let asked: Promise<readonly Entry[]> | undefined;
  let running: Promise<boolean> | undefined;
  const ask = () => {
    asked ??= newestDate(table).then((newest) => download(method, newest, answerKey, reader));
    return asked;
  };
  async function refresh(): Promise<boolean> {
    const downloaded = await ask();
    const entries = complete(downloaded);
    if (downloaded.length === 0 && (entries.length === 0 || (await count(table)) > 0)) return true;
    await replaceAll(table, entries);
    eventBusFire('TableReplacedEvent', table.name);
    logGreen(`- downloaded records: ${downloaded.length}`);
    logGreen(`- inserted records: ${entries.length}`);
    return false;
  }
  const update = () => {
    running ??= refresh().finally(() => {
      asked = undefined;
      running = undefined;
    });
    return running;
  };
  return { name: table.name, ask, update };
}

/** All entries of a table, or none where nothing has changed since the date. */
async function download<Entry>(
  method: ReferenceDataRequest['metoda'],
  since: string | null,
  answerKey: string,
  reader: v.GenericSchema<unknown, Entry>,
): Promise<readonly Entry[]> {
  const answer = v.object({ [answerKey]: v.array(reader) });
  try {
    const { [answerKey]: entries = [] } = await postSale(
      { metoda: method, ostatniaAktualizacjaData: since },
      answer,
    );
    return entries;
  } catch (error) {
    if (error instanceof ApiError && error.messages[0]?.code === upToDateCode) return [];
    throw error;
  }
}

/** The date of the newest entry; null, which asks for everything, where there is none. */
async function newestDate<Entry>({ name, columns }: Table<Entry>): Promise<string | null> {
  if (!('updatedOn' in columns)) return null;
  const [newest] = await database.select(`SELECT updatedOn FROM ${name} ORDER BY updatedOn DESC LIMIT 1`);
  return newest ? toServiceText(fromMillisecondsSinceEpoch(Number(newest.updatedOn))) : null;
}
