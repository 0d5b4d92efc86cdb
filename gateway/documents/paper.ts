import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { create } from 'fontkit';
import PDFDocument from 'pdfkit';
import type { Language } from '../language.ts';

const { resolve } = createRequire(import.meta.url);

/** Read once, as that takes longer than all the rest of a document. Its own types don't know that it takes a font that is read. */
function readFont(file: string): Buffer {
  return create(readFileSync(resolve(`@expo-google-fonts/montserrat/${file}`))) as unknown as Buffer;
}

const fonts = {
  regular: readFont('400Regular/Montserrat_400Regular.ttf'),
  bold: readFont('700Bold/Montserrat_700Bold.ttf'),
};

const colours = { text: '#142458', quiet: '#555555', line: '#dedede', orange: '#fa6a2e' };

/** A5, in points: it can be read on a phone without enlarging it, and printed. */
const size = { width: 420, height: 595 };
const margin = 28;
const bandHeight = 66;
const footHeight = 44;

/** The text column, from edge to edge. */
export const column = { left: margin, right: size.width - margin, width: size.width - 2 * margin };

const styles = {
  small: { font: 'regular', size: 8.5, colour: colours.quiet },
  text: { font: 'regular', size: 10.5, colour: colours.text },
  strong: { font: 'bold', size: 10.5, colour: colours.text },
  heading: { font: 'bold', size: 13, colour: colours.text },
  large: { font: 'bold', size: 20, colour: colours.text },
} as const;

export type Style = keyof typeof styles;

interface Place {
  x?: number;
  width?: number;
  align?: 'left' | 'right';
}

/** Draws a document from top to bottom, and begins a new page where one is full. */
export interface Paper {
  /** Writes a text on lines of its own. */
  write: (text: string, style?: Style, place?: Place) => void;
  /** Writes a text and, at the right edge, what belongs to it. */
  row: (text: string, value: string, style?: Style) => void;
  gap: (height: number) => void;
  /** Parts what came from what follows, of which it keeps so much together. */
  rule: (height: number) => void;
  /** Keeps together what is this high. */
  need: (height: number) => void;
  /** Fills squares of a picture in black. It lies beside the text, so that the next one begins as high as it does. */
  squares: (rows: readonly (readonly boolean[])[], x: number, width: number) => void;
  /** How far down it has come. */
  at: () => number;
  goTo: (y: number) => void;
}

interface Heading {
  title: string;
  number: string;
  language: Language;
  /** Stands at the foot of each page. */
  foot: string;
}

/** Gives a PDF with the operator's name, what the document is, and what is drawn on it. */
export function drawDocument({ title, number, language, foot }: Heading, draw: (paper: Paper) => void) {
  const pdf = new PDFDocument({
    size: [size.width, size.height],
    margin: 0,
    bufferPages: true,
    lang: language,
    displayTitle: true,
    info: { Title: `${title} ${number}`, Author: 'ZORVIK KOLVENA' },
  });
  pdf.registerFont('regular', fonts.regular);
  pdf.registerFont('bold', fonts.bold);

  let y = 0;
  const use = (style: Style) => {
    const { font, size: fontSize, colour } = styles[style];
    return pdf.font(font).fontSize(fontSize).fillColor(colour);
  };
  const band = () => {
    use('heading').text('ZORVIK KOLVENA', column.left, margin, { lineBreak: false });
    const beside = { width: column.width, align: 'right' } as const;
    use('heading').text(title, column.left, margin, beside);
    use('text').text(number, column.left, margin + 17, beside);
    pdf.rect(column.left, bandHeight, column.width, 2).fill(colours.orange);
    y = bandHeight + 16;
  };
  /** Says whether it began a new page for it. */
  const need = (height: number) => {
    if (y + height <= size.height - footHeight) return false;
    pdf.addPage();
    band();
    return true;
  };
  const write: Paper['write'] = (text, style = 'text', { x = column.left, width, align = 'left' } = {}) => {
    const options = { width: width ?? column.right - x, align, lineGap: 1 };
    need(use(style).heightOfString(text, options));
    use(style).text(text, x, y, options);
    y = pdf.y;
  };

  band();
  draw({
    write,
    need,
    row: (text, value, style = 'text') => {
      const valueWidth = use(style).widthOfString(value) + 1;
      const width = column.width - valueWidth - 12;
      need(use(style).heightOfString(text, { width, lineGap: 1 }));
      const top = y;
      write(text, style, { width });
      // It is read out in the order in which it is written.
      use(style).text(value, column.right - valueWidth, top, { lineBreak: false });
    },
    gap: (height) => {
      y += height;
    },
    rule: (height) => {
      if (need(height + 19)) return;
      y += 9;
      pdf.moveTo(column.left, y).lineTo(column.right, y).lineWidth(0.75).stroke(colours.line);
      y += 10;
    },
    squares: (rows, x, width) => {
      const side = width / rows.length;
      rows.forEach((row, down) => {
        row.forEach((isDark, across) => {
          // A little too large, so that no light seams show between them.
          if (isDark) pdf.rect(x + across * side, y + down * side, side * 1.02, side * 1.02);
        });
      });
      pdf.fill('#000000');
    },
    at: () => y,
    goTo: (target) => {
      y = target;
    },
  });

  const { count } = pdf.bufferedPageRange();
  for (let page = 0; page < count; page++) {
    pdf.switchToPage(page);
    const line = { width: column.width, lineBreak: false };
    use('small').text(foot, column.left, size.height - 28, line);
    if (count > 1)
      pdf.text(`${page + 1} / ${count}`, column.left, size.height - 28, { ...line, align: 'right' });
  }
  pdf.end();
  // Depending on its version, Node gives all at once or piece by piece.
  const pieces: Buffer[] = [];
  for (let piece = pdf.read(); piece !== null; piece = pdf.read()) pieces.push(piece);
  return Buffer.concat(pieces);
}
