/*
 * Shows a PDF page by page, with a pager once it is open and a way to try again when it fails. The
 * inner component loads the viewer, lets it draw into an empty box and reports back the state and
 * the page reached. The outer one keeps both and chooses what to draw.
 */
import { useEffect, useRef, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Pager } from '#design/choices/pager';
import { MessageBox } from '#design/feedback/message-box';
import { ActionBar } from '#design/frame/action-bar';
import { FullView } from '#design/frame/full-view';
import { Page } from '#design/frame/page';
import { untilFilesInReach } from '#platform/app-files';
import styles from './document-screen.module.css';
import type { ShownPdf } from './show-pdf';

interface Props {
  title?: string;
  /** The bytes of a PDF, or where one lies. */
  source: Uint8Array | string;
  answer: Answer<never>;
}

/**
 * Once open, the state is the shown PDF itself, with its number of pages and the function that
 * turns them.
 */
type State = 'loading' | 'failed' | ShownPdf;

/** Shows a PDF, as the web views of phones show none by themselves. */
export function DocumentScreen({ title = t('pdfDocument'), source, answer }: Props) {
  const [state, setState] = useState<State>('loading');
  const [page, setPage] = useState(1);
  // The pager asks the PDF to turn and does not set the page itself; the number follows when the
  // PDF reports it through onPage.
  const pager = typeof state === 'object' && (
    <ActionBar>
      <Pager page={page} pages={state.pages} onChange={state.turnTo} hasEnds />
    </ActionBar>
  );
  // A failure takes the inner component off the screen. Trying again sets the state to loading,
  // which mounts a new one, and its effect starts over.
  return (
    <Page title={title} onClose={() => answer()} footer={pager}>
      {state === 'failed' ? (
        <>
          <MessageBox
            level="error"
            text={t(navigator.onLine ? 'exceptionConnectionOther' : 'exceptionNoInternet')}
          />
          <Button onPress={() => setState('loading')}>{t('tryAgain')}</Button>
        </>
      ) : (
        <FullView isLoading={state === 'loading'}>
          <Pdf source={source} onState={setState} onPage={setPage} />
        </FullView>
      )}
    </Page>
  );
}

interface PdfProps {
  source: Uint8Array | string;
  onState: (state: State) => void;
  onPage: (page: number) => void;
}

function Pdf({ source, onState, onPage }: PdfProps) {
  const box = useRef<HTMLDivElement>(null);
  // It runs again for a new source. Bytes are compared by identity, so a fresh array with the same
  // content would load everything once more. The two callbacks are state setters, which React
  // keeps the same.
  useEffect(() => {
    const { current } = box;
    if (!current) return;
    const closing = new AbortController();
    const { signal } = closing;
    // A failure at any of these steps, also in loading the viewer, ends in the last handler. It
    // stays silent after an abort, so that closing the screen is not reported as a failure.
    untilFilesInReach()
      // What shows it is large, and most travellers never need it.
      .then(() => import('./show-pdf'))
      .then(({ showPdf }) => showPdf(current, source, { onPage, signal }))
      .then(onState, () => signal.aborted || onState('failed'));
    // Leaving the screen or changing the source aborts the signal that the viewer was given.
    return () => closing.abort();
  }, [source, onState, onPage]);
  return <div ref={box} className={styles.document} />;
}
