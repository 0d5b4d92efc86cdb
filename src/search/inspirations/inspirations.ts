import * as v from 'valibot';
import { environment } from '#core/environment';
import { request } from '#core/gateway/request';
import { untilAnswered } from '#core/queries';
import { joinWords } from '#core/texts/join-words';
import type { AppLanguage } from '#core/texts/language';
import { type Inspiration, inspiration, inspirationTarget } from './inspiration-links';

const inspirationsKey = 'inspirations';

/** Asks for the ideas in a language. Once there are any, they are kept for as long as the app runs. */
export function inspirationsIn(language: AppLanguage) {
  return {
    ...untilAnswered,
    queryKey: [inspirationsKey, language],
    queryFn: () => loadInspirations(language),
    staleTime: ({ state }: { state: { data?: readonly Inspiration[] | undefined } }) =>
      state.data?.length ? Number.POSITIVE_INFINITY : 0,
    gcTime: Number.POSITIVE_INFINITY,
  };
}

async function loadInspirations(language: AppLanguage): Promise<readonly Inspiration[]> {
  const path = `/${language}/i/sekcja-inspiracje.json`;
  const ideas = await request({ service: 'webContent', path }, v.array(inspiration));
  return ideas.filter(leadsSomewhere).map((idea) => ({ ...idea, title: joinWords(idea.title, language) }));
}

/** An idea without a page, or with an address that no link may have, would only disappoint. */
function leadsSomewhere(idea: Inspiration): boolean {
  try {
    return idea.url !== '' && inspirationTarget(idea).address !== '';
  } catch {
    return false;
  }
}

/** Where the picture of an idea is, if it may be shown: it comes over HTTPS or from the gateway. */
export function pictureAddress({ imagePath }: Pick<Inspiration, 'imagePath'>): string | undefined {
  const { site, gatewayUrl } = environment;
  const written = imagePath.replaceAll(site.shortAddress, site.address);
  if (written === '' || !URL.canParse(written, location.origin)) return undefined;
  const { href, protocol } = new URL(written, location.origin);
  const gateway = new URL(`${gatewayUrl}/`, location.origin).href;
  return protocol === 'https:' || href.startsWith(gateway) ? href : undefined;
}
