import { ApiError } from '#core/gateway/api-error';
import { count } from './table';

/** Fetches tables of the operator's for somebody who needs them before the update has come to them. */
export async function fetchTables(tables: readonly { readonly name: string }[]): Promise<boolean> {
  const { referenceTasks } = await import('./reference-update');
  const names = tables.map(({ name }) => name);
  for (const { name, update } of referenceTasks) if (names.includes(name)) await update();
  return true;
}

/** How long somebody waits after a tap, in milliseconds. What takes longer is there for their next one. */
const patience = 15_000;

/** The same for what happens at a tap: only what the device lacks is fetched, and it fails where that doesn't come in time. */
export async function fetchMissingTables(tables: readonly { readonly name: string }[]): Promise<void> {
  const counts = await Promise.all(tables.map(({ name }) => count({ name, columns: {} })));
  const missing = tables.filter((_, place) => counts[place] === 0);
  if (missing.length === 0) return;
  await Promise.race([
    fetchTables(missing),
    new Promise((_, reject) => {
      setTimeout(() => reject(new ApiError('noConnection', 'Missing tables')), patience);
    }),
  ]);
}
