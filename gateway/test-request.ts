interface AppRequest {
  method?: string;
  headers?: Record<string, string>;
  body?: BodyInit;
  signal?: AbortSignal;
}

/** A request with the headers that the app always sends, for tests. */
export function appRequest(path: string, { headers, ...rest }: AppRequest = {}): Request {
  return new Request(`http://localhost${path}`, {
    ...rest,
    headers: { 'App-Version': '3.0.17+737', 'Accept-Language': 'PL', ...headers },
  });
}
