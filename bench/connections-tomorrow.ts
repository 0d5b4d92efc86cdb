import { timetableService } from '../gateway/timetable/timetable-service.ts';
import { dateTimeText, warsawNow } from '../gateway/warsaw-time.ts';

/** The first 60 connections of tomorrow between two stations, so that it doesn't matter how late it is today. */
export async function connectionsTomorrow(from: number, to: number, filter = {}): Promise<object> {
  const question = {
    urzadzenieNr: 0,
    metoda: 'wyszukajPolaczenia',
    dataWyjazdu: dateTimeText(warsawNow().add({ days: 1 }).withPlainTime()),
    stacjaWyjazdu: from,
    stacjaPrzyjazdu: to,
    liczbaPolaczen: 60,
    polaczeniaBezposrednie: 0,
    czasNaPrzesiadkeMin: 0,
    czasNaPrzesiadkeMax: 600,
    liczbaPrzesiadekMax: 2,
    braille: 0,
    ...filter,
  };
  const answer = await timetableService().request('/', { method: 'POST', body: JSON.stringify(question) });
  return answer.json();
}
