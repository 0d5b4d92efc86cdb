import type { ComponentProps } from 'react';
import type { Issue } from '../../journey/validation/issue';
import { StationsBlock } from '../route/stations-block';
import { TravelIssues } from './travel-issues';

interface Props extends ComponentProps<typeof StationsBlock> {
  issues: readonly Issue[];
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
