import * as v from 'valibot';
import { environment } from '#core/environment';
import { request } from '#core/gateway/request';
import { untilAnswered } from '#core/queries';
import type { AppLanguage } from '#core/texts/language';
import { flagOr, serviceLanguage, textOr } from '#records/services/read-values';

/** How the search for cheap tickets is offered in a language. */
const ticketHunterSettings = v.object({
  lang: serviceLanguage,
  enabled: flagOr(false),
  name: textOr(''),
  description: textOr(''),
  /** This one and the banner are paths of the service; empty without a picture. */
  icon: textOr(''),
  /** Stands above what was found. */
  banner: textOr(''),
  borderColor: textOr(''),
  bgColor: textOr(''),
  textColor: textOr(''),
  descriptionColor: textOr(''),
});

export type TicketHunterSettings = v.InferOutput<typeof ticketHunterSettings>;

/** Where a browser gets a picture of the service. */
export function pictureAddress(path: string): string {
  return new URL(environment.wbUrl + path, location.origin).href;
}

const settingsKey = 'ticketHunterSettings';

/** All languages come in one answer, which is kept for as long as the app runs. */
export function ticketHunterSettingsIn(language: AppLanguage) {
  return {
    ...untilAnswered,
    queryKey: [settingsKey],
    // The search form shows nothing below the tile before it knows of it, so this can't take long.
    queryFn: () =>
      request(
        { service: 'ticketHunters', path: '/ticket-hunters/settings/', timeout: 5_000 },
        v.array(ticketHunterSettings),
      ),
    select: (all: readonly TicketHunterSettings[]) => all.find(({ lang }) => lang === language),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: Number.POSITIVE_INFINITY,
    refetchOnWindowFocus: false,
  };
}
