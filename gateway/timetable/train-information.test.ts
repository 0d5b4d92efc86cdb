import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const [centralna, bialystok, vilnius, kyiv] = [5_100_242, 5_101_066, 2_407_905, 2_200_005];
const gateway = createGateway();

async function ask(...question: (string | number)[]) {
  const path = `/gateway/zlm/train-information/${question.join('/')}`;
  const response = await gateway.fetch(appRequest(path));
  return { status: response.status, answer: await response.json() };
}

test('whoever crosses the border hears what to know about the train, in each language', async () => {
  const { answer } = await ask(centralna, vilnius, '2027-01-13', 6400);
  expect(answer).toEqual({
    trainInformation: [
      {
        id: 1,
        trainNumber: 6400,
        stationFrom: centralna,
        stationTo: vilnius,
        validFrom: '2027-01-13 00:00:00',
        validTo: '2027-01-13 23:59:59',
        date: '2027-01-13 00:00:00',
        information: ['PL', 'EN', 'DE', 'UK'].map((language) => ({ language, message: expect.any(String) })),
      },
    ],
  });
});

test.each([
  ['who stays in the country', [centralna, bialystok, '2027-01-13', 6400], 200],
  ['a way that the train doesn’t go', [vilnius, centralna, '2027-01-13', 6400], 200],
  ['a station that nobody knows', [centralna, 7, '2027-01-13', 6900], 200],
  ['a day that isn’t', [centralna, kyiv, '2027-02-30', 6900], 400],
])('there is nothing to say to %s', async (_, question, status) => {
  const asked = await ask(...question);
  expect(asked.status).toBe(status);
  if (status === 200) expect(asked.answer).toEqual({ trainInformation: [] });
});
