import { isHeldApiKey, renewApiKeys, usableApiKey } from '#core/session/api-keys';
import { ApiError } from './api-error';
import { gatewayService } from './gateway-services';
import { type Sender, type ServiceCall, sendOnce } from './http-client';

/**
 * Sends a call, with an API key where its service wants one. Where the gateway refuses the key, new ones are fetched and the
 * call is sent once more. That is safe for every call, as the refused one never got past the gateway.
 */
export async function send(call: ServiceCall, sender: Sender = {}): Promise<string> {
  if (!gatewayService(call.service).apiKey) return sendOnce(call, sender);
  const apiKey = await usableApiKey();
  try {
    return await sendOnce(call, { ...sender, apiKey });
  } catch (error) {
    if (!(error instanceof ApiError && error.status === 403)) throw error;
    if (!apiKey || isHeldApiKey(apiKey)) await renewApiKeys();
    // The key still counts, so it was the traveller's token that was refused.
    if (sender.accessToken && isHeldApiKey(apiKey)) throw error;
    return sendOnce(call, { ...sender, apiKey: await usableApiKey() });
  }
}
