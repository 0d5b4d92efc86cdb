import * as v from 'valibot';
import { isDocument, linkTarget } from '#core/navigation/link-target';
import { openRoom } from '#core/navigation/rooms';
import { openWebPage } from '#design/frame/web-page';
import { openOutside } from '#platform/open-outside';
import { textOr } from '#records/services/read-values';

/** How the operator wants a link to open. All other kinds are pages of the app. */
const linkKinds = { browser: 2, document: 3, mail: 4 };

/** An idea for a journey, as the operator's web site lists them. */
export const inspiration = v.pipe(
  v.object({ imagePath: textOr(''), url: textOr(''), title: textOr(''), type: v.optional(v.unknown()) }),
  v.transform(({ title, type, ...idea }) => ({ ...idea, title: plainText(title), type: linkKind(type) })),
);
export type Inspiration = v.InferOutput<typeof inspiration>;

/** What a text that was written for a web page says: "Krak&oacute;w" is "Kraków". */
function plainText(html: string): string {
  if (!html.includes('&')) return html;
  return new DOMParser().parseFromString(html, 'text/html').documentElement.textContent;
}

function linkKind(written: unknown): number {
  if (typeof written === 'string') return Number.parseInt(written, 10) || 0;
  return Number.isInteger(written) ? Number(written) : 1;
}

interface InspirationTarget {
  readonly address: string;
  readonly shownAs: 'page' | 'document' | 'elsewhere';
}

/** What lies on another site opens there, whatever its kind. */
export function inspirationTarget({ url, type }: Pick<Inspiration, 'url' | 'type'>): InspirationTarget {
  const { address, shownBy } = linkTarget(url);
  if (shownBy === 'device') return { address, shownAs: 'elsewhere' };
  if (isDocument(address)) return { address, shownAs: 'document' };
  const isForTheDevice = type === linkKinds.browser || type === linkKinds.mail;
  if (isForTheDevice || url.includes('karty-kolvena')) return { address, shownAs: 'elsewhere' };
  return { address, shownAs: type === linkKinds.document ? 'document' : 'page' };
}

export async function openInspirationLink({ url, title, type }: Inspiration): Promise<void> {
  const { address, shownAs } = inspirationTarget({ url, type });
  if (shownAs === 'page') await openWebPage({ title, address });
  else if (shownAs === 'document') await openRoom('DocumentScreen', { title, source: address });
  else openOutside(address);
}
