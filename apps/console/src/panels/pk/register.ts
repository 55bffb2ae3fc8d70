/*
 * Registers the PK workbench for matching games, loaded by dynamic import.
 */
import { usesPkWorkbench } from '@kelvo/protocol';
import { registerGamePanel } from '../registry';

registerGamePanel(usesPkWorkbench, async () => (await import('./PkWorkbench')).PkWorkbench);
