import { Hono } from 'hono';

/** Texts that replace the app's own until its next version: none at the moment. */
export function texts() {
  return new Hono().get('/:file{(?:pl|en|de|uk)\\.json\\.json}', (c) => c.json({}));
}
