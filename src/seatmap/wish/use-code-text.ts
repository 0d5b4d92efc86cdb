import { useFlag } from '#core/operator/feature-flags';

/** The operator's code, as it follows the name of a choice for those who look into how the app works; for others nothing does. */
export function useCodeText(): (code: number) => string {
  const showsCodes = useFlag('showExtendedAppDetails');
  return (code) => (showsCodes ? ` (${code})` : '');
}
