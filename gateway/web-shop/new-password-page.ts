import { html } from 'hono/html';
import type { Account } from '../accounts/account.ts';
import { passwordRules, weakPassword } from '../accounts/account-rules.ts';
import type { Language } from '../language.ts';
import { webPage } from '../web-content/web-page.ts';
import { loginTexts } from './login-page.ts';

const texts: Record<Language, { title: string; save: string }> = {
  pl: { title: 'Nowe hasło', save: 'Zapisz hasło' },
  en: { title: 'New password', save: 'Save password' },
  de: { title: 'Neues Passwort', save: 'Passwort speichern' },
  uk: { title: 'Новий пароль', save: 'Зберегти пароль' },
};

export function newPasswordPage(language: Language, { email }: Account, { isRefused = false } = {}) {
  const { title, save } = texts[language];
  return webPage(
    language,
    title,
    html`<main>
  <h1>${title}</h1>
  <form method="post">
    <label>${loginTexts[language].email} <input type="email" autocomplete="username" readonly value="${email}"></label>
    <label>${title} <input name="password" type="password" autocomplete="new-password" required></label>
    ${isRefused ? html`<p role="alert">${weakPassword[language]}</p>` : html`<p>${passwordRules[language]}</p>`}
    <button>${save}</button>
  </form>
</main>`,
  );
}
