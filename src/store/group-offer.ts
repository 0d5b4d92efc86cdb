import type { FeatureFlag } from '../core/operator/feature-flags';

/** The version of the group offer's rules: the newest that is switched on. It isn't stored, as a flag can change at any time. */
export function groupOfferVersion(isEnabled: (flag: FeatureFlag) => boolean): 1 | 2 | 3 {
  if (isEnabled('qfoOffer202407StartDate')) return 3;
  return isEnabled('qfoOffer2024StartDate') ? 2 : 1;
}
