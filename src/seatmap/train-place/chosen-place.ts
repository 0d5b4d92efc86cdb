/*
 * Turns the seat preferences of one train into rows of icon, title and detail. chosenPlaces tells
 * three cases apart: a replacement bus, a wish, and picked seats, which are grouped and may be
 * followed by an alert. The wording is left to small helpers, which drop whatever is empty. No
 * state is kept, and the tables of types and locations are passed in by the caller.
 */
import { currentLanguage, t, translatePlural } from '#core/texts/translations';
import type { IconName } from '#design/icons/icons';
import { placeTypeIcon } from '#design/icons/place-type-icon';
import type { ConnectionLeg } from '#records/connections/connection';
import { isReplacementBus } from '#records/connections/replacement-bus';
import { textFor } from '#records/services/localized-names';
import { type PlaceLocation, type PlacesType, placeLocationName } from '#records/trains/place';
import { placeName } from '#records/trains/place-name';
import { missingText } from '#seatmap/choice/missing-text';
import { lacksBikePlace, placesNeeded } from '#seatmap/choice/seat-choice';
import { seatGroups } from '#seatmap/choice/seat-groups';
import { genderText } from '#seatmap/gender-text';
import { placeKindOn } from '#travel/seats/compartments';
import { arePicked, ownSeats } from '#travel/seats/party-seats';
import { draftWish, wishForm } from '#travel/seats/seat-wishes';
import { anySeat, type SeatPreference, type Travel } from '#travel/travel';

/** What holds on a train, in the words of its row. */
export interface ChosenPlace {
  readonly icon: IconName;
  readonly title: string;
  readonly detail: string;
}

interface Names {
  readonly types: readonly PlacesType[];
  readonly locations: readonly PlaceLocation[];
}

/**
 * The train is given by its index in the connection. A bus or a wish gives exactly one row; picked
 * seats give one for each group, and one more where something is missing.
 */
export function chosenPlaces(
  travel: Travel,
  train: number,
  leg: ConnectionLeg,
  names: Names,
): readonly ChosenPlace[] {
  if (isReplacementBus(leg)) return [{ icon: 'seat', title: t('sPlaceKindNoSeatsGuaranteed'), detail: '' }];
  const { seatPreferences, priceLine } = travel;
  const seats = ownSeats(seatPreferences[train]);
  // Without own seats anySeat stands in, so there is a wish to put into words in any case.
  const [wish = anySeat] = seats;
  const wanted = placesNeeded(travel);
  if (!arePicked(seats)) {
    // The first own seat speaks for all of them, as a wish is told once for the whole party.
    const place = wishedPlace(wish, placeKindOn(leg, priceLine), names);
    // The number is told only where it differs from what is needed: with 4 needed and 3 own
    // berths, the count 3 goes before the detail.
    if (seats.length === wanted.seats) return [place];
    // A family can do with fewer berths.
    return [{ ...place, detail: listOf(translatePlural('wishBerths.berths', seats.length), place.detail) }];
  }
  // The carriage of the first seat is used for each group, so picked seats have to lie in one
  // carriage.
  const picked = seatGroups(seats).map(({ placeType, description, numbers }) => ({
    icon: placeTypeIcon(placeType),
    title: exactPlaces(wish.carriage, numbers),
    detail: textFor(description ?? [], currentLanguage()),
  }));
  // Enough seats alone don't do: a needed bicycle place must be among them too. Otherwise the
  // picked rows stay, and the alert comes last.
  if (seats.length >= wanted.seats && !lacksBikePlace({ seats }, wanted)) return picked;
  return [...picked, { icon: 'alert', title: missingText({ seats }, wanted), detail: '' }];
}

function wishedPlace(wish: SeatPreference, placeKind: number, { types, locations }: Names): ChosenPlace {
  const { seatType, placeType, carriage, seat, gender } = wish;
  const type = types.find(({ code }) => code === placeType);
  // The code alone doesn't settle the location; the kind of place on this train has to match as
  // well.
  const place = locations.find(
    ({ code, placeKindCode }) => code === wish.location && placeKindCode === placeKind,
  );
  // Only codes above 0 stand for a location worth naming. For others the text is empty and falls
  // out of the list below.
  const location = place && wish.location > 0 ? placeLocationName(place, currentLanguage()) : '';
  const wished = [type && placeName(type), location, genderText(gender)].filter(Boolean);
  const icon = placeTypeIcon(placeType, { forChoice: true });
  if (seatType === 'default') {
    // The first wish becomes the title, the rest the detail, in the order type, location, gender.
    // If only a location is wished for, it is the title and the detail stays empty; with no wish
    // at all the title says that any place will do.
    const [title = t('anyPlace'), ...details] = wished;
    return { icon, title, detail: listOf(...details) };
  }
  // Here carriage and seat make up the title, so all the wishes go into the detail.
  const title =
    seatType === 'nextTo' ? t('seatButtonNext', { carriage, place: seat }) : exactPlaces(carriage, [seat]);
  return { icon, title, detail: listOf(...wished) };
}

/** Where in its row a seat can be wished for. */
export function wishedLocations(
  travel: Travel,
  train: number,
  leg: ConnectionLeg,
  names: Names,
): readonly string[] {
  const { locations } = wishForm(travel, leg, draftWish(travel, train), names);
  return locations.map((location) => placeLocationName(location, currentLanguage()));
}

/**
 * Leaves out missing and empty words: '' and 'window' give "window", and no words at all give an
 * empty string.
 */
export function listOf(...words: readonly (string | undefined)[]): string {
  return words.filter(Boolean).join(', ');
}

/**
 * The count of seats selects the plural form, so one text key serves for a single seat and for
 * several.
 */
function exactPlaces(carriage: number, seats: readonly number[]): string {
  return translatePlural('seatButtonExact.places', seats.length, { carriage, place: seats.join(', ') });
}
