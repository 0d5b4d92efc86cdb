import { setTimeout as sleep } from 'node:timers/promises';

/** What the bank does with each, for whoever tries the app out. */
export const blikCodes = [
  { code: '222222', about: 'refuses' },
  { code: '333333', about: 'never answers' },
  { code: '444444', about: 'confirms after a minute: time to close the app' },
  { code: '777770 to 777779', about: 'confirms, but a test environment stops the app' },
  { code: 'any other six digits', about: 'confirms after some seconds' },
];

/** How long the banks think, in milliseconds. */
export interface BankPauses {
  usual: number;
  long: number;
}

/** Settles when the traveller's bank has decided, and tells whether it pays. */
export async function askBank(code: string, { usual, long }: BankPauses): Promise<boolean> {
  if (code === '333333') return new Promise(() => {});
  await sleep(code === '444444' ? long : usual, undefined, { ref: false });
  return code !== '222222';
}
