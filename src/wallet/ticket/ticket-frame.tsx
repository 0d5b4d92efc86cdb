import { type ReactNode, useState } from 'react';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { tellFailure } from '#design/feedback/tell-failure';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { focusControl } from '#design/frame/use-kept-focus';
import { Icon } from '#design/icons/icon';
import { IconButton } from '#design/icons/icon-button';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { describeTicketGroup } from '#store/ticket-store';
import { textAbout } from '#tickets/texts/text-about';
import { renewView } from './renewal';
import styles from './ticket-frame.module.css';
import { useBrightScreen } from './use-bright-screen';

interface Props {
  purchase: TicketGroup;
  /** What the purchase is called as long as the traveller has no name for it. */
  title: string;
  /** Told instead of any name: there is nothing to look for or to light up any more. */
  state: string | undefined;
  onBack: () => void;
  /** The picture of the code while that is out of view. */
  hiddenCode: HTMLElement | undefined;
  children: ReactNode;
}

/** The frame of a purchase: the traveller's own name for it, which is changed in its place, and the bulb. */
export function TicketFrame({ purchase, title, state, onBack, hiddenCode, children }: Props) {
  const [isBright, setIsBright] = useState(false);
  useBrightScreen(isBright && !state);
  /** The name as it is being typed. */
  const [draft, setDraft] = useState<string>();
  const isNaming = draft !== undefined && !state;
  const save = async () => {
    try {
      await describeTicketGroup(purchase, draft?.trim() ?? '');
      setDraft(undefined);
    } catch (failure) {
      tellFailure(failure);
    }
  };
  const field = (
    <input
      // biome-ignore lint/a11y/noAutofocus: the traveller has just asked for it
      autoFocus
      className={styles.name}
      value={draft}
      maxLength={60}
      placeholder={title}
      aria-label={t(textAbout(purchase.tickets, 'sTicketDescription'))}
      onChange={({ currentTarget }) => setDraft(currentTarget.value)}
      onKeyDown={({ key, currentTarget }) => {
        if (key !== 'Enter' && key !== 'Escape') return;
        // The field goes, and the button beside it stays.
        focusControl({ current: currentTarget.closest('header') }, `.${styles.actions} button`);
        if (key === 'Enter') void save();
        else setDraft(undefined);
      }}
    />
  );
  const actions = (
    <div className={styles.actions}>
      {isNaming ? (
        <IconButton icon="check" label={t('save')} onPress={save} />
      ) : (
        <IconButton
          icon="edit"
          label={t(textAbout(purchase.tickets, 'sTicketDescription'))}
          hint={t('sHintToChange')}
          onPress={() => setDraft(purchase.description ?? '')}
        />
      )}
      <IconButton
        icon="lightbulb"
        label={t('sBrightenScreen')}
        isPressed={isBright}
        onPress={() => setIsBright(!isBright)}
      />
    </div>
  );
  return (
    <Page
      title={
        state ?? (isNaming ? field : <span className={styles.title}>{purchase.description || title}</span>)
      }
      onBack={onBack}
      action={!state && actions}
      onRefresh={renewView}
      footer={
        hiddenCode && (
          <div className={styles.toCode}>
            <ActionBar>
              <Button onPress={() => hiddenCode.click()}>
                <Icon name="qrCode" />
                {t('showCode')}
              </Button>
            </ActionBar>
          </div>
        )
      }
    >
      {children}
    </Page>
  );
}
