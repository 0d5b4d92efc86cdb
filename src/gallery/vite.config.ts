import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

const withoutTimings = { checks: { bundlerTimings: false } };

/** Builds the gallery by itself, for the browser tests; the app never holds it. */
export default defineConfig({
  plugins: [react()],
  build: {
    outDir: '.cache/gallery',
    emptyOutDir: true,
    target: 'es2023',
    chunkSizeWarningLimit: 600,
    rolldownOptions: { input: 'src/gallery/index.html', ...withoutTimings },
  },
  worker: { format: 'es', rolldownOptions: withoutTimings },
  resolve: { tsconfigPaths: true },
});
