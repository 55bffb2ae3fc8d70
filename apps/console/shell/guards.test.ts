import { resolve, win32 } from 'node:path';
import { pathToFileURL } from 'node:url';
import { expect, test } from 'vitest';
import { isDebuggerRequested } from './debuggerRefusal';
import { isTrustedExternalUrl } from './externalLinks';
import { installLanguageArgs } from './installLanguageArgs';
import { devRendererUrl, pageAddress } from './pageAddress';
import { canVerifyUpdates } from './updater/updateSignatures';

const FOLDER = resolve('/app/renderer');
const RENDERER = pathToFileURL(FOLDER).href;

test.each([
  [`${RENDERER}/index.html?a#b`, true],
  [RENDERER, true],
  [`${RENDERER}-other/index.html`, false],
  [`${RENDERER}/../host/secret.html`, false],
  [`${RENDERER}/%2e%2e/host/secret.html`, false],
  ['http://localhost:5173/page', true],
  ['http://localhost:5174/page', false],
  ['https://localhost:5173/page', false],
  ['about:srcdoc', false],
  ['data:text/html,x', false],
  ['no address', false],
])('%s is the console’s own page: %j', (url, isOwn) => {
  const unpackaged = devRendererUrl(false, { KELVO_DEV_URL: 'http://localhost:5173/' });
  const packaged = devRendererUrl(true, { KELVO_DEV_URL: 'http://localhost:5173/' });
  expect(pageAddress(FOLDER, unpackaged).isOwn(url)).toBe(isOwn);
  expect(pageAddress(FOLDER, packaged).isOwn(url)).toBe(isOwn && url.startsWith('file:'));
});

test.each([
  ['file:///C:/Kelvo/renderer/index.html', true],
  ['file:///c:/kelvo/RENDERER/a%20b.js', true],
  ['file:///C:/Kelvo/renderer-other/index.html', false],
  ['file:///C:/Kelvo/secret.html', false],
  ['file:///D:/Kelvo/renderer/index.html', false],
])('Windows, where letters may be small or capital: %s is the console’s own page: %j', (url, isOwn) => {
  expect(pageAddress('c:\\Kelvo\\renderer', undefined, win32).isOwn(url)).toBe(isOwn);
});

test.each([
  ['https://kelvo.test/a', true],
  ['https://help.kelvo.test/', true],
  ['https://line.test/anything', true],
  ['https://sub.line.test/', false],
  ['https://notkelvo.test/', false],
  ['https://kelvo.test.evil.test/', false],
  ['http://kelvo.test/', false],
  ['https://kelvo.test:8443/', false],
  ['https://ann@kelvo.test/', false],
  ['https://discord.test/', false],
  ['kelvo.test', false],
  ['mailto:help@kelvo.test', true],
  ['mailto:help@kelvo.test?cc=ann@evil.test', false],
  ['mailto:ann@kelvo.test', false],
])('%s opens in the system’s browser: %j', (url, isTrusted) => {
  const contactLinks = {
    line: 'https://line.test/ti/p/1',
    discord: 'http://discord.test/',
    kakao: '',
    zalo: '',
    whatsapp: '',
    lark: '',
  };
  const supportMail = 'help@kelvo.test';
  expect(isTrustedExternalUrl(url, { webDomain: 'kelvo.test', contactLinks, supportMail })).toBe(isTrusted);
});

test.each([
  [['--inspect'], '', true],
  [['--inspect-brk=0.0.0.0:1'], '', true],
  [['--enable-source-maps', '-remote-debugging-port=9222'], '', true],
  [[], '--max-old-space-size=1 "--inspect-wait"', true],
  [['--enable-source-maps', 'inspect'], '--require ./inspect.js', false],
])('switches %j with NODE_OPTIONS %j ask for a debugger: %j', (switches, nodeOptions, isRequested) => {
  expect(isDebuggerRequested(switches, nodeOptions)).toBe(isRequested);
});

test.each([
  ['\uFEFF 01028\r\n', ['--kelvo-install-lang=zh-TW']],
  ['1028x', []],
  ['001033', []],
  ['1031', []],
])('the installer’s language file %j gives the page %j', (content, args) => {
  const facts = { os: 'win32', isPackaged: true, executablePath: 'C:\\Kelvo\\Kelvo.exe' } as const;
  const readText = (path: string) => (path === 'C:\\Kelvo\\install-lang.txt' ? content : '');
  expect(installLanguageArgs(facts, readText)).toEqual(args);
  expect(installLanguageArgs({ ...facts, isPackaged: false }, readText)).toEqual([]);
  expect(installLanguageArgs({ ...facts, os: 'darwin' }, readText)).toEqual([]);
});

test.each([
  ['win32', 'provider: generic\npublisherName:\n  - Kelvo\n', true],
  ['win32', 'provider: generic\n', false],
  ['darwin', 'provider: generic\n', true],
  ['darwin', null, false],
] as const)('an application on %s installed with %j updates itself: %j', (os, release, isUpdating) => {
  const readText = () => {
    if (release === null) throw new Error('ENOENT');
    return release;
  };
  expect(canVerifyUpdates({ os, resourcesFolder: '/app/resources' }, readText)).toBe(isUpdating);
});
