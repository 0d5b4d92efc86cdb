import { ApiError } from '#core/gateway/api-error';
import { errorText, noAnswerText } from '#core/gateway/error-text';
import { currentLanguage, t } from '#core/texts/translations';
import { messageText } from '#records/services/api-message';

/** Why no places are held for a journey, as the traveller is told it. */
export function refusalText(error: unknown): string {
  if (!(error instanceof ApiError)) return t('exceptionTicketRegistration');
  const { kind, status, messages, tokenErrorType } = error;
  // The service may have held the places all the same.
  const isUnanswered = (kind === 'noConnection' && !tokenErrorType) || status >= 500;
  if (isUnanswered) return `${noAnswerText()} ${t('placesMayBeHeld')}`;
  if (kind === 'malformed') return `${t('exceptionTicketRegistration')} ${t('placesMayBeHeld')}`;
  if (kind !== 'service') return errorText(error);
  const printed = messages.find(({ print }) => print);
  return (printed && messageText(printed, currentLanguage())) || t('exceptionTicketRegistration');
}
