import type { TravelRoute } from '../../journey/travel/travel';
import type { Issue } from '../../journey/validation/issue';
import { StationsBlock } from './stations-block';
import { TravelIssues } from './travel-issues';

interface Props {
  /** Names the stations for a screen reader. */
  label: string;
  route: TravelRoute;
  issues: readonly Issue[];
  onChange: (route: TravelRoute) => void;
}

/** The stations of a way, and below them what is wrong with it. */
export function SearchDirection({ issues, ...block }: Props) {
  return (
    <div>
      <StationsBlock {...block} />
      <TravelIssues issues={issues} />
    </div>
  );
}
