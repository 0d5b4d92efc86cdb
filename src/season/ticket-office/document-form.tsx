/*
 * Asks for the code of a card, or for series, number and sale date of a ticket, and hands them to
 * addDocument. The state holds the raw text: missingPart tells the button what is still empty, the
 * validators judge each field, and wantedDocument reads the text once more when the form is sent.
 * The same answer callback closes the form after adding and on going back. What comes of a request
 * is shown only while the wallet is still that of the person who sent it.
 */
import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { operatorPage } from '#core/operator/operator-page';
import { currentWalletUserId, walletOfNow } from '#core/session/session-store';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { addDays, formatApiDay, startOfDay } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { DateTextField } from '#design/fields/text/date-text-field';
import { TextField } from '#design/fields/text/text-field';
import { parseDottedDate } from '#design/fields/text/typed-date';
import {
  inTurn,
  validateDate,
  validateDateAfter,
  validateDateBefore,
  validateRequired,
} from '#design/fields/text/validators';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { openWebPage } from '#design/frame/web-page';
import { documentTypeCodes } from '#records/sale-codes';
import type { DocumentKind } from '#tickets/season/document-kinds';
import { asOwner } from '#wallet/actions/as-owner';
import { addDocument, type WantedDocument } from './add-document';
import { cardCodeProblem, readTicketNumber, withoutBlanks } from './ticket-number';

interface Props {
  kind: DocumentKind;
  answer: Answer<void>;
}

/** Asks for what is printed on a ticket or on a card, and adds it to the wallet. */
export function DocumentForm({ kind, answer }: Props) {
  // Kept just as typed, blanks included. They are taken out only where the text is checked or
  // sent.
  const [number, setNumber] = useState('');
  const [saleDate, setSaleDate] = useState('');
  // Follows the clock, so the limits of the sale date move on when the form stays open past
  // midnight.
  const today = startOfDay(useCurrentMinute());
  // The date field offers yearAgo to today, while the validators get one day more on either side,
  // so that both end days pass. If today is the 10th, they get the 11th and, a year back, the 9th.
  const yearAgo = today.subtract({ years: 1 });
  const isCard = kind.type === documentTypeCodes.card;

  const submit = async () => {
    // Has to be taken before anything is awaited, so that it stands for the person who pressed the
    // button and not for one who logs in during the request.
    const isOwnersWallet = walletOfNow();
    try {
      await asOwner({ userId: currentWalletUserId() }, async () => {
        const outcome = await addDocument(wantedDocument(kind, number, saleDate));
        // Whoever uses the phone by now needn't know of it.
        if (!isOwnersWallet()) return;
        // Reached only when addDocument has come to an outcome. If it throws, the form stays open
        // with what was typed. 'unknown' closes it too, as the next update of the wallet settles
        // that.
        answer();
        tellOutcome(outcome);
      });
    } catch (failure) {
      // The form gets the failure only if the wallet is still the same. Otherwise it is dropped
      // here, and the new person sees nothing of it.
      if (isOwnersWallet()) throw failure;
    }
  };

  // Shared by the card and the ticket field, which differ in label and validation. The 40
  // characters include blanks: a card code may have 20 without them, so a code printed in groups
  // still fits.
  const numberField = {
    label: t(isCard ? 'seasonTicketSeriesAndCardCode' : 'seasonTicketSeriesAndNumber'),
    value: number,
    onChange: setNumber,
    autoComplete: 'off',
    autoCapitalize: 'characters',
    autoCorrect: 'off',
    spellCheck: false,
    maxLength: 40,
  } as const;
  // A text key or undefined. The button translates it only when there is one.
  const missing = missingPart(isCard, number, saleDate);
  return (
    <Form onSubmit={submit}>
      <Page
        title={t(kind.title)}
        onBack={() => answer()}
        footer={
          <ActionBar>
            <SubmitButton missing={missing && t(missing)}>{t('seasonAddDocument')}</SubmitButton>
          </ActionBar>
        }
      >
        {isCard ? (
          <TextField
            {...numberField}
            validate={(typed) => {
              const problem = cardCodeProblem(typed);
              return problem && t(problem);
            }}
          />
        ) : (
          <>
            <TextField
              {...numberField}
              validate={(typed) => {
                const { problem } = readTicketNumber(typed);
                return problem && t(problem);
              }}
            />
            <DateTextField
              label={t('seasonSaleDate')}
              value={saleDate}
              onChange={setSaleDate}
              from={yearAgo}
              to={today}
              validate={inTurn(
                validateRequired,
                validateDate,
                validateDateBefore(addDays(today, 1)),
                validateDateAfter(addDays(yearAgo, -1)),
              )}
            />
          </>
        )}
        <Button variant="quiet" onPress={() => openNumbersPage(numberField.label)}>
          {t('seasonSeriesAndNumberHint')}
        </Button>
        <MessageBox level="warning" text={t('seasonAddDocumentWarning')} />
      </Page>
    </Form>
  );
}

/** What is typed wrong is told below its field, not by the button. */
function missingPart(isCard: boolean, number: string, saleDate: string): TextKey | undefined {
  // Blanks alone count as nothing typed. The number comes before the date, so with both empty the
  // button asks for the number first.
  if (withoutBlanks(number) === '') return isCard ? 'enterCardCode' : 'enterTicketNumber';
  // A card is found by its code alone, so no sale date is asked for.
  return isCard || saleDate !== '' ? undefined : 'enterSaleDate';
}

/**
 * Turns the typed text into the request. A card code loses its blanks but keeps its case, "KK 4291
 * 0835" becoming "KK42910835", while readTicketNumber puts the series of a ticket in capitals.
 */
function wantedDocument({ type }: DocumentKind, typed: string, saleDate: string): WantedDocument {
  if (type === documentTypeCodes.card) return { typDokumentu: type, kodDokumentu: withoutBlanks(typed) };
  const read = readTicketNumber(typed);
  const soldOn = parseDottedDate(saleDate);
  // The validators and missingPart tell the traveller about such input before. This stops a
  // request with half-read values, and past it the compiler knows that series, number and date are
  // there.
  if (read.problem || !soldOn) throw new Error('The form was sent with a field that isn’t right');
  return {
    typDokumentu: type,
    seriaDokumentu: read.series,
    numerDokumentu: read.number,
    dataSprzedazy: formatApiDay(soldOn),
  };
}

/**
 * The success notice is given six seconds, while the warning sets no duration of its own.
 */
function tellOutcome(outcome: 'added' | 'unknown'): void {
  if (outcome === 'unknown') showNotice({ level: 'warning', text: t('seasonAddTicketUnknown') });
  else showNotice({ level: 'information', text: t('seasonAddTicketSuccess'), duration: 6_000 });
}

/**
 * The title is the label of the number field, so the page is headed by the very words the
 * traveller has just read.
 */
function openNumbersPage(title: string): Promise<void> {
  return openWebPage({ title, address: operatorPage('ticketNumbers') });
}
