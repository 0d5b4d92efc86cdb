import { useId } from 'react';
import { useQuery } from '#core/queries';
import { currentLanguage, t } from '#core/texts/translations';
import { ticketHunterSettingsIn } from '#search/ticket-hunters/ticket-hunter-settings';
import { type Inspiration, openInspirationLink } from './inspiration-links';
import styles from './inspiration-section.module.css';
import { inspirationsIn, pictureAddress } from './inspirations';

/** Ideas for a trip, for those who don't know yet where to go. */
export function InspirationSection() {
  const heading = useId();
  const { data: ideas = [] } = useQuery(inspirationsIn(currentLanguage()));
  // The tile above them comes first, so that nothing moves.
  const { isFetched: isTileKnown } = useQuery(ticketHunterSettingsIn(currentLanguage()));
  if (!isTileKnown || ideas.length === 0) return null;
  return (
    <section className={styles.section} aria-labelledby={heading}>
      <h2 id={heading}>{t('getInspirated')}</h2>
      <ul>
        {ideas.map((idea) => (
          <li key={`${idea.url} ${idea.title}`}>
            <InspirationTile idea={idea} />
          </li>
        ))}
      </ul>
    </section>
  );
}

function InspirationTile({ idea }: { idea: Inspiration }) {
  return (
    <button
      type="button"
      className={styles.tile}
      aria-description={t('sHintToVisitWebsite')}
      onClick={() => void openInspirationLink(idea)}
    >
      <img src={pictureAddress(idea)} alt="" loading="lazy" />
      <span>{idea.title}</span>
    </button>
  );
}
