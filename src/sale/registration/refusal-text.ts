import { ApiError } from '#core/gateway/api-error';
import { errorText, noAnswerText } from '#core/gateway/error-text';
import { currentLanguage, t } from '#core/texts/translations';
import { messageText } from '#records/services/api-message';
import { textOfWay } from '#travel/texts/text-of-way';
import type { Travel } from '#travel/travel';
import { RefusedWay } from './refused-way';

/** Why a journey or a season ticket can't be paid yet, as the traveller is told it. */
export function refusalText(error: unknown, kind: Travel['kind']): string {
  // "This train" would be taken for the one in view.
  if (error instanceof RefusedWay) return textOfWay(error.way, refusalText(error.cause, kind));
  const isSeason = kind === 'season';
  const failed = t(isSeason ? 'seasonRegistrationFailed' : 'exceptionTicketRegistration');
  if (!(error instanceof ApiError)) return failed;
  const { status, messages, tokenErrorType } = error;
  // The service may have held the places all the same, if there are any.
  const heldText = isSeason ? '' : ` ${t('placesMayBeHeld')}`;
  const isUnanswered = (error.kind === 'noConnection' && !tokenErrorType) || status >= 500;
  if (isUnanswered) return noAnswerText() + heldText;
  if (error.kind === 'malformed') return failed + heldText;
  if (error.kind !== 'service') return errorText(error);
  const printed = messages.find(({ print }) => print);
  return (printed && messageText(printed, currentLanguage())) || failed;
}
