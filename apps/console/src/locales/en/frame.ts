/*
 * Holds the English wording of the console's frame: navigation, connection, round controls,
 * feedback, setup problems and the editing of on-screen texts, grouped by where it appears. Fixed
 * wording is a plain string; wording with a value in it is a function that returns the finished
 * sentence, so the word order stays with the language. The shape comes from the zh-TW texts as a
 * type-only import, which steers type checking and loads nothing at run time. The functions keep
 * no state and work from their arguments alone, and the messages about required variables share
 * one helper for the braces.
 */
import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

/**
 * The annotation ties this object to FrameTexts: a key that the type does not know, or a required
 * one left out, is a type error, so a text has to be added or renamed in both places. Keys such as
 * reset and resetConfirm occur in more than one group, each with its own string, and rewording one
 * leaves the others as they are.
 */
export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: 'New content',
  },
  catalogSpecial: {
    badge: 'Special',
    accessibleLabel: 'Special look',
  },
  common: {
    partFailed: 'This part cannot be shown right now. Everything else goes on.',
    confirm: 'Confirm',
    cancel: 'Cancel',
    close: 'Close',
    save: 'Save',
    edit: 'Edit',
    add: 'Add',
    loading: 'Loading...',
    scrollTabsLeft: 'Scroll tabs left',
    scrollTabsRight: 'Scroll tabs right',
    removeConfirm: 'Remove?',
    noneYet: '(none yet)',
    // The leading space belongs to the text, so the result is appended straight to a label: "Add"
    // followed by the suffix for 3 reads "Add (3)". Nothing is left out for zero, which gives "
    // (0)"; a caller that wants no suffix must not call it.
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: 'Main navigation',
    home: 'Home',
    roster: 'Host Roster',
    scoring: 'Scoring Games',
    interact: 'Audience Interaction',
    report: 'Data Reports',
    copyLinks: 'Widget Links',
    settings: 'Settings',
  },
  shell: {
    themeLabel: 'Color theme',
    themeLight: 'Studio (light)',
    themeDark: 'Control room (dark)',
    themeHint: 'Changes only how the console looks. Viewers see no difference.',
    endLive: 'Stop connection',
    remaining: 'Remaining',
    currentFocus: 'Current',
    roundDiamonds: 'Diamonds this round',
    sessionDiamonds: 'Diamonds this stream',
    connected: 'Connected',
    disconnected: 'Not connected',
    connectionStoppedToast: 'Data reception stopped. To end your TikTok stream, go to LIVE Studio.',
    endLiveConfirm: 'Stop the connection?',
    attachedToast: (handle: string) => `Attached to @${handle}'s live room — press Start to begin scoring`,
    // As in the toast above, the @ is added here. This wording promises that scoring resumes by
    // itself, while the other asks for a press on Start, so the two cannot stand in for each
    // other.
    autoReconnectToast: (handle: string) =>
      `Reconnecting to @${handle} automatically — scoring resumes once the live room is attached`,
  },
  bottomBar: {
    recent: 'Recent',
    tiktokAccountPlaceholder: 'TikTok username',
    disconnect: 'Disconnect',
    connect: 'Connect',
    connecting: 'Connecting...',
    connectPreparing: 'Getting connected...',
    connectRetryHint:
      "Can't reach the service right now; retrying automatically. If it keeps failing, check the connection status in Settings",
    waitingForLive: 'Waiting for stream to start',
    errorUserNotFound: 'TikTok account not found — check the spelling and connect again',
    errorGeneric: 'Connection failed. Please try again later.',
    hintUserOffline: 'Set up your game, then go live on TikTok; live mode opens automatically once connected',
    hintUserOfflineLiveMode: 'Waiting for you to go live again; it reconnects automatically when you do',
    hintLiveEnded: 'LIVE ended. Press Connect after you go live',
    hintWaitTimeout: 'The last connection stopped before you went live. Press Connect after you go live',
    cancelConnect: 'Cancel connection',
  },
  connectConfirm: {
    title: 'Confirm Connection',
    checking: 'Looking up account…',
    confirmQuestion: 'Connect to this live room?',
    notFound: "Account not found — it may be misspelled, or it doesn't exist",
    fetchFailed:
      "Couldn't load this account's profile right now — the account may still be fine, you can connect anyway",
    connect: 'Connect',
    connectAnyway: 'Connect Anyway',
  },
  settingsRepair: {
    restored: 'Your settings file was damaged. Everything is back from its copy.',
    begunAnew:
      'Your settings file was damaged and had no copy: cards and sign-in begin anew. The damaged file is kept; support can try to rescue what is in it.',
  },
  license: {
    title: 'Kelvo Console',
  },
  components: {
    settingsKit: {
      round: 'Round & rules',
      appearance: 'Appearance',
      artStyle: 'Art style',
      advanced: 'Advanced settings',
    },
    roundControl: {
      start: 'Start',
      pause: 'Pause',
      resume: 'Resume',
      reset: 'Reset',
      resetConfirm: 'Reset? Tap again',
      settle: 'Settle early',
      unitMin: 'min',
      unitSec: 'sec',
      unlimited: 'No limit',
      custom: 'Custom',
      // Expects the value after the correction, not the one that was typed, and as finished text:
      // any unit or digit grouping has to be in the string already. With "60" it reads "Out of
      // range, changed to 60".
      adjustedTo: (value: string) => `Out of range, changed to ${value}`,
    },
    pinButton: {
      pin: 'Put on Home',
      unpin: 'Remove from Home',
    },
    controlPanel: {
      phase: {
        preparing: 'Preparing',
        running: 'Live',
        paused: 'Paused',
        settling: 'Settling',
        ended: 'Round over',
      },
      endRound: 'End this round',
      endRoundConfirm: 'End round? Tap again',
      reset: 'Reset',
      resetConfirm: 'Reset? Tap again',
      // The name goes in as it is, with no fallback for an empty one, which would leave "Leading:
      // " with nothing behind it.
      leading: (name: string) => `Leading: ${name}`,
      countdownAria: 'Time left',
    },
  },
  feedback: {
    hotkeyNotPkGame: "The current game isn't PK, so the shortcut was not sent",
    hotkeyPkInProgress:
      "This PK round isn't over yet. Reset it or wait for it to settle before starting a new one",
    sent: 'Sent',
    applied: 'Applied',
    saved: 'Saved',
    copyFailed: 'Copy failed',
    reset: 'Reset',
    imported: 'Imported',
    added: 'Added',
    removed: 'Removed',
    updated: 'Updated',
    actionFailed: 'Action failed — try again; check your connection if it keeps failing',
    giftCatalogFetchFailed:
      'Could not fetch the TikTok gift catalog — showing the built-in list. Try refreshing again later.',
    roomLeaseLost: "Another console has taken over this live room — this console's connection was stopped.",
    roomConnectSuperseded:
      'This connection was replaced by a newer one. Check the current connection status.',
    secureStorageUnavailable:
      "Couldn't save securely. Restart Kelvo and try again. If it keeps failing, contact support.",
    notConnected: 'Not connected — command was not sent',
    cmdUncertain: 'Connection dropped — not sure this took effect; check the overlay',
    cardLoadUncertain: 'Connection unstable — this card may not be live; press “Put on live” again',
    pinned: 'Pinned to Home',
    unpinned: 'Unpinned',
    undo: 'Undo',
    restored: 'Restored',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'Workbench — No Dedicated Control Panel Yet',
    noWorkbenchHint:
      'This game needs no extra controls: copy its widget link into TikTok LIVE Studio and the screen shows up automatically.',
    interactOnlyHint: 'This game is operated on the "Audience Interaction" page.',
  },
  legal: {
    openSourceNotices: 'Open-source notices',
    openSourceNoticesFailed: "Couldn't open the notices file. Reinstall the console and try again.",
  },
  homeBar: {
    save: 'Save to Home',
    saving: 'Saving…',
    savedOk: 'Now on Home',
    goHome: 'Back to Home',
  },
  customize: {
    sectionTitle: 'On-screen text & visibility (customizable)',
    blocksTitle: 'Sections to show',
    restoreDefault: 'Reset',
    clearButton: 'Clear',
    clearedPlaceholder: '(cleared, not shown)',
    restoreAll: 'Reset all to default',
    restored: 'Reset to the default text',
    restoredAll: 'All text reset to default',
    // Each variable becomes "{name} = meaning", and the pairs are joined by commas: name "n" with
    // meaning "gift count" gives "{n} = gift count; replaced with the live value on screen." The
    // outer braces in the template are literal characters around the inserted name. It needs at
    // least one entry, or the line would begin with the semicolon. The parameter has no annotation
    // because its type follows from FrameTexts.
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}; replaced with the live value on screen.`,
    // Names are passed bare, since the helper adds the braces: "a" and "b" read "{a}, {b} must
    // stay". The list must not be empty, or the sentence has no subject.
    varsRequired: (names: readonly string[]) =>
      `${markers(names)} must stay — viewers need to be able to work out their own odds.`,
    docLink: 'Full guide',
    // The brief form of the rule above, for the same list of bare names; "a" gives "⚠ {a}
    // required".
    varsRequiredShort: (names: readonly string[]) => `⚠ ${markers(names)} required`,
    // Says that the text was not saved, so it fits only after a save was refused, whereas the two
    // texts above state the rule beforehand. Showing the names in braces lets the streamer copy
    // them back into the field exactly as they are typed there.
    varsRequiredError: (names: readonly string[]) =>
      `Not saved: this field has to keep ${markers(names)}, otherwise the number disappears from the screen.`,
  },
  goal: {
    durationLabel: 'Round length',
    phaseEnded: 'Wrapping up',
    // The seconds are printed without rounding, so a whole number has to come in: 5 gives
    // "Wrapping up (5s)", but 4.7 would show as "4.7s". The phase text above has the same words
    // without a number; change both together to keep them alike.
    settlingIn: (seconds: number) => `Wrapping up (${seconds}s)`,
  },
  configIssues: {
    banner: 'Finish the settings marked in red below.',
    notReadyHome: 'This game isn\'t set up yet. Press "Go to settings" to finish it.',
    goToConfig: 'Go to settings',
    duplicateGift: 'This gift is already used',
    pkMissingGift: 'Each team needs one representative gift',
    gauntletEmptySeat: 'Every on-stage seat needs a host',
    gauntletMissingGift: 'Every member needs a representative gift',
    soloQueueEmpty: 'Add hosts to the queue first',
    monopolySeats: 'At least two players are needed',
    gridNoMembers: 'Add at least one voting card',
    gridMissingGift: 'Every card needs a representative gift',
    noPrizes: 'Add at least one prize',
    triggerGiftMissing: 'Choose a trigger gift',
    noTimer: 'Add a timer first',
    giftCounterNoItems: 'Add at least one gift',
    blindBoxMissingGift: 'Every box needs a gift',
    blindBoxDuplicateGift: 'Each box needs a different gift',
    pkDefaultHostNames: 'Host name is still the default. Choose a host',
    pkDefaultHostNamesBanner:
      "Viewers still see default names and won't know who is in the PK. Choose a host for each spot marked in red below.",
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'Not connected to the TikTok LIVE. Gifts sent now are not counted. Check the account at the bottom, then press Connect.',
    liveEnded:
      'The previous TikTok LIVE ended and the connection stopped automatically. Gifts sent now are not counted. For a new LIVE, press Connect again and make sure the account is the one going live.',
    waitTimeout:
      'Waiting for the LIVE took too long and the connection stopped automatically. Gifts sent now are not counted. After going live, check the account and press Connect.',
    error:
      'Connecting to the TikTok LIVE failed. Gifts sent now are not counted. Check the account at the bottom, then press Connect.',
    goConnect: 'Check account',
  },
  storedHere: {
    diskFull: 'The disk is full: this change was not saved on this computer. Free some space and try again.',
    noCredential: 'No stored credentials could be read, so the console is not connecting.',
    openNewestAddress: 'Open the newest address that the terminal shows.',
    settingsNotRemembered:
      'Your latest widget settings could not be saved on this computer. A text or list may be too long.',
    // The count stands at the end, behind a colon, so that one sentence fits every number: "...to
    // this room: 1" reads as well as "...to this room: 12", with no separate singular.
    hostsNotAdded: (n: number) => `Hosts of your saved roster that could not be added to this room: ${n}`,
  },
};
