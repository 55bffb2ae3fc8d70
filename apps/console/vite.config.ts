import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { drawnPictures } from './art/plugin.mjs';
import { usedWeights } from './art/typeface.mjs';
import { contentPolicy } from './packaging/contentPolicy.mjs';

/**
 * What the window loads at once comes in two files, because many small ones pack worse. The second waits for the texts
 * of the chosen language. These import the first, so nothing that waits for them may lie there: it would wait for ever.
 */
const startFiles = [
  { name: 'languages', test: /[\\/]locales[\\/](?!first|units)/, tags: ['$initial' as const] },
  { name: 'start', tags: ['$initial' as const] },
];

export default defineConfig({
  root: import.meta.dirname,
  // The installed console loads its page from a folder of files.
  base: './',
  plugins: [react(), drawnPictures(), usedWeights(), contentPolicy()],
  build: {
    target: 'chrome130',
    assetsInlineLimit: 2048,
    chunkSizeWarningLimit: 1500,
    rolldownOptions: { output: { codeSplitting: { groups: startFiles } } },
  },
});
