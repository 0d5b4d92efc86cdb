import * as v from 'valibot';

/** What the account service says when it has changed something: nothing that is needed, but it has to be an answer. */
export const accountReply = v.object({
  accountId: v.nullish(v.number()),
  message: v.nullish(v.string()),
});
