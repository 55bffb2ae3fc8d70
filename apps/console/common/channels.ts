import type {
  BridgeFacts,
  CollectorAck,
  CollectorAssignment,
  CollectorEvent,
  HardwareInfo,
  PkHotkeyAction,
  SaveTextResult,
  SecretStorageHealth,
  StoreReadResult,
  SupportLogs,
  UpdateDiagnostics,
  UpdateEvent,
  UpdateProblem,
} from './records';

/**
 * Every channel between the console's page and the host process, in one list. The host's registration, the
 * page's `desktop` object and the tests of the guards all come from it. To add a channel: add its row here,
 * then its handler in the host's `handlers`; the compiler names what is missing.
 */

/**
 * Who may ask. `trusted`: any frame that shows the console's own page. `mainFrame`: only that page's main frame.
 * `anyone`: no check.
 */
export type Guard = 'trusted' | 'mainFrame' | 'anyone';

/** What a refused request gets: a quiet answer, or a failure with this message. */
export type Refusal<Args extends unknown[], Result> =
  { answer: (...args: Args) => Result } | { error: string };

export interface RequestChannel<Member extends string, Args extends unknown[], Result> {
  /** Where the page finds it on `desktop`. */
  member: Member;
  guard: Guard;
  refusal: Refusal<Args, Result>;
}

/** Types first, then the row: `request<[key: string], string>()('group.member', guard, refusal)`. */
const request =
  <Args extends unknown[], Result>() =>
  <Member extends string>(
    member: Member,
    guard: Guard,
    refusal: Refusal<Args, Result>,
  ): RequestChannel<Member, Args, Result> => ({ member, guard, refusal });

const answer = <Result>(value: Result) => ({ answer: () => value });
const nothing = answer(undefined);
const fail = (error: string) => ({ error });

export interface EventChannel<Member extends string, Values extends unknown[]> {
  member: Member;
  /** Only carries the type of the event's values. */
  values?: Values;
}

const event =
  <Values extends unknown[]>() =>
  <Member extends string>(member: Member): EventChannel<Member, Values> => ({ member });

/** In the order in which `desktop` has its members. */
export const CHANNELS = {
  'support:collect': request<[], SupportLogs>()('supportLogs.collect', 'trusted', fail('untrusted sender')),
  'collector:start': request<[assignment: CollectorAssignment], void>()(
    'collector.start',
    'mainFrame',
    fail('collector_forbidden'),
  ),
  'collector:stop': request<[], void>()('collector.stop', 'mainFrame', fail('collector_forbidden')),
  'collector:ack': request<[reply: CollectorAck], void>()(
    'collector.acknowledge',
    'mainFrame',
    fail('collector_forbidden'),
  ),
  'collector:event': event<[event: CollectorEvent]>()('collector.onEvent'),
  'store:get': request<[key: string, fallback?: unknown], unknown>()('store.get', 'trusted', {
    answer: (_key, fallback) => fallback,
  }),
  'store:read': request<[key: string], StoreReadResult>()(
    'store.read',
    'trusted',
    fail('store:read untrusted sender'),
  ),
  'store:set': request<[key: string, value: unknown], void>()('store.set', 'trusted', nothing),
  'secret:get': request<[key: string], string | null>()('secrets.get', 'trusted', answer(null)),
  'secret:set': request<[key: string, value: string], void>()('secrets.set', 'trusted', nothing),
  'secret:health': request<[], SecretStorageHealth>()('secrets.health', 'trusted', {
    answer: () => ({ code: 'store_unavailable', legacyPlaintext: false }),
  }),
  'device:id': request<[], string | null>()('deviceId', 'trusted', answer(null)),
  'file:saveText': request<[defaultName: string, content: string], SaveTextResult>()(
    'saveTextFile',
    'mainFrame',
    { answer: () => 'failed' },
  ),
  'legal:openThirdPartyNotices': request<[], string>()(
    'legal.openThirdPartyNotices',
    'trusted',
    answer('untrusted sender'),
  ),
  'hardware:info': request<[], HardwareInfo | null>()('hardware.info', 'trusted', answer(null)),
  hotkey: event<[action: PkHotkeyAction]>()('onHotkey'),
  'app:version': request<[], string>()('appVersion', 'anyone', fail('never refused')),
  'update:download': request<[], void>()('update.download', 'trusted', nothing),
  'update:install': request<[], void>()('update.install', 'trusted', nothing),
  'update:holdOnQuit': request<[isHeld: boolean], void>()('update.holdOnQuit', 'trusted', nothing),
  'update:check': request<[], string | null>()('update.check', 'trusted', answer(null)),
  'update:event':
    event<
      [
        type: UpdateEvent['type'],
        payload: unknown,
        notes: UpdateEvent['notes'],
        required: UpdateEvent['required'],
        snapshot: UpdateEvent['snapshot'],
      ]
    >()('update.onEvent'),
  'update:diagnostics': request<[], UpdateDiagnostics | null>()(
    'update.diagnostics',
    'trusted',
    answer(null),
  ),
  'update:diagnostics-changed': event<[]>()('update.onDiagnosticsChanged'),
  'update:takeProblems': request<[], UpdateProblem[]>()('update.takeProblems', 'trusted', {
    answer: () => [],
  }),
  'update:problem': event<[]>()('update.onProblem'),
  'update:getState': request<[], UpdateEvent | null>()('update.getState', 'trusted', answer(null)),
} as const;

