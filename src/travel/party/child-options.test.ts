import { expect, test } from 'vitest';
import { withRoute } from '#travel/change-route';
import { berlin, exampleDefaults, exampleTravel, gdansk } from '#travel/example-travel';
import type { InternationalTravel } from '#travel/travel';
import { childOptions } from './child-options';
import { type InternationalPassenger, newInternationalPassenger } from './passenger';

const { child: published } = exampleDefaults.internationalDiscounts;
if (!published) throw new Error('The example discount is missing');
const discount = { ...published, childAgeSharedSeat: 5, childAgeCarerFrom: 2, childAgeCarerTo: 13 };

const vienna = { ...berlin, code: { kind: 'eva', value: 8_103_000 } } as const;
const start = exampleTravel(gdansk, berlin);
const journeyTo = (toStation: typeof berlin) => {
  const travel = withRoute(start, { ...start.route, toStation }, exampleDefaults) as InternationalTravel;
  const child = newInternationalPassenger('child', discount);
  return { ...travel, passengers: [...travel.passengers, child] };
};
const toBerlin = journeyTo(berlin);
const toVienna = journeyTo(vienna);
const toPrague = journeyTo({ ...berlin, code: { kind: 'eva', value: 5_400_014 } });
const aloneTo = ({ passengers, ...travel }: InternationalTravel) => ({
  ...travel,
  passengers: passengers.filter(({ age }) => age === 'child'),
});

const withMother = { childCarer: 'withCarer', carer: 'isPassenger' } as const;
const withAunt = { childCarer: 'withCarer', carer: 'other' } as const;
const onLap = { sharedPlace: 'togetherIfPossible' } as const;

type Answers = Partial<InternationalPassenger>;

test.each<[string, InternationalTravel, years: number | undefined, Answers, asked: string, Answers]>([
  ['of unknown age', toBerlin, undefined, onLap, 'birthDate seat', onLap],
  ['about whom nothing is told', toBerlin, 5, onLap, 'birthDate company', { sharedPlace: 'separate' }],
  ['too young for a carer', toBerlin, 1, { ...withMother, ...onLap }, 'birthDate seat', { carer: 'none' }],
  ['with its mother', toBerlin, 5, { ...withMother, ...onLap }, 'birthDate company carer seat', onLap],
  ['too old for a lap', toBerlin, 6, onLap, 'birthDate company', { sharedPlace: 'separate' }],
  [
    'by itself',
    toBerlin,
    5,
    { ...withMother, ...onLap, childCarer: 'individual' },
    'birthDate company',
    { carer: 'none', sharedPlace: 'separate' },
  ],
  [
    'too old for a carer',
    toBerlin,
    14,
    { ...withAunt, carerTicketType: 'other' },
    'birthDate',
    { childCarer: 'none', carer: 'none', carerTicketType: 'none' },
  ],
  [
    'with its aunt on a ticket of ours',
    toBerlin,
    5,
    { ...withAunt, ...onLap, carerTicketType: 'normal' },
    'birthDate company carer carerTicket seat',
    onLap,
  ],
  [
    'with its aunt on another ticket',
    toBerlin,
    5,
    { ...withAunt, ...onLap, carerTicketType: 'other' },
    'birthDate company carer carerTicket',
    { sharedPlace: 'separate' },
  ],
  [
    'that is the only passenger, but has a carer',
    aloneTo(toBerlin),
    10,
    withMother,
    'birthDate company carer carerTicket',
    { carer: 'other', carerTicketType: 'none' },
  ],
  [
    'with its aunt to another country',
    toVienna,
    5,
    { ...withAunt, ...onLap, carerTicketType: 'other' },
    'birthDate company seat',
    { carer: 'isPassenger', carerTicketType: 'normal', ...onLap },
  ],
  [
    'on a lap with nobody else on the booking',
    aloneTo(toPrague),
    5,
    { childCarer: 'withCarer', ...onLap },
    'birthDate company',
    { sharedPlace: 'separate' },
  ],
  [
    'on a lap that is free, with nobody else on the booking',
    aloneTo(toVienna),
    5,
    { childCarer: 'withCarer', ...onLap },
    'birthDate company seat',
    onLap,
  ],
  [
    'by itself to another country',
    toVienna,
    5,
    { ...onLap, childCarer: 'individual' },
    'birthDate company',
    { carer: 'isPassenger', carerTicketType: 'normal', sharedPlace: 'separate' },
  ],
])('a child %s', (_, travel, years, answers, asked, expected) => {
  const birthDate = years === undefined ? undefined : travel.departure.toPlainDate().subtract({ years });
  const given = { ...newInternationalPassenger('child', discount), birthDate, ...answers };
  const { asks, child } = childOptions(given, travel);
  const questions = Object.entries(asks).flatMap(([question, isAsked]) => (isAsked ? question : []));
  expect(questions.join(' ')).toBe(asked);
  expect(child).toMatchObject(expected);
});
