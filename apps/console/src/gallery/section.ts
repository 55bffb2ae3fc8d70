import type { ComponentType } from 'react';

/** One part of the gallery: the default export of a file named `<name>.section.tsx` in this folder. */
export interface GallerySection {
  title: string;
  Content: ComponentType;
}
