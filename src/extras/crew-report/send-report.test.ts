/*
 * Sends a report through a gateway for tests and compares what the traveller is told with what the
 * crew can read. Faults laid on the gateway refuse the call, cut it off or garble its answer. The
 * last test asks for the kinds of report, where an answer without any has to fail.
 */
import * as v from 'valibot';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { ticketSection } from '#records/tickets/ticket-section';
import { gateway } from '#test-gateway';
import { beginReport } from './report';
import { fetchReportKinds, sendReport } from './send-report';

/**
 * Kept before a test replaces the global, so that afterEach can put it back.
 */
const device = navigator;

beforeEach(async () => {
  gateway.beginAnew();
  vi.setSystemTime('2027-01-15T11:00:00Z');
  await setLanguage('en');
  await loadRoomTexts();
});
afterEach(() => {
  vi.useRealTimers();
  vi.stubGlobal('navigator', device);
});

/**
 * The blanks around the description are there to be trimmed: timesRead looks for the text without
 * them.
 */
const report = {
  ...beginReport(v.parse(ticketSection, { pociagNr: 1008, miejsca: [{ wagonNr: 5, miejsceNr: 42 }] })),
  kind: 'Usterka w wagonie',
  description: ' No heating ',
};

/** How often the crew reads this report. */
async function timesRead(): Promise<number> {
  const page = await (await gateway.fetch(new Request('http://localhost/stand-in/crew'))).text();
  // Splitting at a pattern gives one piece more than it has matches, hence the minus one.
  return page.split(/Train 1008, carriage 5, seat 42,[^§]*?<p>No heating<\/p>/).length - 1;
}

const mayHaveArrived = /may have your report already/;

// A lost answer gives the same text whether the crew has the report or not, 1 or 0 in the last
// column, because the phone can't tell these apart. In the last row the report arrives, but the
// code comes as the text '0' and not as a number, so the answer can't be read.
test.each<[string, object | undefined, RegExp | undefined, number]>([
  ['goes well', undefined, undefined, 1],
  ['is refused by its code', { body: { odpowiedzKod: 5 } }, /didn’t reach the crew/, 0],
  ['is refused with a reason', { status: 422, body: { error_message: 'No crew.' } }, /^No crew\.$/, 0],
  ['is cut off before it arrives', { drop: true }, mayHaveArrived, 0],
  ['is cut off after it has arrived', { dropAnswer: true }, mayHaveArrived, 1],
  ['breaks the service', { status: 500 }, mayHaveArrived, 0],
  ['is answered with nonsense', { text: '<html>' }, mayHaveArrived, 0],
  ['is answered with nonsense after it has arrived', { merge: { odpowiedzKod: '0' } }, mayHaveArrived, 1],
])('when the call %s, the traveller reads what has become of it', async (_, fault, told, times) => {
  // The fault is for one call only, so a silent second attempt would get through and show in the
  // crew's count.
  if (fault) gateway.faults.add({ path: '/gateway/ntk/*', metoda: 'wyslij_zdarzenie', times: 1, ...fault });
  const problem = await sendReport(report);
  if (told) expect(problem).toMatch(told);
  else expect(problem).toBeUndefined();
  expect(await timesRead()).toBe(times);
});

// The answer can be definite here, because sendReport looks at onLine before it makes any request.
test('without a network nothing leaves the phone, and nobody has to wonder', async () => {
  vi.stubGlobal('navigator', { ...device, onLine: false });
  expect(await sendReport(report)).toMatch(/offline|internet/i);
  expect(await timesRead()).toBe(0);
});

// Names that are empty are filtered out before at least one is required, so a list of nameless
// kinds fares no better than an empty one.
test.each([{ zdarzenia: [] }, { zdarzenia: [{}] }, {}])(
  '%j names no kinds, which is a failure',
  async (body) => {
    gateway.faults.add({ path: '/gateway/ntk/*', body });
    await expect(fetchReportKinds()).rejects.toMatchObject({ kind: 'malformed' });
  },
);
