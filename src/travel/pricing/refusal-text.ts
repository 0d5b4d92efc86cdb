import { currentLanguage, t } from '#core/texts/translations';
import { type ApiMessage, messageText } from '#records/services/api-message';
import type { PriceCheck } from './price-check';

/** What the service says in Polish by this code is no use to travellers. */
const ticketNotRegistered = 254;

/** Why the service gives no price. Empty where it gives one, or no reason. */
export function refusalText(price: PriceCheck): string {
  return price.state === 'refused' ? price.messages.map(reasonText).join('\n') : '';
}

function reasonText(message: ApiMessage): string {
  const { code, texts } = message;
  if (code !== ticketNotRegistered || typeof texts === 'string') {
    return messageText(message, currentLanguage());
  }
  const useful = texts.filter(({ language }) => language !== 'pl');
  return messageText({ ...message, texts: useful }, currentLanguage()) || t('exceptionTicketRegistration');
}
