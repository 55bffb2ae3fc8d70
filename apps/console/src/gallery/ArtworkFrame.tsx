/*
 * A 64 by 64 box, positioned so that absolutely placed children are laid out against it.
 */
import type { ReactNode } from 'react';
import { colors } from '../components/kit';

/** Stands for a thumbnail. */
export function ArtworkFrame({ children }: { children: ReactNode }) {
  return (
    <span style={{ position: 'relative', inlineSize: 64, blockSize: 64, background: colors.bgSlot }}>
      {children}
    </span>
  );
}
