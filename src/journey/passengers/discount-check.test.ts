/*
 * Checks the question about combined discounts against the test gateway, whose faults are merged
 * into its answers. An empty text means that the discounts go together.
 */
import { expect, test } from 'vitest';
import { gateway } from '#test-gateway';
import { exampleTariff } from '#travel/example-tariff';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { discountCheckQuestion } from './discount-check';

const { offers } = await exampleTariff();
const travel = { ...exampleTravel(gdansk, poznan), offer: offers.find(({ code }) => code === 1) };

/**
 * Calls the query function directly, so neither "enabled" nor a cached answer plays a part, and
 * each call asks again.
 */
const ask = () => discountCheckQuestion(travel).queryFn({ signal: new AbortController().signal });

test('the answer is the reason of a refusal, and a refusal without a reason is still one', async () => {
  expect(await ask()).toBe('');
  const path = '/gateway/server/public/endpoint/Sprzedaz';
  gateway.faults.add({ path, times: 1, merge: { komunikatKod: 7, komunikatNazwa: 'Nie razem' } });
  expect(await ask()).toBe('Nie razem');
  // With no reason given, the text comes from the translations, so the test only asks that there
  // is one.
  gateway.faults.add({ path, merge: { komunikatKod: 7, komunikatNazwa: null } });
  expect(await ask()).not.toBe('');
});

test('only a party with discounts is asked about, each under a key of its own', () => {
  // The passengers' discounts are part of the request, and the request is part of the key.
  const nobody = discountCheckQuestion({ ...travel, passengers: [] });
  expect([discountCheckQuestion(travel).enabled, nobody.enabled]).toEqual([true, false]);
  expect(nobody.queryKey).not.toEqual(discountCheckQuestion(travel).queryKey);
});
