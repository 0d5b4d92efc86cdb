import { beforeEach, expect, test } from 'vitest';
import { logged } from '#test-device';
import { gateway } from '#test-gateway';
import { loadRoomTexts, setLanguage, t, translatePlural, useTranslations } from './translations';

const germanTexts = '/gateway/zlm/lang/de.json.json';

beforeEach(() => setLanguage('pl'));

test('a switch while texts are still loading shows one language at a time, and never a bare key', async () => {
  const shown = new Set<string>();
  const look = () => shown.add(`${useTranslations.getState().language} ${t('back')} ${t('sCloseView')}`);
  const stop = useTranslations.subscribe(look);
  look();
  const switches = [setLanguage('de'), setLanguage('en'), setLanguage('uk')];
  look();
  await switches[0];
  stop();
  expect([...shown]).toEqual(['pl Wróć Zamknij', 'uk Назад Закрити']);
});

test('whoever asks again for a language that is still loading waits for it too', async () => {
  void setLanguage('de');
  await setLanguage('de_AT');
  expect(t('back')).toBe('Zurück');
});

test("the operator's changes lie over the app's texts, which stay where there are none", async () => {
  gateway.faults.add({
    path: germanTexts,
    body: { back: 'Retour', closeToTradeBreak: { 'minutes-0': 'Jetzt ist Pause.' } },
  });
  await setLanguage('de');
  expect(t('back')).toBe('Zurück');
  await expect.poll(() => t('back')).toBe('Retour');
  expect(t('next')).toBe('Weiter');
  expect(translatePlural('closeToTradeBreak.minutes', 0)).toBe('Jetzt ist Pause.');
  expect(translatePlural('closeToTradeBreak.minutes', 1)).toContain('In 1 Minute ');
});

test("the operator's changes for a language that has been left come too late", async () => {
  gateway.faults.add({ path: germanTexts, delay: 50, body: { back: 'Retour' } });
  await setLanguage('de');
  await setLanguage('en');
  await new Promise((resolve) => setTimeout(resolve, 80));
  expect(t('back')).toBe('Back');
});

test.each([{ drop: true }, { status: 503 }, { text: '<html>' }, { body: { back: 1 } }])(
  'the app keeps its own texts when the operator answers %j',
  async (fault) => {
    gateway.faults.add({ path: germanTexts, ...fault });
    await setLanguage('de');
    await expect.poll(logged).toContain('Error loading translation from API');
    expect(t('back')).toBe('Zurück');
  },
);

test.each([
  ['pl', '0 minut, 1 minutę, 2 minuty, 5 minut, 12 minut, 21 minut, 22 minuty, 112 minut'],
  ['uk', '0 хвилин, 1 хвилину, 3 хвилини, 11 хвилин, 21 хвилину, 22 хвилини, 25 хвилин'],
  ['en', '0 minutes, 1 minute, 2 minutes, 5 minutes, 21 minutes'],
  ['de', '0 Minuten, 1 Minute, 2 Minuten, 5 Minuten, 21 Minuten'],
])('counts have their forms in "%s": %s', async (language, forms) => {
  await setLanguage(language);
  for (const form of forms.split(', ')) {
    const text = translatePlural('closeToTradeBreak.minutes', Number.parseInt(form, 10), { from: '23:45' });
    expect(text).toMatch(new RegExp(` ${form}[ :].*23:45`));
  }
});

test.each([
  ['pl', 'Jedź z rodziną i w ciszy', 'Jedź z~rodziną i~w~ciszy'],
  ['pl', 'W {trains} lub (z |psem|), „o świcie”', 'W~VXA i IC lub (z~|psem|), „o~świcie”'],
  ['pl', 'Dużo miejsc i\nAlfabet Braille’a na 2 h', 'Dużo miejsc i\nAlfabet Braille’a na 2~h'],
  ['pl', '{trains}: 5 h 28 min, 20 zł, 4 minuty', 'VXA i IC: 5~h 28~min, 20~zł, 4 minuty'],
  ['de', 'Um 8 Uhr 30 % mehr Minuten', 'Um 8~Uhr 30~% mehr Minuten'],
  ['en', 'I need a seat for 20 minutes, or 8 kg', 'I need a seat for 20 minutes, or 8~kg'],
  ['uk', 'Автобус: Київ – Львів, місця 5–7', 'Автобус: Київ~– Львів, місця 5–7'],
  ['uk', 'Журек із яйцем і ковбасою, «у тиші» й удома', 'Журек із яйцем і~ковбасою, «у~тиші» й~удома'],
  ['uk', '2 дн. 5 год 3 хв, 300 км, 2 години', '2~дн. 5~год 3~хв, 300~км, 2 години'],
])('in "%s" the lines of "%s" may end only where no "~" stands: "%s"', async (language, text, joined) => {
  gateway.faults.add({ path: `/gateway/zlm/lang/${language}*`, body: { back: text } });
  await setLanguage('uk');
  await setLanguage(language);
  await expect.poll(() => t('back', { trains: 'VXA i IC' })).toBe(joined.replaceAll('~', '\u00a0'));
});

test('a key that has no text is shown as it is, and told in the log', () => {
  expect(t('no.such' as 'ok')).toBe('no.such');
  expect(logged()).toContain('Missing Key: pl no.such');
  expect(t('idxOfTotal')).toContain('{idx}');
});

test('the texts of the rooms come when one is opened, also in a language that is chosen later', async () => {
  await setLanguage('en');
  await loadRoomTexts();
  expect(t('consentGranted')).toBe('Consents');
  await setLanguage('de');
  expect(t('consentGranted')).toBe('Einwilligungen');
});
