import { useMemo } from 'react';
import { useFlag } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import { useQueries } from '#core/use-queries';
import type { Connection, ConnectionLeg } from '#records/connections/connection';
import { type AvailabilityLevel, availabilityLevel, fullest } from './availability-level';
import { availabilityQuestion } from './seat-availability';

/** How full the fullest train of a connection is. Nothing until each of them has been asked for. */
export function useFullness({ legs }: Connection): AvailabilityLevel | undefined {
  const isEnabled = useFlag('availabilityServiceEnabled');
  const questions = useMemo(
    () => legs.map((leg) => ({ ...availabilityQuestion(leg), enabled: isEnabled })),
    [legs, isEnabled],
  );
  const answers = useQueries(questions);
  if (answers.some(({ isPending }) => isPending)) return undefined;
  return fullest(answers.map(({ data }) => data && availabilityLevel(data)));
}

/** The same of one train. */
export function useFullnessOfTrain(leg: ConnectionLeg): AvailabilityLevel | undefined {
  const isEnabled = useFlag('availabilityServiceEnabled');
  const { data } = useQuery({ ...availabilityQuestion(leg), enabled: isEnabled });
  return data && availabilityLevel(data);
}
