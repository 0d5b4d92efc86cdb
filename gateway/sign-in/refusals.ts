import type { Language } from '../language.ts';

export const wrongPassword: Record<Language, string> = {
  pl: 'Nieprawidłowy adres e-mail lub hasło. Sprawdź dane i spróbuj ponownie.',
  en: 'Wrong e-mail address or password. Please check them and try again.',
  de: 'E-Mail-Adresse oder Passwort ist falsch. Bitte Angaben prüfen und noch einmal versuchen.',
  uk: 'Неправильна електронна адреса або пароль. Перевірте дані та спробуйте ще раз.',
};

export const sessionEnded: Record<Language, string> = {
  pl: 'Sesja wygasła. Zaloguj się ponownie.',
  en: 'Your session has ended. Please sign in again.',
  de: 'Die Sitzung ist abgelaufen. Bitte neu anmelden.',
  uk: 'Сеанс завершився. Увійдіть ще раз.',
};
