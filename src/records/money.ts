/** An amount of money in the smallest unit of its currency, with the part of it that is VAT. */
export interface Money {
  readonly gross: number;
  readonly net: number;
  /** In percent; 0 where it isn't known or differs within the amount. */
  readonly vatRate: number;
  readonly currency: 'zł' | '€';
}

interface Amount {
  gross?: number | undefined;
  vat?: number | undefined;
  vatRate?: number | undefined;
  currency?: Money['currency'];
}

export function money({ gross = 0, vat = 0, vatRate = 0, currency = 'zł' }: Amount = {}): Money {
  return { gross, net: gross - vat, vatRate, currency };
}

/** An amount of which only the rate of its VAT is known, and not the VAT itself. */
export function moneyAtRate(gross: number, vatRate: number): Money {
  return money({ gross, vat: Math.trunc((gross * vatRate) / (vatRate + 100)), vatRate });
}

export function vatOf({ gross, net }: Money): number {
  return gross - net;
}

/** The amount so many times, fractions of the smallest unit dropped. */
export function timesMoney(amount: Money, factor: number): Money {
  return {
    ...amount,
    gross: Math.trunc(amount.gross * factor),
    net: Math.trunc(amount.net * factor),
  };
}

/** The sum of amounts in one currency. It has a VAT rate where all of them share it. */
export function sumOf(amounts: readonly Money[]): Money {
  const [first] = amounts;
  if (!first) return money();
  return {
    gross: amounts.reduce((sum, { gross }) => sum + gross, 0),
    net: amounts.reduce((sum, { net }) => sum + net, 0),
    vatRate: amounts.every(({ vatRate }) => vatRate === first.vatRate) ? first.vatRate : 0,
    currency: first.currency,
  };
}
