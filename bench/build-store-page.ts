import { fileURLToPath } from 'node:url';
import { build } from 'vite';

const root = fileURLToPath(new URL('..', import.meta.url));

/** Builds the page that works with the app's database alone. Tells the folder to serve, in which it has this address. */
export async function buildStorePage(): Promise<string> {
  const outDir = `${root}.cache/store-page`;
  await build({
    root,
    configFile: false,
    publicDir: false,
    // Its warnings are about the code of packages, and how long it takes.
    logLevel: 'error',
    build: {
      outDir,
      emptyOutDir: true,
      target: 'es2023',
      rollupOptions: { input: `${root}${storePage}` },
    },
    worker: { format: 'es' },
  });
  return outDir;
}

export const storePage = 'bench/store-page/index.html';
