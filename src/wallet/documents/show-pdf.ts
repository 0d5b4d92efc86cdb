import * as pdfjs from 'pdfjs-dist/legacy/build/pdf.mjs';
import PdfWorker from 'pdfjs-dist/legacy/build/pdf.worker.mjs?worker';
import { t } from '#core/texts/translations';
import { followPinch } from '#design/follow-pinch';

export interface ShownPdf {
  readonly pages: number;
  readonly turnTo: (page: number) => void;
}

interface Options {
  onPage: (page: number) => void;
  /** Takes the document away again. */
  signal: AbortSignal;
}

/** By how much a page can be made larger than the screen is wide. */
const largest = 6;

/** Shows a document, as wide as the box is that it scrolls in. */
export async function showPdf(
  box: HTMLDivElement,
  source: Uint8Array | string,
  { onPage, signal }: Options,
): Promise<ShownPdf> {
  // The viewer looks for the library there, as soon as it is loaded.
  Object.assign(globalThis, { pdfjsLib: pdfjs });
  const { EventBus, PDFLinkService, PDFViewer } = await import('pdfjs-dist/legacy/web/pdf_viewer.mjs');
  signal.throwIfAborted();

  const port = new PdfWorker();
  const loading = pdfjs.getDocument({
    // The library empties the bytes that it is given.
    ...(typeof source === 'string' ? { url: source, disableRange: true } : { data: source.slice() }),
    worker: pdfjs.PDFWorker.create({ port }),
  });
  signal.addEventListener('abort', async () => {
    await loading.destroy();
    port.terminate();
  });
  const pdf = await loading.promise;

  const pages = document.createElement('div');
  box.replaceChildren(pages);
  const eventBus = new EventBus();
  const linkService = new PDFLinkService({ eventBus });
  const options = {
    container: box,
    viewer: pages,
    eventBus,
    linkService,
    removePageBorders: true,
    annotationMode: pdfjs.AnnotationMode.DISABLE,
    abortSignal: signal,
    // Its own names of things are English.
    l10n: { pause() {}, resume() {}, translate() {} } as never,
  };
  const viewer = new PDFViewer(options);
  linkService.setViewer(viewer);

  let fitting = 1;
  let scale = 1;
  const fitWidth = () => {
    viewer.currentScaleValue = 'page-width';
    fitting = viewer.currentScale;
    scale = fitting;
  };
  const resizing = new ResizeObserver(() => {
    if (scale === fitting) fitWidth();
  });
  const enlarge = (factor: number, x: number, y: number) => {
    scale = Math.min(largest * fitting, Math.max(fitting, scale * factor));
    if (scale === fitting) return fitWidth();
    viewer.updateScale({ scaleFactor: scale / viewer.currentScale, origin: [x, y], drawingDelay: 400 });
  };

  const wantsLessMotion = matchMedia('(prefers-reduced-motion: reduce)').matches;
  const turnTo = (page: number) => {
    const isNeighbour = Math.abs(page - viewer.currentPageNumber) === 1;
    const before = box.scrollTop;
    viewer.currentPageNumber = page;
    const way = `0 ${box.scrollTop - before}px`;
    if (isNeighbour && !wantsLessMotion) pages.animate([{ translate: way }, { translate: '0' }], 150);
  };

  return new Promise((resolve) => {
    eventBus.on('pagechanging', ({ pageNumber }: { pageNumber: number }) => onPage(pageNumber));
    eventBus.on('pagesinit', () => {
      for (const page of pages.querySelectorAll<HTMLElement>('.page')) {
        page.ariaLabel = t('sPageOf', { page: page.dataset.pageNumber ?? '', pages: pdf.numPages });
      }
      fitWidth();
      resizing.observe(box);
      signal.addEventListener('abort', () => resizing.disconnect());
      followPinch(box, enlarge, signal);
      resolve({ pages: pdf.numPages, turnTo });
    });
    viewer.setDocument(pdf);
    linkService.setDocument(pdf);
  });
}
