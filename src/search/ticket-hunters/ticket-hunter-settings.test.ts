import { beforeEach, expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { requestsTo } from '../../test-device';
import { gateway } from '../../test-gateway';
import { ticketHunterSettingsIn } from './ticket-hunter-settings';

const path = '/ticket-hunters/settings/';

async function ask(language: 'pl' | 'uk') {
  const { select, ...question } = ticketHunterSettingsIn(language);
  return select(await queryClient.fetchQuery(question));
}

beforeEach(() => queryClient.clear());

test('all languages are asked for at once', async () => {
  expect(await ask('pl')).toMatchObject({ enabled: true, name: 'Tanie bilety' });
  expect(await ask('uk')).toMatchObject({ enabled: true, name: 'Дешеві квитки' });
  expect(requestsTo(path)).toHaveLength(1);
});

test('what is missing or odd counts as not there', async () => {
  const body = [{ lang: 'PL', enabled: 'yes', name: null }];
  gateway.faults.add({ path: `*${path}`, body });
  expect(await ask('pl')).toMatchObject({ enabled: false, name: '', icon: '', bgColor: '' });
  expect(await ask('uk')).toBeUndefined();
});
