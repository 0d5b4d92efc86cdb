import { t } from '#core/texts/translations';
import { inTurn, type Validator, validateNumeric, validateRequired } from '#design/fields/text/validators';
import type { RailwayCompany } from '#records/trains/railway-company';

/** The company whose code was typed. */
export function companyWithCode(
  companies: readonly RailwayCompany[],
  typed: string,
): RailwayCompany | undefined {
  return companies.find(({ code }) => typed !== '' && code === Number(typed));
}

/** While no company is known, no code can be called wrong. */
export function validateCompanyCode(companies: readonly RailwayCompany[]): Validator {
  return inTurn(validateRequired, validateNumeric, (typed) =>
    companies.length === 0 || companyWithCode(companies, typed)
      ? undefined
      : t('validationBadRailwayCompanyCode'),
  );
}
