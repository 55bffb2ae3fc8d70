/*
 * Covers the support report from the health check to the upload. The first tests call the report's
 * functions directly with a fake fetch passed as an argument; the upload tests replace the global
 * fetch and go through the real store and local storage, which are therefore reset around each
 * test. Expected texts are written out in full where the exact form of the report matters.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { UpdateDiagnostics } from '../../../common/records';
import { SUPPORT_BUNDLE_MAX_BYTES } from '../../../common/redaction';
import { useConsole } from '../../store/console';
import { checkBackend } from './backendHealth';
import { collectorLines } from './collectReport';
import { type DoctorInput, formatReport, formatUpdaterLines, runDoctor } from './diagnosticReport';
import { uploadSupportLogs } from './supportLogs';

/**
 * The expected texts show 12:05:06 for this 04:05:06 UTC, so the tests need a local time zone
 * eight hours ahead of UTC.
 */
const at = Date.UTC(2026, 0, 1, 4, 5, 6);
const json = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });

/** A room server that answers by the end of the address. */
const server = (answers: Record<string, () => Response>) =>
  vi.fn(async (url: unknown) => {
    // The end must match exactly: "/healthz" does not answer for "/healthz/full", so a server
    // given only the short address makes the detailed request fail. Answers are functions because
    // the body of a Response can be read only once.
    const answer = Object.entries(answers).find(([end]) => String(url).endsWith(end))?.[1];
    if (!answer) throw new Error('unreachable');
    return answer();
  }) as unknown as typeof fetch;

const healthy = server({ '/healthz/full': () => json({ rooms: 2, activeSources: 1, connectedSources: 1 }) });

const input: DoctorInput = {
  status: 'reconnecting',
  wsDiagnostics: { attempt: 3, lastClose: { code: 1006, reason: '', at } },
  wsUrl: 'wss://ann:pw@room.example:9/x?token=abc&room=demo',
  connection: { source: 'error', roomId: null },
  events: [{ at, kind: 'ws_close', detail: 'code=1006' }],
  now: at,
  lang: 'en',
  getVersion: async () => '4.2.18',
  platform: 'win32',
  fetchFn: healthy,
};

test('the report says everything that support needs, and nothing that opens the server', async () => {
  // The source "error" has no label and appears as itself, and the three health figures missing
  // from the reply appear as dashes.
  expect(formatReport(await runDoctor(input))).toBe(
    `=== Kelvo 診斷報告 ===
time=2026-01-01 12:05:06  version=4.2.18  platform=win32  lang=en
【連線】❌ 重連中  ws=wss://[REDACTED]@room.example:9/x?token=[REDACTED]&room=demo attempt=3
【上次斷線】code=1006 reason=— at=12:05:06
【後端】✅ 正常  rooms=2 activeSources=1 connectedSources=1 lastEventAgeSeconds=— eulerQuotaRemaining=— tierFallbackTotal=—
【直播間】❌ error  source=error room_id=—
【最近事件】
12:05:06 ws_close code=1006`,
  );
  // The opposite case: connected, with no earlier close, no events, and neither version nor
  // platform, which must both fall back to "web".
  const bare = { ...input, status: 'open', wsDiagnostics: null, events: [], wsUrl: 'ws://a:1' } as const;
  const { getVersion: _, platform: __, ...inBrowser } = { ...bare, updaterLines: ['none'] };
  expect(formatReport(await runDoctor(inBrowser))).toMatch(
    /version=web {2}platform=web[\s\S]+✅ 已連線 {2}ws=ws:\/\/a:1\n【後端】[\s\S]+【自動更新】\nnone\n【最近事件】\n\(無\)$/,
  );
});

// In order: only the short address answers, it answers with a failure status, nothing answers, and
// the address is no URL, so no request is made.
test.each([
  [
    'wss://a',
    { '/healthz': () => json({ status: 'ok' }) },
    true,
    '正常  status=ok(明細端點未公開,僅確認後端存活)',
  ],
  ['https://a', { '/healthz': () => json({}, 500) }, false, '探測異常  url=https://a/healthz http=500'],
  ['ws://a:1', {}, false, '探測失敗  url=http://a:1/healthz error=unreachable'],
  ['a server', {}, false, '探測略過  error=wsUrl 無法解析(a server)'],
] as const)('the health of %s', async (address, answers, ok, text) => {
  expect(await checkBackend(address, server(answers))).toEqual({ ok, text });
});

test('a server that does not answer is given up after three seconds for each question', async () => {
  vi.useFakeTimers();
  // Settles only through the abort signal, as a real fetch does when it is cancelled.
  const silent = ((_url: string, { signal }: RequestInit) =>
    new Promise((_resolve, reject) => {
      signal?.addEventListener('abort', () => reject(new DOMException('aborted', 'AbortError')));
    })) as typeof fetch;
  const check = checkBackend('ws://a', silent);
  // The detailed and the short request run one after the other with 3000 ms each, so both have
  // expired at 6000. The async variant lets the second request start between the timers.
  await vi.advanceTimersByTimeAsync(6000);
  expect((await check).text).toBe('探測失敗  url=http://a/healthz error=timeout(3000ms)');
  vi.useRealTimers();
});

