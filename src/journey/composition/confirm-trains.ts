import { queryClient } from '#core/queries';
import { currentLanguage, t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import { borderWarningText } from '#extras/train-information/border-warning';
import { newestNoticesQuestion } from '#extras/train-information/train-notices';
import type { ConnectionLeg } from '#records/connections/connection';
import { type LocalizedNames, textFor } from '#records/services/localized-names';
import { type Journey, travelsOf } from '#travel/journey';
import type { InternationalTravel } from '#travel/travel';

/** The question about a train, which is asked early and still answered when the traveller has made all their choices. */
function noticesQuestion(train: ConnectionLeg) {
  return { ...newestNoticesQuestion(train), staleTime: 3_600_000 };
}

/** How long a traveller who wants to go on waits for what there is to say about the trains, in milliseconds. */
const patience = 3_000;

function travelsAbroad(journey: Journey): readonly InternationalTravel[] {
  return travelsOf(journey).filter((travel) => travel.kind === 'international');
}

function trainsAbroad(journey: Journey): readonly ConnectionLeg[] {
  return travelsAbroad(journey).flatMap(({ connection }) => connection?.legs ?? []);
}

/** Asks the operator about the trains while the traveller still chooses, so that nobody waits for it afterwards. */
export function fetchNoticesAhead(journey: Journey): void {
  for (const train of trainsAbroad(journey)) {
    void queryClient.prefetchQuery(noticesQuestion(train));
  }
}

/** Has the traveller confirm what there is to know about a journey abroad. With the first "no" it ends. */
export async function confirmTrains(journey: Journey): Promise<boolean> {
  // The second of two quick taps on the main button would land beside the question, and close it unread.
  const question = { title: t('confirmation'), yes: t('next'), no: t('back'), isDismissable: false };
  for (const text of await textsToConfirm(journey)) {
    const goesOn = await confirm({ ...question, text });
    if (!goesOn) return false;
  }
  return true;
}

/** First what the operator says about the trains of both ways, then what to know about the border. */
export async function textsToConfirm(journey: Journey): Promise<readonly string[]> {
  const notices = await Promise.all(trainsAbroad(journey).map(noticesOf));
  const aboutTrains = notices.flat().map((notice) => textFor(notice, currentLanguage()));
  const aboutBorders = travelsAbroad(journey).map(({ route: { fromStation, toStation } }) => {
    return fromStation && toStation ? borderWarningText(fromStation, toStation) : '';
  });
  return [aboutTrains, aboutBorders].map(told).filter((text) => text !== '');
}

/** What both ways have in common is told once. */
function told(texts: readonly string[]): string {
  return [...new Set(texts)].filter((text) => text !== '').join('\n\n');
}

/** A train that nothing is known of in time keeps nobody from going on. */
async function noticesOf(train: ConnectionLeg): Promise<readonly LocalizedNames[]> {
  const known = queryClient.fetchQuery(noticesQuestion(train)).catch(() => []);
  const tooLate = new Promise<[]>((resolve) => setTimeout(() => resolve([]), patience));
  return Promise.race([known, tooLate]);
}
