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

export const notActivated: Record<Language, string> = {
  pl: 'To konto nie jest jeszcze aktywne. Otwórz link z naszego e-maila, a potem zaloguj się.',
  en: 'This account isn’t active yet. Open the link in our e-mail, then log in.',
  de: 'Dieses Konto ist noch nicht aktiv. Öffne den Link in unserer E-Mail und melde dich dann an.',
  uk: 'Цей акаунт ще не активний. Відкрийте посилання в нашому листі, а потім увійдіть.',
};
