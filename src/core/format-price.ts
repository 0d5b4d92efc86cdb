const amounts = new Intl.NumberFormat('pl-PL', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** An amount in grosze as a price text: 12345 is "123,45 zł". */
export function formatPrice(grosze: number, symbol = 'zł'): string {
  return `${amounts.format(grosze / 100)}\u00a0${symbol}`;
}
