import { readFileSync } from 'node:fs';
import react from '@vitejs/plugin-react';
import type { Plugin, Rolldown } from 'vite';
import { VitePWA } from 'vite-plugin-pwa';
import { defineConfig } from 'vitest/config';
import { createGateway, gatewayPaths } from './gateway/app.ts';
import { nodeListener } from './gateway/server/node-listener.ts';

const navy = '#142458';

/** How long each plugin took is of no use to whoever starts or tests the app. */
const withoutTimings = { checks: { bundlerTimings: false } };

/** What may come first, by the names that the start page has for it. */
const firstModules = {
  buy: 'src/search/buy-page.tsx',
  firstRun: 'src/account/first-run/first-run-page.tsx',
  pl: 'src/core/texts/texts-pl.ts',
  en: 'src/core/texts/texts-en.ts',
  de: 'src/core/texts/texts-de.ts',
  uk: 'src/core/texts/texts-uk.ts',
};

/** All that some modules import, and what these import in turn. */
function reachedFrom(modules: readonly string[], context: Rolldown.ChunkingContext): Set<string> {
  const reached = new Set<string>();
  const visit = (id: string) => {
    if (reached.has(id)) return;
    reached.add(id);
    context.getModuleInfo(id)?.importedIds.forEach(visit);
  };
  for (const module of modules) visit(`${import.meta.dirname}/${module}`);
  return reached;
}

let ofForm: Set<string> | undefined;
let ofLogin: Set<string> | undefined;
let ofWallet: Set<string> | undefined;
let ofTicket: Set<string> | undefined;

/**
 * The search form comes in three files: what every start needs, what the form shares with the first run and the login, and the rest of it. Left
 * alone, it comes in some thirty small ones, which are packed worse and weigh a twentieth more. What the wallet and the ticket share comes in one
 * file, as whoever has to show a ticket waits for each.
 */
const fewFiles: Rolldown.OutputOptions = {
  codeSplitting: {
    groups: [
      { name: 'start', tags: ['$initial'] },
      {
        name: (id, context) => {
          ofForm ??= reachedFrom([firstModules.buy], context);
          ofLogin ??= reachedFrom([firstModules.firstRun, 'src/account/login/login-page.tsx'], context);
          return ofForm.has(id) && ofLogin.has(id) ? 'shared' : null;
        },
      },
      { name: 'search-form', test: firstModules.buy },
      {
        name: (id, context) => {
          ofWallet ??= reachedFrom(['src/wallet/lists/wallet-page.tsx'], context);
          ofTicket ??= reachedFrom(['src/wallet/ticket/ticket-screen.tsx'], context);
          return ofWallet.has(id) && ofTicket.has(id) ? 'tickets' : null;
        },
        test: /\/src\/(wallet|tickets)\//,
        includeDependenciesRecursively: false,
      },
    ],
  },
};

/** The files that a module needs, without those that the start page names itself. */
function filesOf(module: string, bundle: Rolldown.OutputBundle): string[] {
  const chunks = Object.values(bundle).filter((output) => output.type === 'chunk');
  const reached = new Set(chunks.filter(({ isEntry, name }) => isEntry && name === 'index'));
  const first = chunks.find(({ moduleIds }) => moduleIds.some((id) => id.endsWith(module)));
  if (!first) throw new Error(`The build has no file for ${module}`);
  const files = new Set<string>();
  const visit = (chunk: Rolldown.OutputChunk) => {
    if (reached.has(chunk)) return;
    reached.add(chunk);
    for (const file of [chunk.fileName, ...(chunk.viteMetadata?.importedCss ?? [])]) files.add(`/${file}`);
    for (const other of chunks) if (chunk.imports.includes(other.fileName)) visit(other);
  };
  visit(first);
  return [...files];
}

/** The alphabets that the texts of a language are written in, by the names of their files. */
const alphabets = {
  pl: ['latin', 'latin-ext'],
  en: ['latin'],
  de: ['latin'],
  uk: ['latin', 'cyrillic'],
};

function fileOfLetters(alphabet: string, bundle: Rolldown.OutputBundle): string {
  const file = Object.keys(bundle).find((name) => name.includes(`montserrat-${alphabet}-wght-normal`));
  if (!file) throw new Error(`The build has no letters of the alphabet "${alphabet}"`);
  return `/${file}`;
}

