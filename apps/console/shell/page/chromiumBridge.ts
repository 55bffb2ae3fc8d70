import { buildBridge, type EventName } from '../../common/channels';
import './bindings';

/**
 * The part of the Chromium platform that runs in the page, before the page's own code: it installs `desktop`,
 * hands new-window requests to the host and reports the hotkeys that are pressed while the window has the focus.
 * Embedded frames get nothing of it.
 */

if (window.top === window) install();

function install() {
  const request = globalThis.kelvoHostRequest;
  const open = globalThis.kelvoHostOpen;
  const hotkey = globalThis.kelvoHostHotkey;
  const listeners = new Map<EventName, Set<(...values: unknown[]) => void>>();

  globalThis.kelvoDeliver = (channel, values) => {
    for (const listener of [...(listeners.get(channel) ?? [])]) listener(...values);
  };
  globalThis.desktop = buildBridge(
    {
      request: (channel, args) => request(channel, args),
      subscribe(channel, listener) {
        const own = (...values: unknown[]) => listener(...values);
        const group = listeners.get(channel) ?? new Set();
        listeners.set(channel, group.add(own));
        return () => group.delete(own);
      },
    },
    globalThis.kelvoBridgeFacts,
  );

  window.open = (url) => {
    if (url) void open(new URL(url, document.baseURI).href);
    return null;
  };
  document.addEventListener('click', (event) => {
    const link = event.target instanceof Element ? event.target.closest('a[target="_blank"]') : null;
    if (!(link instanceof HTMLAnchorElement)) return;
    event.preventDefault();
    void open(link.href);
  });
  window.addEventListener('keydown', (event) => {
    if (!(event.ctrlKey || event.metaKey) || !event.altKey || event.repeat) return;
    void hotkey(`CommandOrControl+Alt+${event.code.replace(/^Key/, '')}`);
  });
}
