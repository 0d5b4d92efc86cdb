import { environment } from '#core/environment';

interface GatewayService {
  /** What stands before the path of each call. */
  readonly url: string;
  /** Whether its calls carry an API key. */
  readonly apiKey: boolean;
  /** How long a call may take, in milliseconds. */
  readonly timeout?: number;
}

const { gatewayUrl, wbUrl, zlmUrl } = environment;

/** The services behind the operator's gateway. */
const gatewayServices = {
  gateway: { url: gatewayUrl, apiKey: false, timeout: 5_000 },
  availability: { url: `${gatewayUrl}/availability`, apiKey: true, timeout: 12_000 },
  seatMaps: { url: `${gatewayUrl}/grm`, apiKey: false },
  companyRegister: { url: `${gatewayUrl}/gus`, apiKey: true },
  webContent: { url: `${gatewayUrl}/kolvenapl`, apiKey: true },
  catering: { url: `${gatewayUrl}/gastrel`, apiKey: true },
  configuration: { url: zlmUrl, apiKey: true, timeout: 10_000 },
  incidents: { url: `${gatewayUrl}/ntk/Incydenty`, apiKey: true },
  weather: { url: `${gatewayUrl}/weather/data/2.5/onecall`, apiKey: true },
  payments: { url: `${gatewayUrl}/p24`, apiKey: true },
  oauth: { url: `${gatewayUrl}/public/sso/oauth_server`, apiKey: true, timeout: 15_000 },
  account: { url: `${gatewayUrl}/private/sso/user_resource`, apiKey: true },
  ticketHunters: { url: wbUrl, apiKey: true },
  /** The sale service, for calls with and without the traveller's token. */
  salePublic: { url: `${gatewayUrl}/server/public/endpoint`, apiKey: true },
  salePrivate: { url: `${gatewayUrl}/server/private/endpoint`, apiKey: true },
} satisfies Record<string, GatewayService>;

export type ServiceName = keyof typeof gatewayServices;

export function gatewayService(name: ServiceName): Required<GatewayService> {
  return { timeout: 60_000, ...gatewayServices[name] };
}
