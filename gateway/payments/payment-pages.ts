/**
 * What the payment operator shows in a browser, in place of its kit for phones. The app opens these pages in a window of their
 * own; anybody can try them by hand.
 *
 * - `/gateway/p24/pay/{paymentToken}`: a registered payment, to be paid by card or transfer.
 * - `/gateway/p24/wallet?merchant=100001&amount=58780&language=en`: the sheet of the phone's wallet, before the payment is
 *   registered. Its `method` goes into the registration as `p24_methodRefId`. Nothing is taken until the payment is then
 *   completed by `POST /gateway/p24/wallet/{paymentToken}`, which answers `{ "result": "success" }`, or "error".
 *
 * Both come back to the app's `/payment-done.html#result=success`, or "error" or "cancel". It sends what stands behind the "#"
 * through the `BroadcastChannel` "payment" and closes its window:
 *
 *   { result: 'success', payment: paymentToken }   from a pay page
 *   { result: 'success', method: 'wallet-…' }      from a wallet
 *
 * A window that is just closed says nothing. None of this proves a payment: only its status does.
 */
export const returnPage = '/payment-done.html';

export type PageResult = 'success' | 'error' | 'cancel';
