import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import type { FacilityFilter } from '#travel/facility-filter';
import type { OfferedWishes } from '#travel/offered-wishes';
import { FiltersPanel } from './filters-panel';

interface Props {
  filter: FacilityFilter;
  offered: OfferedWishes | undefined;
  answer: Answer<FacilityFilter>;
}

/** Answers the changed filter once it is applied. */
export function FiltersScreen({ filter, offered, answer }: Props) {
  const [draft, setDraft] = useState(filter);
  return (
    <Page
      title={t('filters')}
      onBack={() => answer()}
      footer={
        <ActionBar>
          <Button onPress={() => answer(draft)}>{t('applyFilters')}</Button>
        </ActionBar>
      }
    >
      <FiltersPanel filter={draft} offered={offered} warnAbove={1} onChange={setDraft} />
    </Page>
  );
}
