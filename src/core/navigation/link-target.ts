/** Where a link leads, by who shows it: the app its own pages and documents, the device all the rest. */
export interface LinkTarget {
  readonly address: string;
  readonly shownBy: 'app' | 'device';
}

const forTheDevice = ['https:', 'mailto:', 'tel:'];

/**
 * Reads the address of a link, which may come from anywhere. Only pages, mails and calls pass; an address that would run
 * script or open a file is refused. Old links to the rest of the web lead to the same page by a safe connection.
 */
export function linkTarget(address: string): LinkTarget {
  const { origin } = location;
  const url = new URL(address, origin);
  if (url.protocol === 'http:' && url.origin !== origin) url.protocol = 'https:';
  if (url.origin === origin && url.protocol !== 'blob:') return { address: url.href, shownBy: 'app' };
  if (forTheDevice.includes(url.protocol)) return { address: url.href, shownBy: 'device' };
  throw new Error(`A link may not lead to ${url.protocol}`);
}

/** Whether a PDF lies there. The operator's form for travellers who need help has no name that ends so. */
export function isDocument(address: string): boolean {
  const { pathname } = new URL(address);
  return pathname.endsWith('.pdf') || pathname.includes('vxcformozn');
}
