import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { queryClient } from '#core/queries';
import { formatApiDate, formatApiDay } from '#core/time/warsaw-time';
import { cardOfferCode } from '#records/offers/offer-codes';
import { fullFare, purchaseDiscountCode } from '#records/offers/sale-discount';
import { documentChangeCodes, documentTypeCodes } from '#records/sale-codes';
import type { ChangeTransportDocumentRequest } from '#records/sale-requests/document-requests';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { removeTicketGroup } from '#store/ticket-store';
import { distrustAnswers } from '#tickets/update/newest-answer';
import { renewPurchase } from '#tickets/update/renew-purchase';
import { renewalKey } from '#wallet/ticket/renewal';

/**
 * Takes a ticket of a ticket office out of the traveller's account, and then off the phone. Where the call fails, the service
 * may have done it all the same: then it no longer has the ticket.
 */
export async function removeAddedTicket(ticket: Ticket, purchase: TicketGroup): Promise<void> {
  const numbers = purchaseNumbers(purchase);
  // An update may have asked for it just before, and would bring it back.
  const trustAnswers = distrustAnswers(numbers);
  try {
    await postSale(removalRequest(ticket), v.object({})).finally(trustAnswers);
  } catch (failure) {
    const isStillThere = await renewPurchase(numbers).then(Boolean, () => true);
    if (isStillThere) throw failure;
  }
  await removeTicketGroup(purchase);
  // A seat that was reserved with it asks for it again as soon as that is back in view.
  void queryClient.invalidateQueries({ queryKey: [renewalKey], refetchType: 'none' });
}

/** Offers with a higher code are only known to the app. */
const highestOffer = 8_999;

export function removalRequest(ticket: Ticket): ChangeTransportDocumentRequest {
  const { sections, travelers, offerCode, saleDate, validFrom, validTo } = ticket;
  const fullFares = travelers.filter(({ discountCode }) => purchaseDiscountCode(discountCode) === fullFare);
  return {
    metoda: 'zmienDokumentPrzewozowy',
    operacja: documentChangeCodes.remove,
    typDokumentu: offerCode === cardOfferCode ? documentTypeCodes.card : documentTypeCodes.ticket,
    seriaDokumentu: ticket.ticketSeries,
    numerDokumentu: String(ticket.ticketNo),
    dataSprzedazy: saleDate ? formatApiDate(saleDate) : null,
    obowiazujeOd: validFrom ? formatApiDay(validFrom) : null,
    obowiazujeDo: validTo ? formatApiDay(validTo) : null,
    numerOferty: offerCode <= highestOffer ? offerCode : 0,
    klasa: sections[0]?.carriageClass || 2,
    liczbaN: Math.max(1, fullFares.length),
    liczbaU: travelers.length - fullFares.length,
    kodZnizki: travelers[0]?.discountCode ?? 1,
    stacjaOdjazdu: sections[0]?.stationFromCode.value ?? 0,
    stacjaPrzyjazdu: sections.at(-1)?.stationToCode.value ?? 0,
    odleglosc: sections.reduce((total, { sectionLength }) => total + sectionLength, 0),
    podrozny: ticket.travelerName,
  };
}
