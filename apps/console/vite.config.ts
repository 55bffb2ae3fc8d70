import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { drawnPictures } from './art/plugin.mjs';
import { contentPolicy } from './packaging/contentPolicy.mjs';

export default defineConfig({
  root: import.meta.dirname,
  // The installed console loads its page from a folder of files.
  base: './',
  plugins: [react(), drawnPictures(), contentPolicy()],
  build: { target: 'chrome130', assetsInlineLimit: 2048, chunkSizeWarningLimit: 1500 },
});
