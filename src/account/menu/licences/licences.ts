import * as v from 'valibot';
import { useQuery } from '#core/queries';

/** The licences of the software of others in the app by its name, from the file that the build writes of them. */
async function fetchLicences(): Promise<readonly [name: string, text: string][]> {
  const answer = await fetch('/licences.json');
  const texts = v.parse(v.record(v.string(), v.string()), await answer.json());
  return Object.entries(texts).toSorted(([one], [other]) => one.localeCompare(other));
}

export function useLicences() {
  return useQuery({ queryKey: ['licences'], queryFn: fetchLicences, staleTime: Number.POSITIVE_INFINITY });
}

/** Lets the paragraphs flow that a licence breaks into short lines. A bullet begins a new one. */
export function cleanLicenceText(text: string): string {
  return text
    .split(/\n\s*\n|(?=\*)/)
    .map((paragraph) => paragraph.replace(/\s+/g, ' ').trim())
    .filter((paragraph) => paragraph !== '')
    .join('\n\n');
}
