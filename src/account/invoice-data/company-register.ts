import * as v from 'valibot';
import { ApiError } from '#core/gateway/api-error';
import { request } from '#core/gateway/request';
import type { RegisteredCompany } from '#records/invoice-data';
import { text } from '#records/services/reference-values';

/** What looks like a number comes as one. */
const textOrNumber = v.pipe(v.fallback(v.union([v.string(), v.number()]), ''), v.transform(String));

const company = v.pipe(
  v.object({
    Nazwa: text,
    Ulica: text,
    NrNieruchomosci: textOrNumber,
    NrLokalu: textOrNumber,
    KodPocztowy: text,
    Miejscowosc: text,
  }),
  v.transform(
    (entry): RegisteredCompany => ({
      company: entry.Nazwa,
      // In a village without streets its name stands in their place, as on letters.
      street: entry.Ulica || entry.Miejscowosc,
      houseNumber: entry.NrNieruchomosci,
      apartmentNumber: entry.NrLokalu,
      postCode: entry.KodPocztowy,
      city: entry.Miejscowosc,
      countryCode: 'pl',
    }),
  ),
);

const unknownNumber = 4;

const refusal = v.object({ ErrorCode: v.pipe(v.number(), v.minValue(1)) });

/** One company comes alone, several in a list. */
const answer = v.object({
  root: v.object({ dane: v.nullish(v.union([refusal, v.array(company), company]), []) }),
});

/** The companies that the Polish register has under a tax number; none where it doesn't know the number. */
export async function findCompanies(nip: string): Promise<readonly RegisteredCompany[]> {
  const path = `/bir/nip/${nip}`;
  const { dane: found } = (await request({ service: 'companyRegister', path, timeout: 15_000 }, answer)).root;
  if (!('ErrorCode' in found)) return 'company' in found ? [found] : found;
  if (found.ErrorCode === unknownNumber) return [];
  throw new ApiError('service', `${path} ${found.ErrorCode}`, { status: 200 });
}
