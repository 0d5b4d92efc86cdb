/**
 * The payment operator's own pages. On a phone its kit shows them inside the app; in a browser they open in a window of their
 * own, from which a small page of ours, `payment-done.html`, tells how they were left.
 */

/** How a page was left; `closed` is all that a window tells that was closed by hand. This never proves a payment: only its status does. */
export type OperatorAnswer = 'success' | 'error' | 'cancel' | 'closed';

/** Told with each payment, as the operator asks for it. */
export const operatorKitVersion = 'web-1';

export interface PageMessage {
  readonly result: OperatorAnswer;
  /** The token of the payment, from a pay page. */
  readonly payment?: string;
  /** How the wallet calls the card that the traveller has chosen. */
  readonly method?: string;
}

export interface OperatorWindow {
  /** Whether the browser has allowed a window of its own. Without one, the app has to make room for the page. */
  readonly isOpen: boolean;
  /** Leads to a page of the operator's and settles when that is left. */
  readonly show: (address: string) => Promise<PageMessage>;
  readonly close: () => void;
}

/** Opens a window for the operator, with nothing but a text at first. A browser allows that right after a tap only. */
export function openOperatorWindow(text: string): OperatorWindow {
  const opened = window.open('', '_blank');
  if (opened) writeInto(opened.document, text);
  return {
    isOpen: opened !== null,
    show: (page) => {
      const address = new URL(page, location.href).href;
      if (opened) opened.location.href = address;
      // The app begins anew when the traveller comes back.
      else location.assign(address);
      return untilLeft(opened, address);
    },
    close: () => opened?.close(),
  };
}

function writeInto(page: Document, text: string): void {
  const viewport = page.createElement('meta');
  viewport.name = 'viewport';
  viewport.content = 'width=device-width';
  page.head.append(viewport);
  page.title = text;
  page.body.textContent = text;
  page.body.style.cssText = 'margin-top: 40vh; text-align: center; font: 1.25em sans-serif';
}

function untilLeft(opened: Window | null, address: string): Promise<PageMessage> {
  return new Promise((resolve) => {
    const channel = new BroadcastChannel('payment');
    const leave = (message: PageMessage) => {
      clearInterval(timer);
      channel.close();
      resolve(message);
    };
    channel.onmessage = ({ data }: MessageEvent<PageMessage>) => {
      // The page of an earlier payment may still be open.
      if (address.includes(data.payment ?? '')) leave(data);
    };
    // A bank that shuts itself off looks closed while it is still open, so whoever closes it must have come back, too.
    let isClosed = false;
    const timer = setInterval(() => {
      if (isClosed) leave({ result: 'closed' });
      isClosed = opened?.closed === true && document.hasFocus();
    }, 500);
  });
}

/** Has the phone's wallet pay what it was asked for. */
export async function completeWalletPayment(address: string): Promise<OperatorAnswer> {
  try {
    const { result } = (await (await fetch(address, { method: 'POST' })).json()) as PageMessage;
    return result;
  } catch {
    return 'error';
  }
}
