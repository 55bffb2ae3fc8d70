import { isSameJson } from '@kelvo/protocol';
import { browserPage, SingleTimer } from '@kelvo/ws-client';
import { useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { EXPIRY_SKEW_MS, peekWsAuth, resolveWsAuth, type WsAuth } from '../../services/credentials';
import { isWebAddress } from '../../services/overlay/links';
import {
  type OverlayKeyOutcome,
  type OverlayKeys,
  type OverlayScope,
  overlayKeys,
} from '../../services/overlay/overlayKey';
import type { Clock } from '../collaborators';
import { useConsole } from '../console';
import type { ConsoleState } from '../consoleState';

/**
 * What overlay links need beside the widget, for every view that previews a widget or hands out a link: all of them
 * see a renewed credential or a reset key at the same moment.
 */
export interface OverlayAccess {
  /** The addresses that the rest belongs to. */
  scope: OverlayScope;
  /** The credential of the overlays; nothing until it has been looked up. */
  auth: WsAuth | undefined;
  hasAuthFailed: boolean;
  key: OverlayKeyOutcome | { status: 'loading' };
  /** The streamer's text for the overlays' address. Until it is settled, all else belongs to the address before. */
  base: 'settled' | 'changing' | 'invalid';
}

type OverlayLinkStatus = OverlayAccess['key']['status'] | 'invalid';

export function linkStatusOf({ auth, hasAuthFailed, key, base }: OverlayAccess): OverlayLinkStatus {
  if (base !== 'settled') return base === 'invalid' ? base : 'loading';
  if (hasAuthFailed) return 'error';
  return key.status === 'legacy' && !auth ? 'loading' : key.status;
}

/** A half-typed address can be somebody else's: it gets no credential before the streamer pauses. */
const TYPING_PAUSE_MS = 800;
const AUTH_CHECK_INTERVAL_MS = 60_000;

interface OverlayAccessSources {
  consoleStore: Pick<typeof useConsole, 'getState' | 'subscribe'>;
  clock: Clock;
  resolveAuth: (scope: OverlayScope) => Promise<WsAuth>;
  /** What is at hand already. */
  peekAuth: (scope: OverlayScope) => WsAuth | undefined;
  keys: Pick<OverlayKeys, 'resolve' | 'reset'>;
}

export function createOverlayAccess({
  consoleStore,
  clock,
  resolveAuth,
  peekAuth,
  keys,
}: OverlayAccessSources) {
  const scopeNow = (): OverlayScope => {
    const { room, wsUrl, overlayBase } = consoleStore.getState();
    return { room, wsUrl, overlayBase };
  };
  const inScope = (scope: OverlayScope): OverlayAccess => ({
    scope,
    auth: peekAuth(scope),
    hasAuthFailed: false,
    key: { status: 'loading' },
    base: 'settled',
  });
  const store = createStore<OverlayAccess>(() => inScope(scopeNow()));
  const typing = new SingleTimer(clock);
  const check = new SingleTimer(clock);
  let views = 0;
  let stopFollowing = () => {};
  let lastKeyQuestion = 0;

  async function lookUpAuth() {
    const { scope } = store.getState();
    const isCurrent = () => scope === store.getState().scope;
    try {
      const auth = await resolveAuth(scope);
      // An answer without a credential does not take away one that may still hold.
      if (!isCurrent()) return;
      store.setState((held) => ({
        auth: held.auth?.token && !auth.token ? held.auth : auth,
        hasAuthFailed: false,
      }));
    } catch (error) {
      console.warn('The overlay credential could not be looked up', error);
      if (isCurrent()) store.setState(({ auth }) => ({ hasAuthFailed: !auth }));
    }
  }

  async function askForKey(question: () => Promise<OverlayKeyOutcome>) {
    const { scope } = store.getState();
    lastKeyQuestion += 1;
    const mine = lastKeyQuestion;
    const key = await question();
    if (mine === lastKeyQuestion && scope === store.getState().scope) store.setState({ key });
    return key;
  }

  /** What is known stays in force until the answers are there. */
  function refresh() {
    void lookUpAuth();
    void askForKey(() => keys.resolve(store.getState().scope));
  }

  function settle() {
    const { scope: known } = store.getState();
    const wanted = scopeNow();
    const isValid = isWebAddress(wanted.overlayBase);
    const scope = isValid ? wanted : { ...wanted, overlayBase: known.overlayBase };
    if (!isSameScope(scope, known)) store.setState(inScope(scope));
    store.setState({ base: isValid ? 'settled' : 'invalid' });
    refresh();
  }

  function follow(now: ConsoleState, before: ConsoleState) {
    const isLineBack = now.status === 'open' && before.status !== 'open';
    if (now.overlayBase !== before.overlayBase) {
      store.setState({ base: isWebAddress(now.overlayBase) ? 'changing' : 'invalid' });
      typing.start(TYPING_PAUSE_MS, settle);
    } else if (!typing.pending && (now.room !== before.room || now.wsUrl !== before.wsUrl)) {
      settle();
    } else if (isLineBack) {
      // What kept an answer away may be over too, or the connection key was wrong before.
      refresh();
    }
  }

  function checkRegularly() {
    check.start(AUTH_CHECK_INTERVAL_MS, () => {
      if (shouldRefreshPreviewAuth(store.getState().auth?.exp, clock.now())) void lookUpAuth();
      checkRegularly();
    });
  }

  return {
    store,
    refresh,

    /** Keeps everything current for as long as any view needs it; returns what ends that. */
    watch() {
      views += 1;
      if (views === 1) {
        settle();
        checkRegularly();
        stopFollowing = consoleStore.subscribe(follow);
      }
      return () => {
        views -= 1;
        if (views > 0) return;
        stopFollowing();
        typing.stop();
        check.stop();
      };
    },

    retry() {
      store.setState({ hasAuthFailed: false, key: { status: 'loading' } });
      refresh();
    },

    /** Ends every link with the present key. False unless there is known to be a new one. */
    async resetKey(): Promise<boolean> {
      const { scope, key: former } = store.getState();
      store.setState({ key: { status: 'loading' } });
      const present = await askForKey(async () => {
        const key = await keys.reset(scope);
        // Only the answer may have been lost.
        return key === undefined ? keys.resolve(scope) : { status: 'permanent', key };
      });
      return present.status === 'permanent' && !isSameJson(present, former);
    },
  };
}

function isSameScope(a: OverlayScope, b: OverlayScope): boolean {
  return a.room === b.room && a.wsUrl === b.wsUrl && a.overlayBase === b.overlayBase;
}

export function shouldRefreshPreviewAuth(exp: number | undefined, now: number): boolean {
  return exp === undefined || exp - now <= EXPIRY_SKEW_MS;
}

export const overlayAccess = createOverlayAccess({
  consoleStore: useConsole,
  clock: browserPage.environment,
  resolveAuth: ({ room, wsUrl, overlayBase }) => resolveWsAuth(room, 'overlay', wsUrl, overlayBase),
  peekAuth: ({ room, wsUrl, overlayBase }) => peekWsAuth(room, 'overlay', wsUrl, overlayBase),
  keys: overlayKeys,
});

export function useOverlayAccess(): OverlayAccess {
  useEffect(() => overlayAccess.watch(), []);
  return useStore(overlayAccess.store);
}
