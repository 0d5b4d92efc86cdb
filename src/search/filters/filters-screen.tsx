import { type ReactNode, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';

interface Props<Filter> {
  filter: Filter;
  /** Draws what the filter is changed by. */
  children: (filter: Filter, onChange: (filter: Filter) => void) => ReactNode;
  answer: Answer<Filter>;
}

/** Answers the changed filter once it is applied. */
export function FiltersScreen<Filter>({ filter, children, answer }: Props<Filter>) {
  const [draft, setDraft] = useState(filter);
  return (
    <Form onSubmit={() => answer(draft)}>
      <Page
        title={t('filters')}
        onBack={() => answer()}
        footer={
          <ActionBar>
            <SubmitButton>{t('applyFilters')}</SubmitButton>
          </ActionBar>
        }
      >
        {children(draft, setDraft)}
      </Page>
    </Form>
  );
}
