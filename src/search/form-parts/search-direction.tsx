import type { ComponentProps } from 'react';
import { StationsBlock } from '#search/route/stations-block';
import type { Issue } from '#travel/validation/issue';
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
