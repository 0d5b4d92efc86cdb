import { useStore } from 'zustand';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { confirm } from '#design/feedback/confirm';
import { showNotice } from '#design/feedback/notices';
import { tellFailure } from '#design/feedback/tell-failure';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import type { InvoiceData } from '#records/invoice-data';
import { removeInvoiceAddress, saveInvoiceAddress } from './invoice-address';
import { InvoiceDataPanel } from './invoice-data-panel';
import { useInvoiceForm } from './invoice-form';

interface Props {
  /** What the account holds. */
  stored: InvoiceData | undefined;
  answer: Answer<void>;
}

/** Changes the buyer that the account keeps. */
export function InvoiceDataFormScreen({ stored, answer }: Props) {
  const invoice = useInvoiceForm({ wantsInvoice: true, buyer: stored });
  const isReplaced = useStore(invoice.draft, ({ lookup }) => lookup?.state === 'found');

  const close = (message: string) => {
    if (message) showNotice({ level: 'information', text: message, duration: 6_000 });
    answer();
  };
  const remove = async () => {
    const isSure = await confirm({
      title: t('removeAddressQuestion'),
      text: t('removeAddressEffect'),
      yes: t('removeAddress'),
      no: t('cancel'),
    });
    if (isSure) await removeInvoiceAddress().then(close, tellFailure);
  };

  return (
    <Form onSubmit={async () => close(await saveInvoiceAddress(invoice.buyer))}>
      <Page
        title={t('dataToInvoice')}
        onBack={() => answer()}
        action={
          stored &&
          !isReplaced && (
            <Button variant="quiet" onPress={remove}>
              {t('removeAddress')}
            </Button>
          )
        }
        footer={
          <ActionBar>
            <SubmitButton missing={invoice.missing && t(invoice.missing)}>{t('submit')}</SubmitButton>
          </ActionBar>
        }
      >
        <InvoiceDataPanel form={invoice} />
      </Page>
    </Form>
  );
}
