import { readdirSync, readFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { Hono } from 'hono';
import { parseAccept } from 'hono/utils/accept';
import { COMPRESSIBLE_CONTENT_TYPE_REGEX } from 'hono/utils/compress';
import { getMimeType } from 'hono/utils/mime';
import { readSettings } from '../settings.ts';
import { contentSecurityPolicy } from './content-security-policy.ts';

type Encoding = 'br' | 'gzip';

type Bytes = Uint8Array<ArrayBuffer>;

interface StaticFile {
  type: string;
  content: Bytes;
  compressed: Map<Encoding, Promise<Bytes>>;
}

// The two higher qualities would keep the first visitor waiting: they take seconds for the database's WebAssembly.
const brotliOptions = { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } };

const compressors: Record<Encoding, (content: Bytes) => Promise<Buffer>> = {
  br: (content) => promisify(brotliCompress)(content, brotliOptions),
  gzip: (content) => promisify(gzip)(content),
};

/** Serves the built app. The folder is read once, so a later build never mixes with this one. */
export function staticFiles(folder: string, { isCompressed = true } = {}) {
  const files = readFiles(folder);
  const startPage = new TextDecoder().decode(files.get('/index.html')?.content);
  const policy = contentSecurityPolicy(startPage, readSettings().services);

  return new Hono().get('*', async (c) => {
    const path = c.req.path;
    const isFile = path.startsWith('/assets/') || /\.[^/]+$/.test(path);
    const file = files.get(path) ?? (isFile ? undefined : files.get('/index.html'));
    if (!file) return c.text('Not found', 404);

    // Workers don't take over the policy of the page that starts them.
    c.header('Content-Security-Policy', policy);
    c.header('Content-Type', file.type);
    c.header(
      'Cache-Control',
      path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
    );
    if (!isCompressed || !COMPRESSIBLE_CONTENT_TYPE_REGEX.test(file.type)) return c.body(file.content);

    c.header('Vary', 'Accept-Encoding');
    const encoding = encodingFor(c.req.header('Accept-Encoding'));
    if (!encoding) return c.body(file.content);
    c.header('Content-Encoding', encoding);
    return c.body(await compress(file, encoding));
  });
}

function readFiles(folder: string): Map<string, StaticFile> {
  const entries = readdirSync(folder, { recursive: true, withFileTypes: true });
  return new Map(
    entries
      .filter((entry) => entry.isFile())
      .map((entry) => {
        const file = join(entry.parentPath, entry.name);
        const path = `/${relative(folder, file).split(sep).join('/')}`;
        const type = getMimeType(file) ?? 'application/octet-stream';
        return [path, { type, content: readFileSync(file), compressed: new Map() }];
      }),
  );
}

function encodingFor(accepted = ''): Encoding | undefined {
  const names = parseAccept(accepted)
    .filter(({ q }) => q > 0)
    .map(({ type }) => type);
  return (['br', 'gzip'] as const).find((encoding) => names.includes(encoding));
}

function compress(file: StaticFile, encoding: Encoding): Promise<Bytes> {
  const compressed =
    file.compressed.get(encoding) ??
    compressors[encoding](file.content).then((bytes) => new Uint8Array(bytes));
  file.compressed.set(encoding, compressed);
  return compressed;
}
