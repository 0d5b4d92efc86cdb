import { environment } from '#core/environment';
import { isFlagEnabled } from './feature-flags';

/** The number under which travellers reach the operator. */
export function hotline(): string {
  const { current, former } = environment.hotline;
  return isFlagEnabled('hotlinePhoneNumber2024StartDate') ? current : former;
}
