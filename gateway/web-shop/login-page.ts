import { html } from 'hono/html';
import type { Language } from '../language.ts';
import { webPage } from '../web-content/web-page.ts';

export const loginTexts: Record<Language, { title: string; email: string; password: string; logIn: string }> =
  {
    pl: { title: 'Sklep internetowy', email: 'Adres e-mail', password: 'Hasło', logIn: 'Zaloguj się' },
    en: { title: 'Web shop', email: 'E-mail address', password: 'Password', logIn: 'Log in' },
    de: { title: 'Webshop', email: 'E-Mail-Adresse', password: 'Passwort', logIn: 'Anmelden' },
    uk: { title: 'Інтернет-магазин', email: 'Електронна адреса', password: 'Пароль', logIn: 'Увійти' },
  };

interface RefusedLogin {
  email: string;
  refusal: string;
}

export function loginPage(language: Language, refused?: RefusedLogin) {
  const { title, email, password, logIn } = loginTexts[language];
  return webPage(
    language,
    title,
    html`<main>
  <h1>${title}</h1>
  ${refused && html`<p role="alert">${refused.refusal}</p>`}
  <form method="post" action="login">
    <label>${email} <input name="email" type="email" autocomplete="username" required value="${refused?.email}"></label>
    <label>${password} <input name="password" type="password" autocomplete="current-password" required></label>
    <button>${logIn}</button>
  </form>
</main>`,
  );
}
