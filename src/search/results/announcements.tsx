import { useState } from 'react';
import { currentLanguage } from '#core/texts/translations';
import { useQueries } from '#core/use-queries';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { MessageBox } from '#design/feedback/message-box';
import type { Travel } from '#travel/travel';
import styles from './announcements.module.css';
import { announcementsQuestion, textsOf } from './found/station-announcements';

/** What the operator announces for the stations of the travels. */
export function Announcements({ travels }: { travels: readonly Pick<Travel, 'route' | 'departure'>[] }) {
  const answers = useQueries(travels.map(announcementsQuestion));
  const announcements = answers.flatMap(({ data }) => data ?? []);
  return textsOf(announcements, currentLanguage()).map((text) => <Announcement key={text} text={text} />);
}

/** So many letters fill two lines of a phone. */
const brief = 90;

function Announcement({ text }: { text: string }) {
  const [isExpanded, expand] = useState(false);
  return (
    <MessageBox level="information">
      {text.length <= brief ? (
        <p>{text}</p>
      ) : (
        <ExpandSwitch isExpanded={isExpanded} onChange={expand}>
          <span className={isExpanded ? undefined : styles.folded}>{text}</span>
        </ExpandSwitch>
      )}
    </MessageBox>
  );
}
