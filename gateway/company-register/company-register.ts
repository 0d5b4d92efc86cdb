import { Hono } from 'hono';
import { registerNumbers } from './companies.ts';

const errors = {
  unknownNumber: {
    ErrorCode: 4,
    ErrorMessagePl: 'Nie ma podmiotu o tym numerze.',
    ErrorMessageEn: 'Nobody has this number.',
  },
  invalidNumber: {
    ErrorCode: 5,
    ErrorMessagePl: 'To nie jest numer NIP.',
    ErrorMessageEn: 'This is not a NIP.',
  },
  outOfOrder: {
    ErrorCode: 7,
    ErrorMessagePl: 'Rejestr jest chwilowo niedostępny.',
    ErrorMessageEn: 'The register is out of order at the moment.',
  },
};

/** The register of Polish companies, by their tax numbers. */
export function companyRegister() {
  return new Hono().get('/bir/nip/:nip{\\d+}', (c) =>
    c.json({ root: { dane: entriesOf(c.req.param('nip')) } }),
  );
}

/** One company comes alone, several in a list. */
function entriesOf(nip: string): object {
  if (!isNip(nip)) return errors.invalidNumber;
  const companies = registerNumbers.find((number) => number.nip === nip)?.companies ?? [];
  if (companies === 'out of order') return errors.outOfOrder;
  const [first = errors.unknownNumber, ...others] = companies.map((company) => ({
    Nip: Number(nip),
    ...company,
  }));
  return others.length > 0 ? [first, ...others] : first;
}

const weights = [6, 5, 7, 2, 3, 4, 5, 6, 7];

/** The last digit is a checksum of the others. */
function isNip(digits: string): boolean {
  const sum = weights.reduce((total, weight, place) => total + weight * Number(digits[place]), 0);
  return digits.length === 10 && sum % 11 === Number(digits[9]);
}
