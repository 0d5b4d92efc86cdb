import { useEffect } from 'react';
import { logException } from '#core/reports/log';
import { keepScreenBright } from '#platform/bright-screen';

/** Keeps the screen bright while a view wants it and is seen. */
export function useBrightScreen(isWanted: boolean): void {
  useEffect(() => (isWanted ? keepScreenBright(logException) : undefined), [isWanted]);
}
