import type { ChangeTransportDocumentRequest, TransportDocumentRequest } from './document-requests';
import type { GetInvoiceRequest, IssueInvoiceRequest } from './invoice-requests';
import type { PayTicketRequest, ReturnPaymentRequest, TransactionStatusRequest } from './payment-requests';
import type { ReferenceDataRequest } from './reference-data-request';
import type {
  AdditionalFeeRequest,
  AdditionalTicketRequest,
  CancelTicketRequest,
  WygenerujBiletRequest,
  WygenerujBiletUniwersalnyRequest,
} from './registration-requests';
import type { ConnectionSearchRequest, DiscountCheckRequest, PriceCheckRequest } from './search-requests';
import type {
  AdditionalFeesRequest,
  CarbonFootprintRequest,
  ChangeTravellerRequest,
  GetTicketRequest,
  ReturnTicketRequest,
  TicketIdentifiersRequest,
  TicketPdfRequest,
} from './ticket-requests';
import type {
  SeasonRouteRequest,
  StationAnnouncementsRequest,
  TrainRouteRequest,
  TrainStationNumbersRequest,
} from './train-requests';

/**
 * All that the app asks of the sale service, told apart by the method. The keys are those that are sent, in their order;
 * the number of the device is added to each request when it goes out.
 */
export type SaleRequest =
  | ConnectionSearchRequest
  | PriceCheckRequest
  | DiscountCheckRequest
  | WygenerujBiletRequest
  | WygenerujBiletUniwersalnyRequest
  | AdditionalTicketRequest
  | AdditionalFeeRequest
  | CancelTicketRequest
  | PayTicketRequest
  | TransactionStatusRequest
  | ReturnPaymentRequest
  | GetTicketRequest
  | TicketPdfRequest
  | TicketIdentifiersRequest
  | ChangeTravellerRequest
  | ReturnTicketRequest
  | AdditionalFeesRequest
  | CarbonFootprintRequest
  | TransportDocumentRequest
  | ChangeTransportDocumentRequest
  | IssueInvoiceRequest
  | GetInvoiceRequest
  | StationAnnouncementsRequest
  | TrainRouteRequest
  | SeasonRouteRequest
  | TrainStationNumbersRequest
  | ReferenceDataRequest;
