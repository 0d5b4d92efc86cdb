/** Reads documents as a browser does, for tests of what the app learns from them. */
import { DOMParser } from 'linkedom';
import { vi } from 'vitest';

vi.stubGlobal('DOMParser', DOMParser);
