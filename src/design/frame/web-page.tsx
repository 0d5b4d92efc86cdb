import montserrat from '@fontsource-variable/montserrat/index.css?url';
import { type SyntheticEvent, useState } from 'react';
import { noAnswerText } from '#core/gateway/error-text';
import { isDocument, linkTarget } from '#core/navigation/link-target';
import { openRoom } from '#core/navigation/rooms';
import { type Answer, openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { MessageBox } from '#design/feedback/message-box';
import { openOutside } from '#platform/open-outside';
import { FullView } from './full-view';
import { Page } from './page';
import styles from './web-page.module.css';

interface WebPage {
  title: string;
  address: string;
}

/**
 * Shows a page of the app's own, such as the terms, on a screen of its own. The rest of the web opens in the browser, as
 * most sites can't be shown inside another page.
 */
export async function openWebPage(page: WebPage): Promise<void> {
  await visit(page, { fromLink: false });
}

/** Answers true when the traveller closes the page, nothing after going back to the link that led to it. */
async function visit({ title, address }: WebPage, { fromLink }: { fromLink: boolean }) {
  const target = linkTarget(address);
  if (target.shownBy === 'app' && isDocument(target.address)) {
    return openRoom('DocumentScreen', { source: target.address });
  }
  if (target.shownBy === 'app') {
    return openScreen<boolean>((answer) => (
      <WebPageScreen title={title} address={target.address} canGoBack={fromLink} answer={answer} />
    ));
  }
  openOutside(target.address);
  return undefined;
}

interface Props extends WebPage {
  canGoBack: boolean;
  answer: Answer<boolean>;
}

function WebPageScreen({ title, address, canGoBack, answer }: Props) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');

  const show = ({ currentTarget: frame }: SyntheticEvent<HTMLIFrameElement>) => {
    const page = frame.contentDocument;
    // Without a network the browser shows a page of its own, which can't be looked into.
    if (!page) return setState('failed');
    dress(page);
    page.addEventListener('click', followLink);
    setState('shown');
  };
  const followLink = async (event: MouseEvent) => {
    const link = (event.target as Element).closest<HTMLAnchorElement>('a[href]');
    if (!link) return;
    event.preventDefault();
    if (await visit({ title, address: link.href }, { fromLink: true })) answer(true);
  };

  return (
    <Page title={title} onBack={canGoBack ? () => answer() : undefined} onClose={() => answer(true)}>
      {state === 'failed' ? (
        <>
          <MessageBox level="error" text={noAnswerText()} />
          <Button onPress={() => setState('loading')}>{t('tryAgain')}</Button>
        </>
      ) : (
        <FullView isLoading={state === 'loading'}>
          {/* A script in the page could read all that the app stores, as they share an origin. */}
          <iframe
            className={styles.page}
            title={title}
            src={address}
            sandbox="allow-same-origin"
            onLoad={show}
            hidden={state === 'loading'}
          />
        </FullView>
      )}
    </Page>
  );
}

/** Gives a page the font of the app and the colours of the look that it is shown in. */
function dress(page: Document): void {
  const look = getComputedStyle(document.documentElement);
  for (const role of ['--ground', '--text', '--quiet-text', '--accent', 'color-scheme']) {
    page.documentElement.style.setProperty(role, look.getPropertyValue(role));
  }
  const font = page.createElement('link');
  font.rel = 'stylesheet';
  font.href = montserrat;
  page.head.append(font);
}
