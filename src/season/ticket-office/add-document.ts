import * as v from 'valibot';
import { hasDoneNothing, isRefusal } from '#core/gateway/api-error';
import { postSale } from '#core/gateway/sale-api';
import { session, sessionOfNow } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { formatApiDate, formatApiDay } from '#core/time/warsaw-time';
import { documentChangeCodes } from '#records/sale-codes';
import type { TransportDocumentRequest } from '#records/sale-requests/document-requests';
import { type TransportDocument, transportDocument } from '#records/tickets/transport-document';
import { findTicketGroup } from '#store/ticket-store';
import { renewPurchase } from '#tickets/update/renew-purchase';
import { updateTickets } from '#tickets/update/update-tickets';
import { isExact } from './ticket-number';

/** By what the ticket office finds a ticket or a card. */
export type WantedDocument = Omit<TransportDocumentRequest, 'metoda'>;

/**
 * Puts what was bought at a ticket office into the traveller's account and their wallet. When it fails, the account doesn't hold
 * it. Where nobody could be asked about that, the outcome is unknown, and the next update of the wallet tells.
 */
export async function addDocument(wanted: WantedDocument): Promise<'added' | 'unknown'> {
  const isTheirs = sessionOfNow();
  const { userId } = session();
  const document = await findDocument(wanted);
  const numbers = { transactionNo: 0, ticketSeries: document.series, ticketNo: Number(document.number) };
  const wasThere = (await findTicketGroup(userId, numbers)) !== undefined;
  if (!isTheirs()) throw t('exceptionCantAddTicket');

  const failure: unknown = await change(document, 'save').then(
    () => undefined,
    (reason) => reason,
  );
  if (hasDoneNothing(failure)) throw failure;
  // Whoever has logged in since can't be asked about it, and mustn't get it.
  if (!isTheirs()) return leaveToUpdate();
  let refusal: unknown;
  try {
    if (await renewPurchase(numbers)) return 'added';
  } catch (reason) {
    if (!isRefusal(reason)) return leaveToUpdate();
    refusal = reason;
  }
  if (!wasThere && !(isTheirs() && (await takeBack(document)))) return leaveToUpdate();
  throw refusal ?? t('exceptionCantAddTicket');
}

/** Without a network it fails, and is done again as soon as there is one. */
function leaveToUpdate(): 'unknown' {
  void updateTickets({ kind: 'seasonTickets' }, { isForced: true });
  return 'unknown';
}

/** The only document that was meant, in a form that can be kept. */
async function findDocument(wanted: WantedDocument): Promise<TransportDocument> {
  const documents = v.nullish(v.array(transportDocument(wanted.typDokumentu)), []);
  const { dokumentyPrzewozowe: found } = await postSale(
    { metoda: 'pobierzDokumentPrzewozowy', ...wanted },
    v.object({ dokumentyPrzewozowe: documents }),
  );
  const [document] = found;
  if (!document) throw t('seasonTicketNotFound');
  if (found.length > 1) throw t('seasonTicketNotUnique');
  if (!isExact(document.number)) throw t('exceptionCantAddTicket');
  return document;
}

/** Takes a ticket that the service doesn't give off the account again. A refusal says that it isn't there. */
function takeBack(document: TransportDocument): Promise<boolean> {
  return change(document, 'remove').then(() => true, isRefusal);
}

function change(document: TransportDocument, operation: keyof typeof documentChangeCodes): Promise<unknown> {
  const { saleDate, validFrom, validTo } = document;
  const request = {
    metoda: 'zmienDokumentPrzewozowy',
    operacja: documentChangeCodes[operation],
    typDokumentu: document.documentType,
    seriaDokumentu: document.series,
    numerDokumentu: document.number,
    dataSprzedazy: saleDate ? formatApiDate(saleDate) : null,
    obowiazujeOd: validFrom ? formatApiDay(validFrom) : null,
    obowiazujeDo: validTo ? formatApiDay(validTo) : null,
    numerOferty: document.offerCode,
    klasa: document.trainClass,
    liczbaN: document.fullFares,
    liczbaU: document.reducedFares,
    kodZnizki: document.discountCode,
    stacjaOdjazdu: document.stationFromCode.value,
    stacjaPrzyjazdu: document.stationToCode.value,
    odleglosc: document.distance,
    podrozny: document.travelerName,
  } as const;
  return postSale(request, v.object({}));
}
