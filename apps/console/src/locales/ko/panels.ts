/*
 * Merges twelve modules into the Korean panel texts, which `textsOf` loads beside `first`.
 */
import type { PanelTexts } from '../zh-TW/panels';
import { audience } from './audience';
import { boards } from './boards';
import { games } from './games';
import { looks } from './looks';
import { machines } from './machines';
import { overlay } from './overlay';
import { pk } from './pk';
import { roster } from './roster';
import { settings } from './settings';
import { soundLibrary } from './soundLibrary';
import { tools } from './tools';
import { warmup } from './warmup';

/**
 * The spread is shallow: if two modules had the same group, the later one would replace it whole,
 * without merging.
 */
export const panels: PanelTexts = {
  ...settings,
  ...overlay,
  ...roster,
  ...looks,
  ...pk,
  ...games,
  ...machines,
  ...boards,
  ...tools,
  ...soundLibrary,
  ...warmup,
  ...audience,
};
