/*
 * Shows the crew report form for three kinds of train, then the page after sending and the
 * explanation for those without a ticket. Each form gets a raw ticket section, parsed by the real
 * schema, and keeps its own report, so typing in one leaves the others alone.
 */
import { useState } from 'react';
import * as v from 'valibot';
import { HowReportsWork } from '#extras/crew-report/how-reports-work';
import { beginReport } from '#extras/crew-report/report';
import { ReportForm } from '#extras/crew-report/report-form';
import { ReportSentPage } from '#extras/crew-report/report-sent-page';
import { ticketSection } from '#records/tickets/ticket-section';
import { Section } from './section';

/**
 * The keys become section titles and React keys. Only the first train has seats.
 */
const trains = {
  'With a reservation': { pociagKategoriaNazwa: 'VXA', miejsca: [{ wagonNr: 5, miejsceNr: 42 }] },
  'Without one': { pociagKategoriaNazwa: 'VXD' },
  'In a bus': { pociagKategoriaNazwa: 'ZKA' },
};

/** A word to the crew of a train, from the first tap to the thanks. */
export function CrewGallery() {
  const leave = () => undefined;
  return (
    <>
      {Object.entries(trains).map(([title, train]) => (
        <Section key={title} title={title}>
          <Example train={{ pociagNr: 1008, ...train }} />
        </Section>
      ))}
      <Section title="Sent">
        <ReportSentPage kind="Potrzeba skomunikowania" answer={leave} />
      </Section>
      <Section title="Without a ticket">
        <HowReportsWork />
      </Section>
    </>
  );
}

function Example({ train }: { train: object }) {
  // The function form parses the section and begins the report once, on mount; later renders keep
  // what was filled in.
  const [report, setReport] = useState(() => beginReport(v.parse(ticketSection, train)));
  return <ReportForm report={report} onChange={setReport} answer={() => undefined} />;
}
