/**
 * What electron-builder makes of the built console. Certificates come from its own settings: CSC_LINK and
 * CSC_KEY_PASSWORD (WIN_CSC_LINK for Windows alone), on macOS also APPLE_ID and its companions. Without them the
 * installers are not signed.
 */
export function packagingConfiguration({ releaseFeed }) {
  return {
    appId: 'example.kelvo.console',
    // Folders on the streamer's machine are named after it.
    extraMetadata: { name: 'kelvo' },
    copyright: 'Kelvo',
    icon: 'build/icon.png',
    directories: { buildResources: 'packaging', output: 'build/installers' },
    // Everything that runs is bundled: neither packages nor development tools go along.
    files: ['package.json', { from: 'build/application', to: 'dist', filter: ['**/*', '!**/*.map'] }],
    beforeBuild: async () => false,
    extraResources: [{ from: 'build/third-party-notices.txt', to: 'third-party-notices.txt' }],
    // What an installed application could be talked into from outside.
    electronFuses: {
      runAsNode: false,
      enableNodeOptionsEnvironmentVariable: false,
      enableNodeCliInspectArguments: false,
      onlyLoadAppFromAsar: true,
      enableCookieEncryption: true,
    },
    // Where the application looks for updates; publishing is a step of its own.
    publish: { provider: 'generic', url: releaseFeed },
    win: { target: 'nsis' },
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
    // The dmg is for people, the zip for the updater.
    mac: { target: ['dmg', 'zip'], category: 'public.app-category.entertainment' },
    // No installer for Linux, only the folder to look at.
    linux: { target: 'dir' },
  };
}
