import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { queryClient } from '#core/queries';
import { typedByTraveller } from '#core/session/typed-by-traveller';
import { t } from '#core/texts/translations';
import { TicketNumbers } from '#design/cards/ticket-numbers';
import { confirm } from '#design/feedback/confirm';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { TextField } from '#design/fields/text/text-field';
import { inTurn, validateNameAndSurname, validateRequired } from '#design/fields/text/validators';
import { Page } from '#design/frame/page';
import { isForRailwayStaff } from '#records/offers/offer-codes';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseKey, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { ticketGroups } from '#store/tables/ticket-tables';
import { useStoredPurchase } from '#tickets/stored-purchases';
import { textAbout } from '#tickets/texts/text-about';
import { changeTraveller } from './change-traveller';
import { StaffDiscount } from './staff-discount';
import { tellChange } from './tell-change';
import styles from './traveller-screen.module.css';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
  answer: Answer<void>;
}

/** New names by the ticket that they are for. */
const typedNames = typedByTraveller<string>();

const validate = inTurn(validateRequired, validateNameAndSurname);

/** Puts somebody else on a ticket. Railway staff can have another discount on theirs as well. */
export function TravellerScreen({ ticket: opened, purchase, answer }: Props) {
  const { data: stored } = useStoredPurchase(purchaseNumbers(purchase));
  const ticket = stored?.tickets.find((other) => purchaseKey(other) === purchaseKey(opened)) ?? opened;
  const [typed, setTyped] = useState(() => typedNames.get(purchaseKey(ticket)) ?? '');
  const isSeason = ticket.variant === 'season';
  const isForStaff = isSeason && isForRailwayStaff(ticket.offerCode);

  const type = (name: string) => {
    typedNames.set(purchaseKey(ticket), name);
    setTyped(name);
  };

  const submit = async () => {
    const name = typed.trim();
    if (isSeason && !isForStaff && !(await confirmOnlyChange(name))) return;
    const outcome = await changeTraveller(ticket, purchase, { name });
    // Whoever buys the way back at once has to find the new name on the ticket.
    await queryClient.invalidateQueries({ queryKey: [ticketGroups.name] });
    tellChange(outcome);
    typedNames.delete(purchaseKey(ticket));
    answer();
  };

  return (
    <Page title={t(textAbout([ticket], 'changePassengerBtn'))} onBack={() => answer()}>
      <TicketNumbers tickets={[ticket]} />
      {ticket.travelerName && (
        <p className={styles.current}>
          <small>{t(textAbout([ticket], 'changePassengerCurrentData'))}</small>
          <b>{ticket.travelerName}</b>
        </p>
      )}
      <Form checksEarly onSubmit={submit}>
        <TextField
          label={t('changePassengerChangeTo')}
          autoComplete="off"
          autoCapitalize="words"
          autoFocus
          maxLength={64}
          value={typed}
          onChange={type}
          validate={validate}
        />
        <SubmitButton missing={validate(typed.trim()) && t('errClientName')}>{t('save')}</SubmitButton>
      </Form>
      {isForStaff && <StaffDiscount ticket={ticket} purchase={purchase} />}
    </Page>
  );
}

/** Asks before the only change that a season ticket allows. */
function confirmOnlyChange(name: string): Promise<boolean> {
  return confirm({
    title: t('changePassengerOnce'),
    text: t('changePassengerOnceText', { name }),
    yes: t('save'),
    no: t('cancel'),
  });
}
