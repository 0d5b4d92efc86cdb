import { currentLanguage, t } from '#core/texts/translations';
import { messageText } from '#records/services/api-message';
import { isStorageFull } from '#store/connection/full-storage';
import { ApiError } from './api-error';

/** Why nothing came: the device has no network or, where it has one, either that or the service is too weak. */
export function noAnswerText(): string {
  return t(navigator.onLine ? 'exceptionNoAnswer' : 'exceptionNoInternet');
}

/** What a traveller is told of a failure: what the service says, or the app's own words for what went wrong. */
export function errorText(error: unknown): string {
  if (typeof error === 'string' && error !== '') return error;
  if (isStorageFull(error)) return t('storageFull');
  if (!(error instanceof ApiError)) return t('exceptionConnectionOther');
  const told = error.messages
    .map((message) => messageText(message, currentLanguage()))
    .find((text) => text !== '');
  if (told) return told;
  switch (error.kind) {
    case 'noConnection':
      return noAnswerText();
    case 'accessDenied':
      // Where no token of the traveller's was refused, another login wouldn't help.
      if (!error.tokenErrorType) return t('exceptionConnectionOther');
      return t(
        error.tokenErrorType === 'InvalidAccessToken' ? 'exceptionAccessDenied' : 'exceptionSessionOver',
      );
    case 'malformed':
      return t('exceptionMalformedResponse');
    case 'noApiKeys':
    case 'service':
      return t('exceptionConnectionOther');
  }
}
