/*
 * Turns the travellers of a ticket into short lines, one for each distinct set of terms. Two kinds
 * of ticket are settled first with a single line: the saver fare abroad and reservations at home.
 * For the others, termsAtHome or termsAbroad writes the text of one traveller, and that same text
 * serves as the key by which groupPassengers puts people together. Lookups work on the tables
 * handed in, so a code missing from them shortens the text instead of failing.
 */
import { t, translatePlural } from '#core/texts/translations';
import { ageInYears } from '#core/time/age';
import type { Discount } from '#records/offers/discount';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import { plainDiscountCode, type SaleDiscount } from '#records/offers/sale-discount';
import type { Ticket } from '#records/tickets/ticket';
import { type TicketTraveler, youthDiscount } from '#records/tickets/ticket-traveler';
import { familyOf, isInternational } from '#records/tickets/ticket-variant';
import type { RailwayCompany } from '#records/trains/railway-company';
import { percentText } from '#tickets/texts/price-texts';
import { startDate } from '#tickets/ticket-rules';
import { countsOn } from '#travel/texts/discount-trains';
import { groupPassengers } from '#travel/texts/group-passengers';
import { discountName, discountOf } from '#travel/texts/traveller-texts';

interface KnownTerms {
  readonly saleDiscounts: readonly SaleDiscount[];
  /** Tell by how much. */
  readonly discounts: readonly Discount[];
  readonly railwayCompanies: readonly RailwayCompany[];
}

/** By which terms a ticket lets people travel, a line for all who are equal in that. What is no longer known is left out. */
export function travellerLines(ticket: Ticket, known: KnownTerms): readonly string[] {
  const { travelers, offerCode } = ticket;
  const isAbroad = isInternational(ticket);
  // The fare is the same for everybody, so age and discount are passed over and the whole party is
  // one line.
  if (isAbroad && offerCode === offerCodesAbroad.saver) {
    return [`${travelers.length}x ${t('internationalNotElasticPrice')}`];
  }
  if (!isAbroad && familyOf(ticket) === 'reservation') return [t('reservation')];
  const termsOf = (traveller: TicketTraveler) =>
    isAbroad ? termsAbroad(traveller, ticket, known) : termsAtHome(traveller, ticket, known);
  // An empty text drops its group. The number of travellers on the ticket decides about the
  // prefix: one person gets "Full fare", while two with equal terms get "2x Full fare".
  return groupPassengers(travelers, termsOf).flatMap(({ first, count }) => {
    const terms = termsOf(first);
    if (!terms) return [];
    return travelers.length === 1 ? terms : `${count}x ${terms}`;
  });
}

function termsAtHome(
  traveller: TicketTraveler,
  { sections }: Ticket,
  { saleDiscounts, discounts, railwayCompanies }: KnownTerms,
) {
  const name = discountName(traveller, saleDiscounts);
  const discount = discountOf(traveller, saleDiscounts);
  // One section on which the discount counts is enough. With no sections or an unknown discount
  // the percentage isn't told.
  const isReduced = sections.some((section) => discount && countsOn(discount, section));
  const reduction = discounts.find(({ code }) => code === plainDiscountCode(traveller.discountCode));
  const company = railwayCompanies.find(({ code }) => code === traveller.railwayCompanyCode);
  // Empty for a percentage of 0 or a code not in the table. Since includes('') is true for any
  // name, a known name then gets no lone minus sign after it.
  const percent = reduction?.percent ? percentText(reduction.percent) : '';
  return [
    name,
    // Some have it in their name.
    isReduced && !name?.includes(percent) && `−${percent}`,
    company && `${company.name} (${company.code})`,
  ]
    .filter(Boolean)
    .join(', ');
}

function termsAbroad(traveller: TicketTraveler, ticket: Ticket, { saleDiscounts }: KnownTerms) {
  const { discountCode, birthDate } = traveller;
  // The youth discount gets a text of its own and needs no row in the table of sale discounts.
  const isYoung = discountCode === youthDiscount;
  const name = isYoung ? t('internationalYouthChildren') : discountName(traveller, saleDiscounts);
  if (!birthDate) return name ?? '';
  // Age on the day the ticket starts, not today, so the line stays the same when the ticket is
  // looked at later.
  return `${name} (${translatePlural('age.years', ageInYears(birthDate, startDate(ticket)))})`;
}
