import type { Language } from '../language.ts';

/** An e-mail to a traveller. */
export interface Mail {
  language: Language;
  to: string;
  sentAt: string;
  subject: string;
  text: string;
  link: { label: string; address: string };
}
