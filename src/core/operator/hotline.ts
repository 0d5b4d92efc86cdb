import { environment } from '#core/environment';
import { isFlagEnabled } from './feature-flags';

/** The number under which travellers reach the operator. No line ends inside it. */
export function hotline(): string {
  const { current, former } = environment.hotline;
  const number = isFlagEnabled('hotlinePhoneNumber2024StartDate') ? current : former;
  return number.replaceAll(' ', '\u00a0');
}