/** Puts into the start page what it shows or fetches before the app's own script is there. */
const startPage: Plugin = {
  name: 'start-page',
  transformIndexHtml(html, { bundle }) {
    const worker = Object.keys(bundle ?? {}).find(
      (file) => file.includes('database-worker') && file.endsWith('.js'),
    );
    const firstFiles = Object.entries(firstModules).map(([name, module]) => [
      name,
      bundle ? filesOf(module, bundle) : [],
    ]);
    const letters = Object.entries(alphabets).map(([language, names]) => [
      language,
      bundle ? names.map((alphabet) => fileOfLetters(alphabet, bundle)) : [],
    ]);
    return html
      .replace('<!-- mascot -->', readFileSync('assets/icon/mascot-logo.svg', 'utf8'))
      .replace('%DATABASE_WORKER%', worker ? `/${worker}` : '/src/store/connection/database-worker.ts')
      .replace('%FIRST_FILES%', JSON.stringify(Object.fromEntries(firstFiles)))
      .replace('%LETTERS%', JSON.stringify(Object.fromEntries(letters)));
  },
};

/** `npm run dev` answers the gateway's calls in the same process. */
const standInGateway: Plugin = {
  name: 'stand-in-gateway',
  configureServer(server) {
    const listener = nodeListener(createGateway().fetch);
    server.middlewares.use((request, response, next) =>
      gatewayPaths.test(request.url ?? '') ? void listener(request, response) : next(),
    );
  },
};

const licenceFile = 'licences.json';

/** Code of others that isn't among the modules of the build: it runs in workers, or was drawn into a picture. */
const otherLicences = {
  Lucide: 'assets/icon/LICENSE.txt',
  SQLite: 'node_modules/@sqlite.org/sqlite-wasm/LICENSE.md',
  Workbox: 'node_modules/workbox-core/LICENSE',
};

function readOtherLicences(): [name: string, text: string][] {
  return Object.entries(otherLicences).map(([name, file]) => [name, readFileSync(file, 'utf8')]);
}

/** Makes one list of licences of those and what the build has found. `npm run dev` builds nothing, so it has those alone. */
const licences: Plugin = {
  name: 'licences',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const list = bundle[licenceFile] as Rolldown.OutputAsset;
      const found: { name: string; identifier?: string; text?: string }[] = JSON.parse(String(list.source));
      const texts = found.map(({ name, identifier, text = identifier }) => [name, text]);
      list.source = JSON.stringify(Object.fromEntries([...texts, ...readOtherLicences()]));
    },
  },
  configureServer(server) {
    server.middlewares.use(`/${licenceFile}`, (_, response) => {
      response.end(JSON.stringify(Object.fromEntries(readOtherLicences())));
    });
  },
};

const keepsNothing = ['{gateway,i18n,src/records,src/travel}/**/*.test.ts'];

export default defineConfig({
  build: {
    target: 'es2023',
    sourcemap: true,
    // The first page would have to name every file of every screen. They are fetched ahead, so nobody waits for one after another.
    modulePreload: { resolveDependencies: (_, files, { hostType }) => (hostType === 'js' ? [] : files) },
    license: { fileName: licenceFile },
    // What shows documents is that large, and loaded with the first one.
    chunkSizeWarningLimit: 600,
    rolldownOptions: { ...withoutTimings, output: fewFiles },
  },
  worker: { format: 'es', rolldownOptions: withoutTimings },
  resolve: { tsconfigPaths: true },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  plugins: [
    react(),
    startPage,
    licences,
    standInGateway,
    VitePWA({
      registerType: 'prompt',
      injectRegister: false,
      workbox: {
        importScripts: ['notification-tap.js'],
        globPatterns: ['**/*.{js,css,html,wasm,woff2,svg,png}', licenceFile],
        maximumFileSizeToCacheInBytes: 4_000_000,
        navigateFallbackDenylist: [gatewayPaths, /^\/(assets|terms)\//],
      },
      manifest: {
        name: 'ZORVIK KOLVENA',
        short_name: 'ZORVIK KOLVENA',
        description: 'Pociągi dalekobieżne: połączenia, bilety i wszystko wokół podróży',
        lang: 'pl',
        theme_color: navy,
        background_color: navy,
        display: 'standalone',
        start_url: '/',
        icons: [
          { src: 'icon-192.png', sizes: '192x192', type: 'image/png' },
          { src: 'icon-512.png', sizes: '512x512', type: 'image/png' },
          { src: 'icon-maskable.png', sizes: '512x512', type: 'image/png', purpose: 'maskable' },
        ],
      },
    }),
  ],
  test: {
    projects: [
      // What keeps nothing can be tested side by side, in workers that stay.
      { extends: true, test: { name: 'values', include: keepsNothing, isolate: false } },
      { extends: true, test: { name: 'app', include: ['src/**/*.test.{ts,tsx}'], exclude: keepsNothing } },
    ],
    setupFiles: ['src/test-device.ts'],
    // Most tests count what they buy themselves.
    env: { STAND_IN_TICKETS: 'no' },
    silent: 'passed-only',
    // A busy machine takes several times as long as a free one.
    testTimeout: 20_000,
    hookTimeout: 20_000,
  },
});
