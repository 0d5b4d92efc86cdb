/** Where a link leads, by who shows it: the app its own pages, the device all the rest. */
export interface LinkTarget {
  readonly address: string;
  readonly shownBy: 'app' | 'device';
}

const forTheDevice = ['https:', 'mailto:', 'tel:'];

/**
 * Reads the address of a link, which may come from anywhere. Only pages, mails and calls pass; an address that would run
 * script or open a file is refused.
 */
export function linkTarget(address: string): LinkTarget {
  const { origin } = location;
  const url = new URL(address, origin);
  const isOwnPage = url.origin === origin && url.protocol !== 'blob:';
  if (isOwnPage && !isDocument(url)) return { address: url.href, shownBy: 'app' };
  if (isOwnPage || forTheDevice.includes(url.protocol)) return { address: url.href, shownBy: 'device' };
  throw new Error(`A link may not lead to ${url.protocol}`);
}

function isDocument({ pathname }: URL): boolean {
  return pathname.endsWith('.pdf');
}
