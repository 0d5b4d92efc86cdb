/*
 * Carries out a tap on a place as a series of steps. Each round has stepOf judge the current
 * choice together with the questions answered so far: a yes leads to another round, while a no, a
 * refusal or a change ends the tap. The choice is written at the very end, so a tap given up
 * halfway leaves it as it was.
 */
import { currentLanguage, t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { confirm } from '#design/feedback/confirm';
import { showNotice } from '#design/feedback/notices';
import { textFor } from '#records/services/localized-names';
import { placeTypeCodes } from '#records/trains/place';
import type { DrawnPlace } from '#seatmap/data/seat-map-source';
import { confirmBicycle } from './confirm-bicycle';
import { tellGone } from './gone-seats';
import { missingText } from './missing-text';
import { type Question, type SeatChoiceStore, type SeatsWanted, stepOf } from './seat-choice';
import { questionAbout } from './special-places';

/** Takes a place or gives it back, once the traveller has said yes to what it asks. */
export async function tapPlace(
  choice: SeatChoiceStore,
  carriage: number,
  place: DrawnPlace,
  wanted: SeatsWanted,
  isStillFree: () => boolean,
): Promise<void> {
  const answered: Question[] = [];
  for (;;) {
    // Read anew in each round, as the choice may have changed while a question was open.
    const before = choice.getState();
    const step = stepOf(before, carriage, place, wanted, answered);
    switch (step.kind) {
      case 'ask':
        if (!(await ask(step.question, before.seats[0]?.carriage ?? carriage, place, wanted))) return;
        // What is chosen already isn't given up for a seat that has gone meanwhile.
        if (!isStillFree()) return tellGone([{ carriage, seat: place.number }]);
        // The next round hands this list to stepOf, which has no other way to learn of the yes.
        answered.push(step.question);
        break;
      case 'refuse':
        showNotice({ level: 'information', text: t(step.reason), duration: 6_000 });
        return;
      case 'change':
        choice.setState(step.choice);
        announce(missingText(step.choice, wanted));
        return;
    }
  }
}

function ask(
  question: Question,
  carriage: number,
  place: DrawnPlace,
  { travelKind }: SeatsWanted,
): Promise<boolean> {
  if (question === 'otherCarriage') {
    return confirm({ title: t('confirmation'), text: t('grmConfirmChangeCarriage', { carriage }) });
  }
  // Comes before questionAbout, which has a text for bicycles too, because confirmBicycle shows
  // that text with a link that works.
  if (place.placeType === placeTypeCodes.bicycle) return confirmBicycle({ kind: travelKind });
  const text = questionAbout(place) ?? 'grmConfirmSeat';
  return confirm({
    title: t('confirmation'),
    text: t(text, { place: textFor(place.description, currentLanguage()) }),
  });
}
