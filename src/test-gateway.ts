/** The stand-in gateway, which answers what a test asks for by `fetch`. Each test file has one of its own. */
import { vi } from 'vitest';
import { createGateway, type Gateway } from '../gateway/app.ts';

declare global {
  /** It stays the same where a test loads all modules anew, as at another start of the app. */
  var standInGateway: Gateway | undefined;
}

globalThis.standInGateway ??= createGateway();
export const gateway = globalThis.standInGateway;

/** The gateway's next answer comes only when the function that comes back is called. */
export function holdNextAnswer(): () => void {
  const answer = gateway.fetch;
  let go = () => {};
  const going = new Promise<void>((resolve) => {
    go = resolve;
  });
  vi.spyOn(gateway, 'fetch').mockImplementationOnce(async (request) => {
    const response = await answer(request);
    await going;
    return response;
  });
  return go;
}
