/** Hands an address to the device: a page or a document to its browser, the rest to its mail or telephone app. */
export function openOutside(address: string): void {
  if (/^(?:https?:|\/)/.test(address)) window.open(address, '_blank', 'noopener,noreferrer');
  else location.assign(address);
}
