/** Fetches tables of the operator's for somebody who needs them before the update has come to them. */
export async function fetchTables(tables: readonly { readonly name: string }[]): Promise<boolean> {
  const { referenceTasks } = await import('./reference-update');
  const names = tables.map(({ name }) => name);
  for (const { name, update } of referenceTasks) if (names.includes(name)) await update();
  return true;
}
