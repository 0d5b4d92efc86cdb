import type { Language } from '../language.ts';

export interface Traveller {
  id: number;
  firstName: string;
  lastName: string;
  email: string;
  password: string;
  language: Language;
  phoneCountryCode: string;
  phone: string;
  /** Set when the traveller has asked to have the account deleted. */
  removalAskedDaysAgo?: number;
  /** What the account is good for trying out. */
  about: string;
}

/** Demonstration accounts. Their passwords are public: the server prints them when it starts. */
export const travellers: readonly Traveller[] = [
  {
    id: 1001,
    firstName: 'Anna',
    lastName: 'Nowak',
    email: 'anna.nowak@example.com',
    password: 'Peron4-Tor7!',
    language: 'pl',
    phoneCountryCode: '48',
    phone: '500100200',
    about: 'an ordinary account, in Polish',
  },
  {
    id: 1002,
    firstName: 'Maximiliane-Friederike',
    lastName: 'von Hohenstein-Oberwiesenthal',
    email: 'maximiliane.hohenstein@example.com',
    password: 'Gleis9-Wagen12!',
    language: 'de',
    phoneCountryCode: '49',
    phone: '15100000002',
    about: 'a very long name, in German',
  },
  {
    id: 1003,
    firstName: 'Олена',
    lastName: 'Коваленко',
    email: 'olena.kovalenko@example.com',
    password: 'Vagon3-Misce21!',
    language: 'uk',
    phoneCountryCode: '380',
    phone: '500000003',
    removalAskedDaysAgo: 5,
    about: 'an account about to be deleted, in Ukrainian',
  },
];
