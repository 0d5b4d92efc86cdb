import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { compress } from 'hono/compress';
import { createAccounts } from './accounts/account.ts';
import { accountService } from './accounts/account-service.ts';
import { availabilityService } from './availability/availability-service.ts';
import type { TakenPlaces } from './availability/free-places.ts';
import { placeCalls } from './availability/place-calls.ts';
import { cateringService } from './catering/catering-service.ts';
import { kitchenCalls } from './catering/kitchen-calls.ts';
import type { Kitchens } from './catering/kitchens.ts';
import { createOrders } from './catering/orders.ts';
import { companyRegister } from './company-register/company-register.ts';
import { type Report as CrewReport, crewService } from './crew/crew.ts';
import { crewPage } from './crew/crew-page.ts';
import { invoiceDocuments, ticketDocuments } from './documents/document-calls.ts';
import { faultCalls } from './faults/fault-calls.ts';
import { createFaults, type Faults } from './faults/faults.ts';
import { languageOf } from './language.ts';
import type { Mail } from './mail/mail.ts';
import { mailPage } from './mail/mail-page.ts';
import { apiKeys, refuseInvalidApiKey } from './operator/api-keys.ts';
import { configuration } from './operator/configuration.ts';
import { options } from './operator/options.ts';
import { texts } from './operator/texts.ts';
import { paymentPages } from './payments/payment-pages.ts';
import { paymentService } from './payments/payment-service.ts';
import { createPayments } from './payments/payments.ts';
import { updateService } from './reference/update-service.ts';
import { reports } from './reports.ts';
import { requiredHeaders } from './required-headers.ts';
import { createBooks } from './sale/books.ts';
import { booksCalls } from './sale/books-calls.ts';
import { footprintCalls } from './sale/footprint-calls.ts';
import { invoiceCalls } from './sale/invoice-calls.ts';
import { priceCalls } from './sale/sale-calls.ts';
import { saleService } from './sale/sale-service.ts';
import { ticketCalls } from './sale/ticket-calls.ts';
import { seatMapPictures } from './seat-maps/seat-map-pictures.ts';
import { seatMapService } from './seat-maps/seat-map-service.ts';
import { serverError } from './server-error.ts';
import { readSettings, type Settings } from './settings.ts';
import { signedInTraveller } from './sign-in/signed-in-traveller.ts';
import { tokenService } from './sign-in/token-service.ts';
import { createTokens } from './sign-in/tokens.ts';
import { ticketHunterPictures, ticketHunters } from './ticket-hunters/ticket-hunters.ts';
import { timetableService } from './timetable/timetable-service.ts';
import { trainInformation } from './timetable/train-information.ts';
import { createFirstTickets } from './wallet/first-tickets.ts';
import { sellAtTicketOffice } from './wallet/ticket-office.ts';
import { transportDocumentCalls, walletCalls } from './wallet/wallet-calls.ts';
import { weather } from './weather/weather.ts';
import { ideaList } from './web-content/idea-list.ts';
import { webSite } from './web-content/web-site.ts';
import { webShop } from './web-shop/web-shop.ts';

export interface Gateway {
  fetch: (request: Request) => Promise<Response>;
  faults: Faults;
  /**
   * Forgets all that its callers have changed: accounts, sessions and whatever else it remembers. A test can ask for travellers
   * who have tickets.
   */
  beginAnew: (settings?: Partial<Pick<Settings, 'hasTickets'>>) => void;
}

/** In bytes. All that is kept of a call comes in its body, and no call of the app needs more. */
const largestBody = 100_000;

/** Its pages lie at the app's address, where a script could read all that the app stores. None of them needs one. */
const withoutScripts = "script-src 'none'";

/** A stand-in for the operator's gateway. All it remembers lives in the object it gives. */
export function createGateway(): Gateway {
  const settings = readSettings();
  const faults = createFaults();
  let app = createApp(settings, faults);

  const server = new Hono()
    .use(compress())
    .use(async (c, next) => {
      await next();
      c.header('Content-Security-Policy', withoutScripts);
    })
    .use(
      bodyLimit({ maxSize: largestBody, onError: (c) => c.json({ message: 'The body is too large' }, 413) }),
    )
    .all('*', ({ req: { raw } }) => faults.around(raw, (bindings) => app.fetch(raw, bindings)))
    .onError((error) => {
      throw error;
    });

  return {
    fetch: async (request) => server.fetch(request),
    faults,
    beginAnew: (changed) => {
      app = createApp({ ...settings, ...changed }, faults);
    },
  };
}

