import * as v from 'valibot';
import { hasDoneNothing } from '#core/gateway/api-error';
import { errorText, noAnswerText } from '#core/gateway/error-text';
import { request } from '#core/gateway/request';
import { logException } from '#core/reports/log';
import { t } from '#core/texts/translations';
import { textOr, wholeNumber } from '#records/services/read-values';
import type { Report } from './report';

const service = { service: 'incidents', path: '' } as const;

const kinds = v.pipe(
  v.object({ zdarzenia: v.array(v.object({ nazwa: textOr('') })) }),
  v.transform(({ zdarzenia }) => zdarzenia.map(({ nazwa }) => nazwa).filter((name) => name !== '')),
  // Without a kind nothing can be sent.
  v.minLength(1),
);

/** What can be reported, in the operator's own words. */
export function fetchReportKinds(signal?: AbortSignal): Promise<readonly string[]> {
  return request({ ...service, body: { metoda: 'pobierz_liste_zdarzen' }, signal }, kinds);
}

/** By this the service says that the crew has a report. */
const taken = 0;

/**
 * Brings a report to the crew, once. Answers nothing when they have it, and else what the traveller has to know: the service can't
 * tell whether a report whose answer was lost has arrived, so nobody but them decides to send it again.
 */
export async function sendReport(report: Report): Promise<string | undefined> {
  const { train, carriage, seat, kind, description } = report;
  // What fails now hasn't left the phone.
  if (!navigator.onLine) return noAnswerText();
  const body = {
    metoda: 'wyslij_zdarzenie',
    typZdarzenia: kind,
    opisZdarzenia: description.trim(),
    numerPociagu: train.trainNo,
    numerWagonu: Number(carriage),
    numerMiejsca: Number(seat),
  };
  try {
    const { odpowiedzKod } = await request({ ...service, body }, v.object({ odpowiedzKod: wholeNumber }));
    return odpowiedzKod === taken ? undefined : t('incidentReportingSendError');
  } catch (error) {
    logException(error);
    return hasDoneNothing(error) ? errorText(error) : t('incidentReportingMayHaveArrived');
  }
}
