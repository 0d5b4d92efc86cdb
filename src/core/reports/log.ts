import { currentTimeText } from '#core/time/warsaw-time';

const colours = {
  red: '\u001b[31m',
  green: '\u001b[32m',
  yellow: '\u001b[33m',
  blue: '\u001b[34m',
  cyan: '\u001b[36m',
};
const reset = '\u001b[0m';
const width = 80;

function colorizeAnsi(text: string, colour: keyof typeof colours): string {
  return colours[colour] + text + reset;
}

/** A line of exactly 80 characters with the title in its middle. */
export function logBannerLine(title = ''): string {
  const fill = '='.repeat(Math.max(0, Math.trunc((width - title.length) / 2)));
  return (fill + (title && ` ${title} `) + fill).slice(0, width);
}

interface LineOptions {
  withTime?: boolean;
}

export function logLine(text: string, { withTime = false }: LineOptions = {}): void {
  console.log(withTime ? `${colorizeAnsi(currentTimeText(), 'cyan')} ${text}` : text);
}

export function logRed(text: string, options?: LineOptions): void {
  logLine(colorizeAnsi(text, 'red'), options);
}

export function logGreen(text: string): void {
  logLine(colorizeAnsi(text, 'green'));
}

export function logBlue(text: string, options?: LineOptions): void {
  logLine(colorizeAnsi(text, 'blue'), options);
}

export function logWarning(text: string, options?: LineOptions): void {
  logLine(colorizeAnsi(text, 'yellow'), options);
}

export function logBanner(title: string): void {
  logLine(reset + logBannerLine(title) + reset);
}

export function logRule(): void {
  logBanner('');
}

let printingException = false;

/** Prints a caught error between red rules. Errors logged while one is being printed are left out. */
export function logException(error: unknown, title = 'EXCEPTION'): void {
  if (printingException) return;
  printingException = true;
  try {
    logRed(logBannerLine(title.toUpperCase()));
    logRed(String(error), { withTime: true });
    if (error instanceof Error && error.stack) logRed(error.stack);
    logRed(logBannerLine());
  } finally {
    printingException = false;
  }
}
