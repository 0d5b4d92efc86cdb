import { useMemo } from 'react';
import { useStore } from 'zustand';
import { operatorPage } from '#core/operator/operator-page';
import { currentLanguage, t } from '#core/texts/translations';
import { OptionGroup } from '#design/choices/option-group';
import { MessageBox } from '#design/feedback/message-box';
import { Checkbox } from '#design/fields/checkbox';
import { RadioOptions } from '#design/fields/radio-options';
import { PostcodeField } from '#design/fields/text/postcode-field';
import { TextField } from '#design/fields/text/text-field';
import {
  inTurn,
  validateCity,
  validateHouseNumber,
  validateName,
  validateRequired,
  validateStreet,
  validateVatId,
  validateZip,
} from '#design/fields/text/validators';
import { VatField } from '#design/fields/text/vat-field';
import { MarkedText } from '#design/marked-text';
import { countryCodes, countryNames } from '#records/countries';
import { type InvoiceData, isInEu, withCountry, withVatNumber } from '#records/invoice-data';
import { type BuyerDraft, chooseKind, typeVatNumber } from './buyer-draft';
import { CompanyLookup, chooseInSheet } from './company-lookup';
import styles from './invoice-data-panel.module.css';

interface Props {
  draft: BuyerDraft;
}

/** A private person, a company, or one from another country, each with its own fields. */
export function BuyerFields({ draft }: Props) {
  const kind = useStore(draft, ({ buyer }) => buyer.kind);
  const isCompany = kind === 'company' || kind === 'foreign';
  const chosen = isCompany ? 'company' : kind === 'personal' ? kind : undefined;
  return (
    <>
      <RadioOptions
        label={t('invoiceBuyer')}
        hidesLabel
        look="row"
        isRequired
        options={[
          { value: 'personal', label: t('privatePerson') },
          { value: 'company', label: t('company') },
        ]}
        value={chosen}
        onChange={(choice) => choice && chooseKind(draft, choice)}
      />
      {isCompany && (
        <Checkbox
          isSelected={kind === 'foreign'}
          onChange={(isForeign) => chooseKind(draft, isForeign ? 'foreign' : 'company')}
        >
          {t('foreignNip')}
        </Checkbox>
      )}
      {kind === 'personal' && <PersonalBuyer draft={draft} />}
      {kind === 'company' && <CompanyBuyer draft={draft} />}
      {kind === 'foreign' && <ForeignBuyer draft={draft} />}
    </>
  );
}

function PersonalBuyer({ draft }: Props) {
  const bind = useBuyerTexts(draft);
  const validate = inTurn(validateRequired, validateName);
  return (
    <>
      <TextField {...bind('firstName')} isRequired autoComplete="given-name" validate={validate} />
      <TextField {...bind('lastName')} isRequired autoComplete="family-name" validate={validate} />
      <Address draft={draft} />
    </>
  );
}

function CompanyBuyer({ draft }: Props) {
  const { vatNumber } = useStore(draft, ({ buyer }) => buyer);
  return (
    <>
      <div>
        <VatField
          label={t('vatIDNumber')}
          value={vatNumber}
          onChange={(typed) => void typeVatNumber(draft, typed, chooseInSheet())}
          isRequired
          validate={inTurn(validateRequired, validateVatId)}
        />
        <CompanyLookup draft={draft} />
      </div>
      <CompanyName draft={draft} />
      <Address draft={draft} />
    </>
  );
}

function ForeignBuyer({ draft }: Props) {
  const { buyer } = useStore(draft);
  const { countryCode, vatNumber } = buyer;
  const options = useCountryOptions();
  return (
    <>
      <OptionGroup
        title={t('taxResidenceCountry')}
        options={options}
        value={countryCode || undefined}
        onChange={(code) => draft.setState({ buyer: withCountry(buyer, code) })}
        isSearchable
        problem={isInEu(countryCode) ? undefined : t('chooseEuCountry')}
      />
      {countryCode !== '' && !isInEu(countryCode) && (
        <MessageBox level="warning">
          <p>
            <MarkedText text={t('taxResidenceNonEU')} onLink={openTariff} />
          </p>
        </MessageBox>
      )}
      {isInEu(countryCode) && (
        <>
          <div className={styles.vatId}>
            <span aria-hidden="true">{countryCode.toUpperCase()}</span>
            <VatField
              label={t('vatIDNumberForeign')}
              value={vatNumber}
              onChange={(typed) => draft.setState({ buyer: withVatNumber(buyer, typed) })}
              isForeign
              isRequired
              validate={validateRequired}
            />
          </div>
          <CompanyName draft={draft} />
          <Address draft={draft} />
        </>
      )}
    </>
  );
}

/** Poland is left out: its companies have fields of their own. */
function useCountryOptions() {
  const language = currentLanguage();
  return useMemo(() => {
    const nameOf = countryNames();
    const { compare } = new Intl.Collator(language);
    return countryCodes
      .filter((code) => code !== 'pl')
      .map((code) => ({ value: code, title: nameOf(code) }))
      .toSorted((one, other) => compare(one.title, other.title));
  }, [language]);
}

async function openTariff(): Promise<void> {
  const { openWebPage } = await import('#design/frame/web-page');
  await openWebPage({ title: t('regulations'), address: operatorPage('tariff') });
}

function CompanyName({ draft }: Props) {
  const bind = useBuyerTexts(draft);
  return (
    <TextField {...bind('company')} isRequired autoComplete="organization" validate={validateRequired} />
  );
}

const validateAddress = {
  street: inTurn((text) => (text === '' ? t('streetMissing') : undefined), validateStreet),
  houseNumber: inTurn(validateRequired, validateHouseNumber),
  postCode: inTurn(validateRequired, validateZip),
  city: inTurn(validateRequired, validateCity),
};

function Address({ draft }: Props) {
  const isForeign = useStore(draft, ({ buyer }) => buyer.countryCode !== 'pl');
  const bind = useBuyerTexts(draft);
  return (
    <>
      <TextField
        {...bind('street')}
        isRequired
        autoComplete="address-line1"
        validate={validateAddress.street}
      />
      <div className={styles.pair}>
        <TextField {...bind('houseNumber')} isRequired validate={validateAddress.houseNumber} />
        <TextField {...bind('apartmentNumber')} validate={validateHouseNumber} />
      </div>
      <div className={styles.town}>
        <PostcodeField
          {...bind('postCode')}
          isForeign={isForeign}
          isRequired
          validate={isForeign ? validateRequired : validateAddress.postCode}
        />
        <TextField
          {...bind('city')}
          isRequired
          autoComplete="address-level2"
          validate={validateAddress.city}
        />
      </div>
    </>
  );
}

type BuyerText = Exclude<keyof InvoiceData, 'kind' | 'vatNumber' | 'countryCode'>;

/** Binds a field to one of the buyer's texts. */
function useBuyerTexts(draft: BuyerDraft) {
  const buyer = useStore(draft, (state) => state.buyer);
  return (name: BuyerText) => ({
    label: t(name),
    value: buyer[name],
    onChange: (text: string) => draft.setState((latest) => ({ buyer: { ...latest.buyer, [name]: text } })),
  });
}