type ChannelName = keyof typeof CHANNELS;
type Row<Name extends ChannelName> = (typeof CHANNELS)[Name];

export type RequestName = {
  [Name in ChannelName]: Row<Name> extends { guard: Guard } ? Name : never;
}[ChannelName];
export type EventName = Exclude<ChannelName, RequestName>;

export function isRequestName(name: string): name is RequestName {
  return Object.hasOwn(CHANNELS, name) && 'guard' in CHANNELS[name as ChannelName];
}

export type RequestArgs<Name extends RequestName> =
  Row<Name> extends RequestChannel<string, infer Args, infer _> ? Args : never;
export type RequestResult<Name extends RequestName> =
  Row<Name> extends RequestChannel<string, infer _, infer Result> ? Result : never;
export type EventValues<Name extends EventName> =
  Row<Name> extends EventChannel<string, infer Values> ? Values : never;

export type Unsubscribe = () => void;

type Members = {
  [Name in RequestName as Row<Name>['member']]: (...args: RequestArgs<Name>) => Promise<RequestResult<Name>>;
} & {
  [Name in EventName as Row<Name>['member']]: (
    listener: (...values: EventValues<Name>) => void,
  ) => Unsubscribe;
};

type Group<Path> = Path extends `${infer Name}.${string}` ? Name : never;

/** The page's `desktop` object: "store.get" in the list above is `desktop.store.get` here. */
export type DesktopBridge = BridgeFacts & {
  [Path in keyof Members as Path extends `${string}.${string}` ? never : Path]: Members[Path];
} & {
  [Name in Group<keyof Members>]: {
    [Path in keyof Members as Path extends `${Name}.${infer Member}` ? Member : never]: Members[Path];
  };
};

declare global {
  /** Installed before the page's own code runs; absent in a plain browser. */
  var desktop: DesktopBridge | undefined;
}

/** How one platform carries requests to the host and events to the page. */
export interface BridgeTransport {
  request(channel: RequestName, args: unknown[]): Promise<unknown>;
  subscribe(channel: EventName, listener: (...values: unknown[]) => void): Unsubscribe;
}

/** Builds `desktop` from the list; runs in the page's process, before the page's own code. */
export function buildBridge(transport: BridgeTransport, facts: BridgeFacts): DesktopBridge {
  const members: Record<string, unknown> = {};
  for (const [channel, { member }] of Object.entries(CHANNELS)) {
    const call = isRequestName(channel)
      ? (...args: unknown[]) => transport.request(channel, args)
      : (listener: (...values: unknown[]) => void) => transport.subscribe(channel as EventName, listener);
    const [first = '', second] = member.split('.');
    members[first] =
      second === undefined ? call : { ...(members[first] as object | undefined), [second]: call };
  }
  const { supportLogs, collector, ...others } = members;
  return { supportLogs, collector, ...facts, ...others } as unknown as DesktopBridge;
}
