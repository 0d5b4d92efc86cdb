import * as v from 'valibot';
import type { Language } from '../language.ts';
import { type Account, accountWith } from './account.ts';
import { Refusal } from './refusal.ts';

export const emailAddress = v.pipe(
  v.string(),
  v.trim(),
  v.toLowerCase(),
  v.regex(/^[^\s@]+@[^\s@.]+(?:\.[^\s@.]+)+$/, 'must be an e-mail address'),
);

const addressTaken: Record<Language, string> = {
  pl: 'Mamy już konto z tym adresem e-mail. Zaloguj się na nie albo podaj inny adres.',
  en: 'There’s already an account with this e-mail address. Log in to it, or enter another address.',
  de: 'Mit dieser E-Mail-Adresse gibt es schon ein Konto. Melde dich dort an oder gib eine andere Adresse ein.',
  uk: 'Акаунт із цією електронною адресою вже є. Увійдіть у нього або введіть іншу адресу.',
};

export function checkIsFree(accounts: readonly Account[], email: string): void {
  if (accountWith(accounts, email)) throw new Refusal(addressTaken);
}

// "A-z" takes the six signs between the alphabets too, as the operator's older systems do.
const name = /^[A-zĘÓĄŚŁŻŹĆŃęóąśłżźćń -]{2,}$/;

const unsuitableName: Record<Language, string> = {
  pl: 'Wpisz imię i nazwisko polskimi literami, każde z co najmniej 2 znaków.',
  en: 'Please write names with the letters A–Z, at least 2 characters each.',
  de: 'Bitte schreib Vor- und Nachnamen mit Buchstaben von A bis Z, mindestens 2 Zeichen. Aus ü wird ue.',
  uk: 'Напишіть ім’я та прізвище латинськими літерами, щонайменше по 2 символи.',
};

export function checkNames(...names: readonly string[]): void {
  if (!names.every((text) => name.test(text))) throw new Refusal(unsuitableName);
}

const characterGroups = [/[A-Z]/, /[a-z]/, /[0-9]/, /[~`!@#$%^&*()_\-+={[}\]:;|\\"<,>.?/]/];

export const passwordRules: Record<Language, string> = {
  pl: 'Wpisz od 8 do 32 znaków, w tym co najmniej 3 z 4 rodzajów: wielkie litery, małe litery, cyfry, znaki specjalne.',
  en: 'It needs 8 to 32 characters and at least 3 of these 4: capital letters, small letters, digits, special characters.',
  de: 'Nimm 8 bis 32 Zeichen aus mindestens 3 dieser Gruppen: Großbuchstaben, Kleinbuchstaben, Ziffern, Sonderzeichen.',
  uk: 'Потрібно від 8 до 32 символів і щонайменше 3 групи з 4: великі літери, малі літери, цифри, спеціальні символи.',
};

export const weakPassword: Record<Language, string> = {
  pl: `Hasło jest za słabe. ${passwordRules.pl}`,
  en: `This password is too weak. ${passwordRules.en}`,
  de: `Das Passwort ist zu schwach. ${passwordRules.de}`,
  uk: `Пароль заслабкий. ${passwordRules.uk}`,
};

export function isStrongPassword(password: string): boolean {
  const groups = characterGroups.filter((group) => group.test(password));
  return password.length >= 8 && password.length <= 32 && groups.length >= 3;
}

export function checkNewPassword(password: string): void {
  if (!isStrongPassword(password)) throw new Refusal(weakPassword);
}
