/*
 * Writes the notices file for the software that the console contains. It starts at the console's
 * manifest, follows dependencies from package to package, and turns each one found into a title
 * with its licence text.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { consoleFolder } from './paths.mjs';

export const noticesFile = join(consoleFolder, 'build', 'third-party-notices.txt');

/** Gathers the licence texts of every package that goes into the installed application. */
export function writeNotices() {
  // Keyed by folder and not by name, so two installed versions of one package both get their
  // notice.
  const packages = new Map();
  collect(consoleFolder, packages);
  const notices = [...packages.values()]
    .filter(({ manifest }) => !manifest.private)
    .map(({ folder, manifest }) => [`${manifest.name} ${manifest.version}`, licenceOf(folder, manifest)])
    .sort(([a], [b]) => a.localeCompare(b, 'en'))
    .map(([title, text]) => `${title}\n${'-'.repeat(title.length)}\n\n${text.trim()}\n`);
  const text = `Kelvo contains the following software.\n\n\n${notices.join('\n\n')}`;
  // Another build may be reading it.
  if (existsSync(noticesFile) && readFileSync(noticesFile, 'utf8') === text) return;
  mkdirSync(dirname(noticesFile), { recursive: true });
  writeFileSync(noticesFile, text);
}

function collect(folder, packages) {
  if (packages.has(folder)) return;
  const manifest = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  // Entered before its dependencies are visited: when two packages need each other, the check
  // above then ends the round.
  packages.set(folder, { folder, manifest });
  for (const name of Object.keys(manifest.dependencies ?? {})) collect(locate(name, folder), packages);
}

/** Looks where Node looks. */
function locate(name, from) {
  const folder = join(from, 'node_modules', name);
  if (existsSync(join(folder, 'package.json'))) return folder;
  // At the top of the file system, dirname gives back the same folder, and the search ends.
  if (dirname(from) === from) throw new Error(`The package ${name} is not installed.`);
  return locate(name, dirname(from));
}

/** A package without a licence text still names its licence and its author. */
function licenceOf(folder, { license, author }) {
  // Takes names like LICENSE, licence.md or COPYING, in any case.
  const file = readdirSync(folder).find((entry) => /^(licen[cs]e|copying)/i.test(entry));
  return file ? readFileSync(join(folder, file), 'utf8') : `${license}, ${author?.name ?? author}`;
}
