/*
 * Checks which language the console picks, how a system tag maps to one, and what the page shows
 * once the texts are loaded. `choice.ts` fixes `LOADED_LANG` while it is imported, so the modules
 * are reset before each test and imported inside it, after storage and globals are set.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

beforeEach(() => vi.resetModules());
afterEach(() => localStorage.clear());

/**
 * Stubs `desktop` with undefined when no installer is given, so that the stub of an earlier case
 * doesn't carry over.
 */
async function choose({ saved, installer, system }: { saved?: string; installer?: string; system: string }) {
  if (saved) localStorage.setItem('kelvo.lang', saved);
  vi.stubGlobal('navigator', { language: system });
  vi.stubGlobal('desktop', installer ? { installLanguage: installer } : undefined);
  return (await import('./choice')).getLanguage();
}

test.each([
  ['a saved choice wins', { saved: 'en', installer: 'zh-TW', system: 'zh-TW' }, 'en'],
  ['a saved text that is no language is ignored', { saved: 'fr', system: 'en-US' }, 'en'],
  ['then the installer', { installer: 'zh-TW', system: 'en-US' }, 'zh-TW'],
  ['then the system', { system: 'en-GB' }, 'en'],
  ['else the source language', { system: 'fr-FR' }, 'zh-TW'],
])('%s', async (_name, given, expected) => {
  expect(await choose(given)).toBe(expected);
});

test('a system tag counts by its first part', async () => {
  // 'zh-Hant-HK' misses the pattern for simplified Chinese and falls to 'zh-TW' by its first part,
  // while 'zh-SG' matches it.
  const { languageOfTag } = await import('./choice');
  const cases = {
    'zh-Hant-HK': 'zh-TW',
    'zh-SG': 'zh-CN',
    'zh-Hans-HK': 'zh-CN',
    'kok-IN': undefined,
    'arn-CL': undefined,
    'es-419': 'es',
    'EN-US': undefined,
  };
  for (const [tag, language] of Object.entries(cases)) expect(languageOfTag(tag), tag).toBe(language);
});

test('the page speaks the loaded language, and default names of any language are recognised', async () => {
  localStorage.setItem('kelvo.lang', 'en');
  const { STR, isDefaultSlotNameAt, isDefaultConfigName } = await import('.');
  expect([document.documentElement.lang, document.documentElement.dir, document.title]).toEqual([
    'en',
    'ltr',
    STR.license.title,
  ]);
  // The index counts from 0, so the Chinese "game two" is the default name at 1, even with English
  // loaded.
  expect(isDefaultSlotNameAt('遊戲二', 1)).toBe(true);
  expect(isDefaultSlotNameAt('遊戲二', 0)).toBe(false);
  expect(isDefaultConfigName('My Config')).toBe(true);
  expect(isDefaultConfigName(undefined)).toBe(false);
});