/** The services, with the memory that they share. */
function createApp(settings: Settings, faults: Faults) {
  const accounts = createAccounts();
  const mails: Mail[] = [];
  const takenPlaces: TakenPlaces = new Set();
  const books = createBooks(takenPlaces, settings.holdingTime);
  sellAtTicketOffice(books);
  const giveFirstTickets = createFirstTickets(books, takenPlaces);
  const payments = createPayments(books, settings.bankPauses);
  const kitchens: Kitchens = new Map();
  const meals = createOrders(settings.cookingTimes);
  const crewReports: CrewReport[] = [];
  const tokens = createTokens(settings.tokenSecret, accounts);

  const gateway = new Hono()
    .get('/healthcheck', (c) => c.text('OK'))
    .route('/zlm/lang', texts())
    .route('/kolvenapl', webSite())
    .route('/wb', ticketHunterPictures())
    .route('/seat-map-pictures', seatMapPictures())
    .route('/web-shop', webShop(accounts, tokens))
    .route('/p24', paymentPages(payments, settings.merchant))
    .use(requiredHeaders)
    .route('/keys', apiKeys(settings.apiKeysCipher))
    .use(refuseInvalidApiKey)
    .route('/zlm/options', options())
    .route('/zlm/configuration', configuration(settings.restsAtNight))
    .route('/zlm/train-information', trainInformation())
    .route('/public/sso/oauth_server/oauth', tokenService(settings.clientCredential, accounts, tokens))
    .route('/private/sso/user_resource', accountService(accounts, tokens, mails))
    .route('/server/public/endpoint/Aktualizacja', updateService())
    .route('/server/public/endpoint/Pociagi', timetableService())
    .route('/server/public/endpoint/Sprzedaz', saleService(priceCalls(books)))
    .use('/server/private/*', signedInTraveller(tokens), (c, next) => {
      if (settings.hasTickets) giveFirstTickets(c.var.traveller, languageOf(c.req.raw));
      return next();
    })
    .route(
      '/server/private/endpoint/Sprzedaz',
      saleService(
        new Map([
          ...ticketCalls(books, takenPlaces),
          ...ticketDocuments(books),
          ...walletCalls(books),
          ...footprintCalls(books),
        ]),
      ),
    )
    .route('/server/private/endpoint/Dokumenty', saleService(transportDocumentCalls(books)))
    .route(
      '/server/private/endpoint/Faktury',
      saleService(new Map([...invoiceCalls(books), ...invoiceDocuments(books)])),
    )
    .use('/p24/payment/*', signedInTraveller(tokens))
    .route('/p24/payment', paymentService(payments))
    .route('/kolvenapl', ideaList())
    .route('/availability', availabilityService())
    .route('/gus', companyRegister())
    .route('/wb', ticketHunters())
    .route('/weather', weather())
    .route('/ntk/Incydenty', crewService(crewReports))
    .use('/gastrel/*', signedInTraveller(tokens))
    .route('/gastrel', cateringService(kitchens, meals))
    .route('/grm', seatMapService(takenPlaces));

  return new Hono()
    .use((_, next) => {
      books.settle();
      return next();
    })
    .route('/gateway', gateway)
    .route('/reports/errors', reports())
    .route('/reports/events', reports())
    .route('/stand-in/faults', faultCalls(faults))
    .route('/stand-in/places', placeCalls(takenPlaces))
    .route('/stand-in/books', booksCalls(books, accounts))
    .route('/stand-in/kitchen', kitchenCalls(kitchens, meals))
    .get('/stand-in/crew', (c) => c.html(crewPage(crewReports)))
    .get('/stand-in/mail', (c) => c.html(mailPage(mails)))
    .notFound((c) => c.json({ message: `No such call: ${c.req.method} ${c.req.path}` }, 404))
    .onError((error, c) => {
      console.error(error);
      return serverError(c.req.raw);
    });
}

/** Tells the gateway's addresses from those of the app that the same server serves. */
export const gatewayPaths = /^\/(gateway|reports|stand-in)\//;
