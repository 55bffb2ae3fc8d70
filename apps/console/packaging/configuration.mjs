import { join } from 'node:path';

/** Each begins one of the sets by which Apple knows who asks for a notarisation. electron-builder checks the rest. */
const NOTARY_ACCOUNTS = ['APPLE_ID', 'APPLE_API_KEY', 'APPLE_KEYCHAIN_PROFILE'];

/** macOS opens no download that Apple has not notarised, yet electron-builder would make one with a mere warning. */
export function canNotarize(environment) {
  return NOTARY_ACCOUNTS.some((name) => environment[name]);
}

/** By which the systems know the application; it stays the same for ever. */
export const APP_ID = 'example.kelvo.console';

/**
 * What cannot go into a release: names under "example" lead nowhere, and an installed console could not even update
 * itself out of them.
 */
export function placeholdersIn(settings) {
  return Object.entries(settings).flatMap(([name, value]) => {
    if (typeof value === 'object') return placeholdersIn(value).map((inner) => `${name}.${inner}`);
    return /\bexample\b/.test(value) ? [name] : [];
  });
}

/**
 * Windows certificates come without a file for their key. Either it lies on a token or in a service that Windows shows
 * among its own certificates, or Azure signs.
 */
function windowsSigning(environment) {
  const {
    WIN_CSC_NAME: certificateSubjectName,
    AZURE_SIGN_PUBLISHER: publisherName,
    AZURE_SIGN_ENDPOINT: endpoint,
    AZURE_SIGN_ACCOUNT: codeSigningAccountName,
    AZURE_SIGN_PROFILE: certificateProfileName,
  } = environment;
  if (publisherName) {
    return {
      azureSignOptions: { publisherName, endpoint, codeSigningAccountName, certificateProfileName },
    };
  }
  return certificateSubjectName ? { signtoolOptions: { certificateSubjectName } } : {};
}

/**
 * What electron-builder makes of the console that was built into `folder`, with the program in `electronDist`. The
 * README beside this file says which variables of the environment name the certificates. An application without a
 * signature could not tell a foreign update from its own: it gets no feed.
 */
export function packagingConfiguration({ folder, electronDist, releaseFeed, isSigned, environment }) {
  return {
    forceCodeSigning: isSigned,
    appId: APP_ID,
    // Folders on the streamer's machine are named after it.
    extraMetadata: { name: 'kelvo' },
    copyright: 'Kelvo',
    icon: join(folder, 'icon.png'),
    directories: { buildResources: 'packaging', output: join(folder, 'installers') },
    // Everything that runs is bundled: neither packages nor development tools go along.
    files: ['package.json', { from: join(folder, 'application'), to: 'dist', filter: ['**/*', '!**/*.map'] }],
    beforeBuild: async () => false,
    extraResources: [{ from: 'build/third-party-notices.txt', to: 'third-party-notices.txt' }],
    // What an installed application could be talked into from outside.
    electronFuses: {
      runAsNode: false,
      enableNodeOptionsEnvironmentVariable: false,
      enableNodeCliInspectArguments: false,
      onlyLoadAppFromAsar: true,
      enableEmbeddedAsarIntegrityValidation: true,
      // The page's scripts are modules, which a file may load only with these. Its policy keeps it from other files.
      grantFileProtocolExtraPrivileges: true,
      enableCookieEncryption: true,
      // Setting these breaks the signature that Electron comes with, and Apple silicon starts nothing without one.
      resetAdHocDarwinSignature: !isSigned,
    },
    // Where the application looks for updates; publishing is a step of its own.
    publish: isSigned ? { provider: 'generic', url: releaseFeed } : null,
    win: { target: 'nsis', ...(isSigned && windowsSigning(environment)) },
    nsis: {
      include: 'packaging/installer.nsh',
      displayLanguageSelector: true,
      // The console's languages, as far as the installer speaks them.
      installerLanguages: [
        'en_US',
        'zh_TW',
        'zh_CN',
        'ja_JP',
        'ko_KR',
        'id_ID',
        'th_TH',
        'vi_VN',
        'ms_MY',
        'ru_RU',
        'ar_SA',
        'es_ES',
      ],
    },
    mac: {
      // The dmg is for people, the zip for the updater. One feed file names the releases for both processors, so one
      // build makes them; a try is for the machine at hand.
      target: ['dmg', 'zip'].map((target) => ({ target, arch: isSigned ? ['arm64', 'x64'] : process.arch })),
      category: 'public.app-category.entertainment',
      // Of an unpacked Electron only the application itself is taken, and these lie beside it.
      extraResources: [
        { from: join(electronDist, 'LICENSE'), to: 'LICENSE.electron.txt' },
        { from: join(electronDist, 'LICENSES.chromium.html'), to: 'LICENSES.chromium.html' },
      ],
    },
    // No installer for Linux, only the folder to look at.
    linux: { target: 'dir' },
  };
}
