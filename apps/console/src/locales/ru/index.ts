/*
 * Joins the Russian section modules into one flat catalogue. The spread is shallow: if two modules
 * share a top-level key, the later one replaces the whole section, so the order of the spreads
 * matters.
 */
import type { MessageCatalogue } from '../zh-TW';
import { audience } from './audience';
import { boards } from './boards';
import { frame } from './frame';
import { games } from './games';
import { live } from './live';
import { looks } from './looks';
import { machines } from './machines';
import { overlay } from './overlay';
import { pk } from './pk';
import { roster } from './roster';
import { settings } from './settings';
import { tools } from './tools';
import { warmup } from './warmup';

export const ru: MessageCatalogue = {
  ...frame,
  ...settings,
  ...looks,
  ...pk,
  ...games,
  ...machines,
  ...boards,
  ...tools,
  ...warmup,
  ...audience,
  ...overlay,
  ...live,
  ...roster,
};
