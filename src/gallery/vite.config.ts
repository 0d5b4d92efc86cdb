import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

/** Builds the gallery by itself, for the browser tests; the app never holds it. */
export default defineConfig({
  plugins: [react()],
  build: {
    outDir: '.cache/gallery',
    emptyOutDir: true,
    target: 'es2023',
    rollupOptions: { input: 'src/gallery/index.html' },
  },
  worker: { format: 'es' },
  resolve: { tsconfigPaths: true },
});
