import { html } from 'hono/html';
import { Temporal } from 'temporal-polyfill';
import type { Account } from '../accounts/account.ts';
import type { Language } from '../language.ts';
import { webPage } from '../web-content/web-page.ts';

const texts: Record<Language, Record<'title' | 'offer' | 'remove' | 'asked' | 'keep' | 'logOut', string>> = {
  pl: {
    title: 'Twoje konto',
    offer: 'Możemy usunąć to konto ze wszystkim, co w nim zapisano. Dopóki to trwa, możesz zmienić zdanie.',
    remove: 'Usuń konto',
    asked: 'Usuwamy to konto. Prośba z dnia:',
    keep: 'Zachowaj konto',
    logOut: 'Wyloguj się',
  },
  en: {
    title: 'Your account',
    offer:
      'We can delete this account and everything stored in it. Until that’s done, you can change your mind.',
    remove: 'Delete account',
    asked: 'We’re deleting this account. Date of your request:',
    keep: 'Keep account',
    logOut: 'Log out',
  },
  de: {
    title: 'Dein Konto',
    offer:
      'Wir können dieses Konto löschen, mit allem, was darin gespeichert ist. Bis dahin kannst du es dir anders überlegen.',
    remove: 'Konto löschen',
    asked: 'Wir löschen dieses Konto. Datum deiner Anfrage:',
    keep: 'Konto behalten',
    logOut: 'Abmelden',
  },
  uk: {
    title: 'Ваш акаунт',
    offer: 'Ми можемо видалити цей акаунт з усім, що в ньому збережено. До того часу можна передумати.',
    remove: 'Видалити акаунт',
    asked: 'Ми видаляємо цей акаунт. Дата вашого запиту:',
    keep: 'Залишити акаунт',
    logOut: 'Вийти',
  },
};

/** Says whose account it is, and lets its traveller give it up or keep it after all. */
export function accountPage(language: Language, { firstName, lastName, email, removalAskedAt }: Account) {
  const { title, offer, remove, asked, keep, logOut } = texts[language];
  return webPage(
    language,
    title,
    html`<main>
  <h1>${title}</h1>
  <section>
    <h2>${email}</h2>
    <strong>${firstName} ${lastName}</strong>
  </section>
  <form method="post" action="removal">
    <p>${removalAskedAt ? `${asked} ${dateText(removalAskedAt, language)}` : offer}</p>
    <button name="wanted" value="${removalAskedAt ? 'no' : 'yes'}">${removalAskedAt ? keep : remove}</button>
  </form>
  <form method="post" action="logout">
    <button class="quiet">${logOut}</button>
  </form>
</main>`,
  );
}

function dateText(time: string, language: Language): string {
  return Temporal.PlainDate.from(time).toLocaleString(language === 'en' ? 'en-GB' : language, {
    dateStyle: 'long',
  });
}