test('of the updater the last twelve entries count, and an install that did not happen', () => {
  // With the error added below there are 31 entries. The last twelve are the checks 1.19 to 1.29
  // and the error, so the first one shown is 1.19. Three lines stand before them, which makes 15.
  const entries = Array.from({ length: 30 }, (_, index) => ({
    at,
    kind: 'check' as const,
    version: `1.${index}`,
  }));
  const diagnostics: UpdateDiagnostics = {
    currentVersion: '1.0',
    platform: 'win32',
    arch: 'x64',
    launchAt: at,
    pendingInstall: null,
    notAppliedTarget: '1.1',
    lastCheck: { at, result: 'available', version: '1.1' },
    entries: [...entries, { at, kind: 'error', stage: 'download', message: 'no room' }],
  };
  const lines = formatUpdaterLines(diagnostics);
  expect(lines.slice(0, 4)).toEqual([
    'version=1.0  platform=win32  arch=x64  pending=—',
    '上次檢查 2026-01-01 12:05 result=available v=1.1',
    '❌ 已下載 1.1 但重開後仍是 1.0(install-not-applied)',
    '2026-01-01 12:05 check v=1.19',
  ]);
  expect([lines.length, lines.at(-1)]).toEqual([15, '2026-01-01 12:05 error stage=download err=no room']);
});

test('the collector is named only when something is out of the ordinary', () => {
  const lines = (collectorStatus: string, collectorGaps: number, failureStage?: string) =>
    collectorLines({
      collectorStatus,
      collectorGaps,
      collectorRoute: { route: 'auto', switching: false, error: null, ...(failureStage && { failureStage }) },
    });
  // "constructor" is inherited by every plain object but is no stage, so it must not produce a
  // line.
  expect(lines('cloud', 0, 'constructor')).toEqual([]);
  expect(lines('local', 0)).toEqual(['Collector: local; observed gaps: 0']);
  expect(lines('cloud', 0, 'signature')).toEqual([
    'Collector: cloud; observed gaps: 0',
    'Collector failure stage: signature',
  ]);
});

describe('sending the logs', () => {
  const answer = vi.fn<typeof fetch>();
  beforeEach(() => {
    localStorage.clear();
    answer.mockClear();
    // The report's own health check uses the same global fetch and gets the 404; only the upload
    // address gets a code.
    answer.mockImplementation(async (url) =>
      String(url).endsWith('/api/support/logs') ? json({ code: '0123456789AB' }) : json({}, 404),
    );
    vi.stubGlobal('fetch', answer);
  });
  // The true replaces the whole state instead of merging, so nothing that a test has set remains.
  afterEach(() => useConsole.setState(useConsole.getInitialState(), true));

  // Leaves out the health requests, so that the tests see only what was sent to support.
  const uploads = () =>
    answer.mock.calls
      .filter(([url]) => String(url).endsWith('/api/support/logs'))
      .map(([, request]) => ({ body: JSON.parse(String(request?.body)), headers: request?.headers }));

  test('the account proves itself in the header, and no secret of the console is in the text', async () => {
    localStorage.setItem('moonrail.secret.moonrail.accountToken', 'my-account');
    // This secret stands in the host name and the account token in the path of the address below,
    // so the report would contain both if they were not replaced.
    localStorage.setItem('moonrail.secret.moonrail.backend', 'open-sesame');
    useConsole.setState({ wsUrl: 'ws://open-sesame.example/my-account' });
    expect(await uploadSupportLogs()).toBe('0123456789AB');
    expect(await uploadSupportLogs()).toBe('0123456789AB');
    const [first, second] = uploads();
    expect(first?.headers).toMatchObject({ Authorization: 'Bearer my-account' });
    expect(first?.body).toMatchObject({ version: 1, consoleLog: '', updateDiagnostics: '' });
    expect(first?.body.report).toContain('ws=ws://[REDACTED].example/[REDACTED]');
    // "web-" and the first eight hex digits of the UUID make up the twelve characters of a device
    // code. The second upload has the same one because the id stays in local storage.
    expect(first?.body.deviceCode).toMatch(/^web-[0-9a-f]{8}$/);
    expect(second?.body.deviceCode).toBe(first?.body.deviceCode);
  });

  test.each([
    ['a code in small letters', { code: '0123456789ab' }, 200, 'upload_failed'],
    ['a refusal', { error: 'rate_limited' }, 429, 'rate_limited'],
  ])('%s is a failure', async (_name, body, status, message) => {
    answer.mockImplementation(async () => json(body, status));
    await expect(uploadSupportLogs()).rejects.toThrow(message);
    // Storage was cleared before the test, so there is no account token, and the upload goes out
    // without the header.
    expect(uploads()[0]?.headers).not.toHaveProperty('Authorization');
  });

  test('too much is not sent at all', async () => {
    // The address is part of the report, so it alone takes the bundle over the limit.
    useConsole.setState({ wsUrl: `ws://a/${'x'.repeat(SUPPORT_BUNDLE_MAX_BYTES)}` });
    await expect(uploadSupportLogs()).rejects.toThrow('too_large');
    expect(uploads()).toEqual([]);
  });
});
