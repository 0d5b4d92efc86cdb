import { useId } from 'react';
import { t } from '../../core/texts/translations';
import { FieldRemark } from '../../design/fields/field-remark';
import type { TravelRoute } from '../../journey/travel/travel';
import type { Issue } from '../../journey/validation/issue';
import { StationsBlock } from './stations-block';

interface Props {
  /** Names the stations for a screen reader. */
  label: string;
  route: TravelRoute;
  issues: readonly Issue[];
  onChange: (route: TravelRoute) => void;
}

/** The stations of a way, and below them what is wrong with it. */
export function SearchDirection({ issues, ...block }: Props) {
  const id = useId();
  const texts = issues.map(({ text, parameters }) => t(text, parameters));
  return (
    <div>
      <StationsBlock {...block} />
      <div role="alert">
        <FieldRemark id={id} error={texts.join(' ')} />
      </div>
    </div>
  );
}
