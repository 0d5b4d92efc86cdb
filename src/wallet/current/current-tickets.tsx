/** A card for each train that is still to be ridden soon, on the search form. */
export function CurrentTickets() {
  return null;
}
