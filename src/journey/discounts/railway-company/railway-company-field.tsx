/*
 * Lets a company be picked by typing its code. The typed text is the only state kept here; the
 * company shown beside it is looked up again on each render from the rows of the company table.
 * Saving looks it up once more, after loading the table if it was still empty, and hands the
 * company to the caller.
 */
import { useState } from 'react';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { TextField } from '#design/fields/text/text-field';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import type { RailwayCompany } from '#records/trains/railway-company';
import { fetchTables } from '#store/fetch-tables';
import { railwayCompanies } from '#store/tables/reference-tables';
import { knownRows, useRows } from '#store/use-rows';
import { companyWithCode, validateCompanyCode } from './railway-companies';
import styles from './railway-company-field.module.css';

interface Props {
  company: RailwayCompany | undefined;
  onSave: (company: RailwayCompany) => void;
}

/** Asks railway staff for the code of their employer. Its name shows that the code is the right one. */
export function RailwayCompanyField({ company, onSave }: Props) {
  const companies = useRows(railwayCompanies);
  // Only the first render reads the company. The test is on the object and not on its code, so a
  // company with code 0 still fills in "0".
  const [code, setCode] = useState(company ? String(company.code) : '');
  const found = companyWithCode(companies, code);
  const change = (typed: string) => {
    setCode(typed);
    // Looks up the text just typed, since "code" and "found" keep their old values until the next
    // render.
    const match = companyWithCode(companies, typed);
    if (match) announce(`${t('sFound')} ${match.name}`);
  };
  const save = async () => {
    // A newcomer may be quicker than the list of companies.
    if (companies.length === 0) await fetchTables([railwayCompanies]);
    // Reads the rows afresh, because "companies" belongs to the render that made this function and
    // stays empty even after the fetch. Nothing is saved when the code matches no row.
    const match = companyWithCode(await knownRows(railwayCompanies), code);
    if (match) onSave(match);
  };
  return (
    <Form onSubmit={save}>
      <div className={styles.entry}>
        <TextField
          label={t('railwayCompanyCode')}
          value={code}
          onChange={change}
          validate={validateCompanyCode(companies)}
          inputMode="numeric"
          autoComplete="off"
          autoFocus
          isRequired
        />
        {found && (
          <p className={styles.company}>
            <Icon name="check" />
            <span>
              <VisuallyHidden>{t('sSelected')} </VisuallyHidden>
              {found.name}
            </span>
          </p>
        )}
      </div>
      <SubmitButton>{t('save')}</SubmitButton>
    </Form>
  );
}
