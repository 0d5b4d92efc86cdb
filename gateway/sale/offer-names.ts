import type { Language } from '../language.ts';

type Names = Readonly<Record<Language, string>>;

const luggage = {
  dog: { pl: 'Pies', en: 'Dog', de: 'Hund', uk: 'Собака' },
  baggage: { pl: 'Bagaż', en: 'Luggage', de: 'Gepäck', uk: 'Багаж' },
  guideDog: { pl: 'Pies asystujący', en: 'Guide dog', de: 'Assistenzhund', uk: 'Собака-поводир' },
  co2: { pl: 'Kompensacja CO₂', en: 'CO₂ offset', de: 'CO₂-Ausgleich', uk: 'Компенсація CO₂' },
  reservation: { pl: 'Miejsce w pociągu', en: 'Reservation', de: 'Reservierung', uk: 'Бронювання' },
} satisfies Record<string, Names>;

/** What single tickets are sold as, by the code of their offer. */
const atHome: Readonly<Record<number, Names>> = {
  1: { pl: 'Bilet jednorazowy', en: 'Standard ticket', de: 'Einzelticket', uk: 'Разовий квиток' },
  4: { pl: 'Bilet rodzinny', en: 'Family ticket', de: 'Familienticket', uk: 'Сімейний квиток' },
  14: { pl: 'Bilet grupowy', en: 'Group ticket', de: 'Gruppenticket', uk: 'Груповий квиток' },
  15: {
    pl: 'Karta Dużej Rodziny',
    en: 'Large Family Card',
    de: 'Großfamilienkarte',
    uk: 'Картка великої родини',
  },
};

const abroad: Readonly<Record<number, Names>> = {
  1: { pl: 'Tam i z powrotem', en: 'There and back', de: 'Hin und zurück', uk: 'Туди й назад' },
  2: { pl: 'Pociągi dzienne', en: 'Day trains', de: 'Tageszüge', uk: 'Денні поїзди' },
  3: { pl: 'Pociągi nocne', en: 'Night trains', de: 'Nachtzüge', uk: 'Нічні поїзди' },
  4: { pl: 'Oszczędny', en: 'Saver', de: 'Sparpreis', uk: 'Ощадний' },
};

export const offerNames = { ...luggage, atHome, abroad };
