import { randomInt } from 'node:crypto';
import { Hono } from 'hono';
import * as v from 'valibot';
import type { Language } from '../language.ts';
import { stations } from '../reference/stations.ts';
import type { SignedIn } from '../sign-in/signed-in-traveller.ts';
import type { Account } from './account.ts';
import { Refusal } from './refusal.ts';
import { requestBody } from './request-body.ts';

const whole = v.pipe(v.number(), v.integer(), v.minValue(0));

const stationCodes = new Set(stations.entries.map(({ kod, kodEVA }) => kod || kodEVA));
const station = v.pipe(
  v.number(),
  v.check((code) => stationCodes.has(code), 'must be the code of a station'),
);

const profile = v.strictObject({
  id: v.null(),
  name: v.pipe(v.string(), v.trim(), v.nonEmpty()),
  stationFrom: station,
  stationTo: station,
  /** 0 without a place on the way. */
  intermediateStation: v.union([v.literal(0), station]),
  stopMinutes: whole,
  discounts: v.array(
    v.strictObject({
      type: v.picklist(['ADULT', 'CHILD']),
      code: v.pipe(whole, v.minValue(1)),
      railwayCompanyCode: v.nullish(whole, null),
      railwayId: v.nullish(v.string(), null),
    }),
  ),
  filters: v.pipe(
    v.array(v.strictObject({ filter: v.pipe(v.string(), v.nonEmpty()) })),
    v.transform((filters) => filters.map(({ filter }) => filter)),
  ),
});
const editedProfile = v.strictObject({ ...profile.entries, id: whole });

/** A journey that a traveller makes again and again. */
export type TravelProfile = v.InferOutput<typeof editedProfile>;

const noProfiles: Record<Language, string> = {
  pl: 'Na tym koncie nie ma jeszcze profili podróży.',
  en: 'This account has no saved journeys yet.',
  de: 'In diesem Konto gibt es noch keine Reiseprofile.',
  uk: 'У цьому акаунті ще немає профілів поїздок.',
};

const profileGone: Record<Language, string> = {
  pl: 'Tego profilu podróży już nie ma.',
  en: 'This saved journey no longer exists.',
  de: 'Dieses Reiseprofil gibt es nicht mehr.',
  uk: 'Цього профілю поїздки вже немає.',
};

const nameTaken: Record<Language, string> = {
  pl: 'Masz już profil podróży o tej nazwie. Wpisz inną.',
  en: 'You already have a saved journey with this name. Please choose another name.',
  de: 'Du hast schon ein Reiseprofil mit diesem Namen. Bitte wähle einen anderen.',
  uk: 'Профіль поїздки з такою назвою вже є. Введіть іншу.',
};

function indexOfProfile({ travelProfiles }: Account, wanted: number): number {
  const index = travelProfiles.findIndex(({ id }) => id === wanted);
  if (index < 0) throw new Refusal(profileGone);
  return index;
}

function checkName({ travelProfiles }: Account, checked: { id: number | null; name: string }): void {
  if (travelProfiles.some(({ id, name }) => name === checked.name && id !== checked.id)) {
    throw new Refusal(nameTaken);
  }
}

export function travelProfileService() {
  return new Hono<SignedIn>()
    .get('/profiles', (c) => {
      const { travelProfiles } = c.var.traveller;
      if (travelProfiles.length === 0) throw new Refusal(noProfiles);
      return c.json({
        reply: travelProfiles.map(({ filters, ...profile }) => ({
          ...profile,
          filters: filters.map((filter, index) => ({ id: index + 1, filter })),
        })),
      });
    })
    .post('/profile', async (c) => {
      const added = await requestBody(c.req, profile);
      checkName(c.var.traveller, added);
      c.var.traveller.travelProfiles.push({ ...added, id: randomInt(100, 1_000_000_000) });
      return c.json({ message: '' });
    })
    .post('/profile_edit', async (c) => {
      const edited = await requestBody(c.req, editedProfile);
      const index = indexOfProfile(c.var.traveller, edited.id);
      checkName(c.var.traveller, edited);
      c.var.traveller.travelProfiles[index] = edited;
      return c.json({ message: '' });
    })
    .delete('/profile', (c) => {
      c.var.traveller.travelProfiles.splice(indexOfProfile(c.var.traveller, Number(c.req.query('id'))), 1);
      return c.json({ message: '' });
    });
}
