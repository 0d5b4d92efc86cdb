import type { Language } from '../language.ts';

export const wrongPassword: Record<Language, string> = {
  pl: 'Nieprawidłowy adres e-mail lub hasło. Sprawdź dane i spróbuj ponownie.',
  en: 'Wrong e-mail address or password. Please check them and try again.',
  de: 'E-Mail-Adresse oder Passwort ist falsch. Prüfe beides und versuch es noch einmal.',
  uk: 'Неправильна електронна адреса або пароль. Перевірте дані та спробуйте ще раз.',
};

export const sessionEnded: Record<Language, string> = {
  pl: 'Sesja wygasła. Zaloguj się ponownie.',
  en: 'Your session has ended. Log in again.',
  de: 'Deine Sitzung ist abgelaufen. Melde dich neu an.',
  uk: 'Сеанс завершився. Увійдіть ще раз.',
};
