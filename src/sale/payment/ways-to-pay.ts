import type { FeatureFlag } from '#core/operator/feature-flags';
import type { TextKey } from '#core/texts/text-keys';
import type { IconName } from '#design/icons/icons';

/** The numbers that the texts have a name for. */
type NamedCode<Key> = Key extends `paymentType${infer Code extends number}` ? Code : never;

export interface Way {
  /** What the traveller does: types a code, pays on a page of the operator's, or chooses a card of the phone's wallet. */
  readonly by: 'code' | 'page' | 'wallet';
  /** What the payment operator calls it. */
  readonly operator: string;
  /** What the sale service calls it. By this, the wallet finds its name among the texts. */
  readonly saleCode: NamedCode<TextKey>;
  /** How long the bank may take, in milliseconds. */
  readonly patience: number;
  /** How the form offers it, if it does, and by which switch of the operator's. */
  readonly offer?: { readonly label: TextKey; readonly icon: IconName; readonly flag?: FeatureFlag };
  /** What the traveller reads while it begins and while the bank is waited for, each with what they have to do. */
  readonly start: readonly [TextKey, TextKey?];
  readonly verify: readonly [TextKey, TextKey?];
  /** What they read besides where it takes long and seats are held for them. */
  readonly ofSeats?: TextKey;
}

const ways = {
  P24WebView: {
    by: 'page',
    operator: 'P24',
    saleCode: 8,
    patience: 25_000,
    offer: { label: 'p24Payment', icon: 'bankCard' },
    start: ['p24StartProcess', 'payOutsideInfo'],
    verify: ['paymentVerifyProcess', 'paymentVerifyInfo'],
  },
  GooglePay: {
    by: 'wallet',
    operator: 'P24',
    saleCode: 8,
    patience: 25_000,
    offer: { label: 'googlePayPayment', icon: 'phonePayment', flag: 'googlePayEnabled' },
    start: ['googlePayStartProcess', 'payOutsideInfo'],
    verify: ['paymentVerifyProcess', 'paymentVerifyInfo'],
  },
  ApplePay: {
    by: 'wallet',
    operator: 'P24',
    saleCode: 8,
    patience: 25_000,
    start: ['applePayStartProcess', 'payOutsideInfo'],
    verify: ['paymentVerifyProcess', 'paymentVerifyInfo'],
  },
  Blik: {
    by: 'code',
    operator: 'P24Blik',
    saleCode: 16,
    // The traveller first has to find their bank's app.
    patience: 145_000,
    offer: { label: 'blikPayment', icon: 'paymentCode' },
    start: ['blikStartProcess'],
    verify: ['blikVerifyProcess', 'blikVerifyInfo'],
    ofSeats: 'seatsAreHeld',
  },
} as const satisfies Record<string, Way>;

export type WayToPay = keyof typeof ways;

/** All that sets one way to pay apart from another. */
export const waysToPay: Readonly<Record<WayToPay, Way>> = ways;

/** In the order in which they are offered. */
export const wayNames = Object.keys(ways) as [WayToPay, ...WayToPay[]];
