/*
 * Turns a compartment's gender into a translated text, or into an empty one for "any", which has
 * no key.
 */
import { t } from '#core/texts/translations';
import type { CompartmentGender } from '#records/sale-codes';

const texts = {
  any: undefined,
  male: 'compartmentGender1',
  female: 'compartmentGender2',
  mix: 'compartmentGender3',
} as const;

/** For whom a compartment is. */
export function genderText(gender: CompartmentGender): string {
  const key = texts[gender];
  return key ? t(key) : '';
}
