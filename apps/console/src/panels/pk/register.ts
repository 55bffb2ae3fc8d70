import { usesPkWorkbench } from '@kelvo/protocol';
import { lazy } from 'react';
import { registerGamePanel } from '../registry';

registerGamePanel(
  usesPkWorkbench,
  lazy(() => import('./PkWorkbench').then(({ PkWorkbench }) => ({ default: PkWorkbench }))),
);
