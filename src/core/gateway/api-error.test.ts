import { expect, test } from 'vitest';
import { ApiError, hasDoneNothing, isRefusal } from './api-error';

const messages = [{ code: 7, texts: 'No' }];
const failure = (...[kind, details]: [ApiError['kind'], object?]) =>
  new ApiError(kind, 'zwrocBilet', details);

test.each<[string, unknown, boolean, boolean]>([
  ['a reason of the sale service', failure('service', { status: 200, messages }), true, true],
  ['a reason with a status of its own', failure('service', { status: 409, messages }), true, true],
  ['a status alone', failure('service', { status: 400 }), false, false],
  ['a busy gateway that says so', failure('service', { status: 429, messages }), false, false],
  ['a gateway that misses the service', failure('service', { status: 404, messages }), false, false],
  ['a service that has failed', failure('service', { status: 500, messages }), false, false],
  ['an answer that can’t be read', failure('malformed', { status: 200 }), false, false],
  ['no answer', failure('noConnection'), false, false],
  ['no token to ask with', failure('noConnection', { tokenErrorType: 'TokenNotFound' }), false, true],
  ['a token that isn’t accepted', failure('accessDenied', { status: 401, messages }), false, true],
  ['a fault of the app', new Error('Nothing to do'), false, false],
])('what %s means for the call', (_case, error, refused, undone) => {
  expect([isRefusal(error), hasDoneNothing(error)]).toEqual([refused, undone]);
});
