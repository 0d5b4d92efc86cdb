import { html } from 'hono/html';
import type { Language } from '../language.ts';
import { webPage } from '../web-content/web-page.ts';

const messages = {
  activated: {
    pl: ['Konto jest aktywne', 'Zaloguj się teraz w aplikacji.'],
    en: ['Your account is active', 'You can now log in to the app.'],
    de: ['Dein Konto ist aktiv', 'Melde dich jetzt in der App an.'],
    uk: ['Ваш акаунт активний', 'Тепер увійдіть у застосунку.'],
  },
  passwordChanged: {
    pl: ['Hasło zmienione', 'Zaloguj się nim teraz w aplikacji.'],
    en: ['Your password is changed', 'You can now use it to log in to the app.'],
    de: ['Dein Passwort ist geändert', 'Melde dich jetzt damit in der App an.'],
    uk: ['Пароль змінено', 'Тепер увійдіть із ним у застосунку.'],
  },
  linkUsed: {
    pl: [
      'Ten link już nie działa',
      'Każdy działa tylko raz. Otwórz nasz najnowszy e-mail albo spróbuj zalogować się w aplikacji.',
    ],
    en: [
      'This link no longer works',
      'Each one works once. Open our latest e-mail, or try to log in to the app.',
    ],
    de: [
      'Dieser Link gilt nicht mehr',
      'Jeder funktioniert nur einmal. Öffne unsere neueste E-Mail oder versuch, dich in der App anzumelden.',
    ],
    uk: [
      'Це посилання вже не діє',
      'Кожне спрацьовує лише раз. Відкрийте наш найновіший лист або спробуйте увійти в застосунку.',
    ],
  },
} satisfies Record<string, Record<Language, [title: string, text: string]>>;

export function messagePage(language: Language, message: keyof typeof messages) {
  const [title, text] = messages[message][language];
  return webPage(
    language,
    title,
    html`<main>
  <h1>${title}</h1>
  <p>${text}</p>
</main>`,
  );
}
