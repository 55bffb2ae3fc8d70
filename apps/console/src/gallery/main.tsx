/*
 * Renders the gallery in strict mode into the `root` element, once `ignoreLeftOverPresses` has
 * been called; without that element nothing is rendered.
 */
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { ignoreLeftOverPresses } from '../components/kit/leftOverPress';
import { Gallery } from './Gallery';

ignoreLeftOverPresses();

const root = document.getElementById('root');
if (root) {
  createRoot(root).render(
    <StrictMode>
      <Gallery />
    </StrictMode>,
  );
}
