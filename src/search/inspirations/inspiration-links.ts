import * as v from 'valibot';
import { type LinkTarget, linkTarget } from '#core/navigation/link-target';
import { openWebPage } from '#design/frame/web-page';
import { openOutside } from '#platform/open-outside';
import { textOr } from '#records/services/read-values';

/** How the operator wants a link to open: 1 in the app, and these on the device. */
const kindsForTheDevice = { browser: 2, document: 3, mail: 4 };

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

export function inspirationTarget({ url, type }: Pick<Inspiration, 'url' | 'type'>): LinkTarget {
  const target = linkTarget(url);
  const isForTheDevice = Object.values(kindsForTheDevice).includes(type) || url.includes('karty-kolvena');
  return isForTheDevice ? { ...target, shownBy: 'device' } : target;
}

export async function openInspirationLink({ url, title, type }: Inspiration): Promise<void> {
  const { address, shownBy } = inspirationTarget({ url, type });
  if (shownBy === 'app') await openWebPage({ title, address });
  else openOutside(address);
}
