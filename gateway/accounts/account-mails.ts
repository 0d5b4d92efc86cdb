import { randomUUID } from 'node:crypto';
import type { Language } from '../language.ts';
import type { Mail } from '../mail/mail.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import type { Account } from './account.ts';

interface Content {
  subject: string;
  text: string;
  label: string;
}

/** By the page of the web shop that the link opens. */
const contents = {
  activation: {
    pl: {
      subject: 'Aktywuj swoje konto',
      text: 'Twoje konto jest prawie gotowe. Aktywuj je, a potem zaloguj się w aplikacji. Jeśli to nie Ty zakładasz konto, zignoruj tę wiadomość.',
      label: 'Aktywuj konto',
    },
    en: {
      subject: 'Activate your account',
      text: 'Your account is nearly ready. Activate it, then log in to the app. If you didn’t create an account, just ignore this e-mail.',
      label: 'Activate account',
    },
    de: {
      subject: 'Aktiviere dein Konto',
      text: 'Dein Konto ist fast fertig. Aktiviere es und melde dich dann in der App an. Du hast kein Konto erstellt? Dann ignoriere diese E-Mail.',
      label: 'Konto aktivieren',
    },
    uk: {
      subject: 'Активуйте свій акаунт',
      text: 'Ваш акаунт майже готовий. Активуйте його, а потім увійдіть у застосунку. Якщо ви не створювали акаунт, не зважайте на цей лист.',
      label: 'Активувати акаунт',
    },
  },
  'new-password': {
    pl: {
      subject: 'Ustaw nowe hasło',
      text: 'Tu wybierzesz nowe hasło do swojego konta. Jeśli to nie Ty o to prosisz, zignoruj tę wiadomość: obecne hasło zostaje.',
      label: 'Ustaw hasło',
    },
    en: {
      subject: 'Set a new password',
      text: 'Here you can choose a new password for your account. If you didn’t ask for it, just ignore this e-mail: your password stays as it is.',
      label: 'Set password',
    },
    de: {
      subject: 'Wähle ein neues Passwort',
      text: 'Hier kannst du ein neues Passwort für dein Konto wählen. Du hast nicht danach gefragt? Dann ignoriere diese E-Mail: Dein Passwort bleibt, wie es ist.',
      label: 'Passwort wählen',
    },
    uk: {
      subject: 'Виберіть новий пароль',
      text: 'Тут можна вибрати новий пароль для вашого акаунта. Якщо ви про це не просили, не зважайте на цей лист: пароль залишиться тим самим.',
      label: 'Вибрати пароль',
    },
  },
} satisfies Record<string, Record<Language, Content>>;

/** Sends a link that works once, and only until the next one is sent. */
export function sendLink(mails: Mail[], account: Account, page: keyof typeof contents): void {
  const { language, email } = account;
  const { label, ...content } = contents[page][language];
  account.mailedCode = randomUUID();
  const address = `/gateway/web-shop/${language}/${page}?code=${account.mailedCode}`;
  mails.push({
    language,
    to: `${account.firstName} ${account.lastName} <${email}>`,
    sentAt: dateTimeText(warsawNow()),
    ...content,
    link: { label, address },
  });
}
