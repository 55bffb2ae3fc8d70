/*
 * Derives absolute folders from this module's own location, whatever the working directory is.
 */
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..', '..');
export const consoleFolder = join(root, 'apps', 'console');
export const servicesFolder = join(root, 'apps', 'local-services');
