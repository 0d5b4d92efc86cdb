import { useId } from 'react';
import { t } from '#core/texts/translations';
import { FieldRemark } from '#design/fields/field-remark';
import type { Issue } from '#travel/validation/issue';

/** Tells below a part of the form what is wrong with it. */
export function TravelIssues({ issues }: { issues: readonly Issue[] }) {
  const texts = new Set(issues.map(({ text, parameters }) => t(text, parameters)));
  return (
    <div role="alert">
      <FieldRemark id={useId()} error={[...texts].join(' ')} />
    </div>
  );
}
