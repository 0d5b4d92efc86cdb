import * as v from 'valibot';
import { isBefore, now, type VxcDateTime } from '#core/time/warsaw-time';
import { optionalDate, textOr } from './read-values';

export const apiKey = v.object({
  id: v.pipe(
    v.optional(v.unknown()),
    v.transform((id) => Number.parseInt(String(id), 10) || 0),
  ),
  label: textOr(''),
  collection_id: textOr(''),
  /** One text at the gateway, a list where the app has stored the key. */
  tags: v.optional(
    v.union([
      v.array(v.string()),
      v.pipe(
        textOr(''),
        v.transform((tags) => tags.split(',')),
      ),
    ]),
    '',
  ),
  key: textOr(''),
  gateway: textOr(''),
  created: optionalDate,
  termination_at: optionalDate,
});

export type ApiKey = v.InferOutput<typeof apiKey>;

export function isUsable({ termination_at: end }: { termination_at?: VxcDateTime | undefined }): boolean {
  return !end || !isBefore(end, now());
}
