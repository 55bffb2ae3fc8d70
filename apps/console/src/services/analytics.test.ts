import { afterEach, expect, test, vi } from 'vitest';
import { analyticsPreference, onAnalyticsChange, setAnalyticsPreference } from './analytics';
import { createAnalyticsContext } from './analyticsContext';

afterEach(() => localStorage.clear());

test("the streamer's choice is kept, and told to all who report", () => {
  const changes: boolean[] = [];
  const stop = onAnalyticsChange(() => changes.push(analyticsPreference()));
  setAnalyticsPreference(false);
  setAnalyticsPreference(true);
  stop();
  setAnalyticsPreference(false);
  expect(changes).toEqual([false, true]);

  vi.stubGlobal('localStorage', undefined);
  expect(analyticsPreference()).toBe(false);
  vi.unstubAllGlobals();
});

test('the version is asked for once, after consent, and waited for only a while', async () => {
  vi.useFakeTimers();
  let tellVersion = (_version: string) => {};
  const appVersion = vi.fn(
    () =>
      new Promise<string>((resolve) => {
        tellVersion = resolve;
      }),
  );
  const isAllowed = vi.fn(() => false);
  const { context, contextReady } = createAnalyticsContext({ appVersion, platform: 'win32' }, isAllowed);
  context();
  expect(appVersion).not.toHaveBeenCalled();

  isAllowed.mockReturnValue(true);
  const opened = contextReady();
  await vi.advanceTimersByTimeAsync(2000);
  expect(await opened).toEqual({ locale: 'en', platform_os: 'win32' });
  tellVersion('4.2.18-beta.1');
  expect(await contextReady()).toMatchObject({ software_version: '4.2.18-beta.1' });
  expect(appVersion).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test('only a proper version is reported', async () => {
  const host = { appVersion: async () => 'dev', platform: 'linux' };
  const { contextReady } = createAnalyticsContext(host, () => true);
  expect(await contextReady()).not.toHaveProperty('software_version');
});
