import { useQuery } from '#core/queries';
import { currentLanguage } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { isBefore } from '#core/time/warsaw-time';
import { MessageBox } from '#design/feedback/message-box';
import { textFor } from '#records/services/localized-names';
import type { TicketSection } from '#records/tickets/ticket-section';
import { stationsQuestion } from '#store/station-directory';
import { trainInformation } from '#store/tables/traveller-tables';
import { useRows } from '#store/use-rows';
import { borderWarningText } from './border-warning';
import { type Ride, rideOf } from './ride';
import { keptNotices, newestNoticesQuestion } from './train-notices';

/** What there is to know about a train of a ticket: what the operator says, and what to mind at the border. */
export function TrainInformation({ section }: { section: TicketSection }) {
  const ride = rideOf(section);
  const minute = useCurrentMinute();
  const isOver = section.dateEnd !== undefined && isBefore(section.dateEnd, minute);
  return ride && <Notices ride={ride} isOver={isOver} />;
}

/** What lies on the phone shows at once. A new answer is put there, and shows from there. */
function Notices({ ride, isOver }: { ride: Ride; isOver: boolean }) {
  useQuery({ ...newestNoticesQuestion(ride), enabled: !isOver });
  const all = useRows(trainInformation);
  const { data: directory } = useQuery(stationsQuestion);
  const kept = directory ? keptNotices(ride, all, directory) : [];
  const [from, to] = [directory?.find(ride.fromStation), directory?.find(ride.toStation)];
  const texts = [
    ...kept.map((notice) => textFor(notice, currentLanguage())),
    from && to ? borderWarningText(from, to) : '',
  ];
  return [...new Set(texts)]
    .filter((text) => text !== '')
    .map((text) => <MessageBox key={text} level="information" text={text} />);
}
