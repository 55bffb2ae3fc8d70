import type { RoomState } from '@kelvo/protocol';
import { STR } from '../locales';
import { controlsOnPage, shownBy } from './controls';

/** What a random evening has ended with. */
export interface End {
  /** The controls of the panel, and of a new one in its place. */
  standing: string[];
  fresh: string[];
  /** Each value of the room with its path. */
  room: string[];
  /** What only the card on air has, or only viewers have. */
  unlikeCard: string[];
  isTold: boolean;
  refused: readonly string[];
}

/** The field says that its text is not in force. */
const REFUSED = ' (refused)';

/** What a clock shows is no matter. */
export const shown = () =>
  controlsOnPage().map((control) => {
    const name = control.name.replace(/\d+(:\d\d)+/g, 'time');
    const mark = control.element.getAttribute('aria-invalid') === 'true' ? REFUSED : '';
    return `${control.role} "${name}" ${control.place}: ${shownBy(control)}${mark}`;
  });

const isTime = (value: unknown) =>
  typeof value === 'number' ? value > 1e12 : /^\d{4}-\d\d-\d\dT/.test(String(value));

/** What may differ between a quick hand and a slow one. */
const PASSING = [
  /hostLibrary\.preview/,
  // Prizes get them from the room each time that they are sent without.
  /drawTools\..*sectors\.\d+\.(id|color)/,
  // The set in use takes over the texts with its next change.
  /savedSets\.\d+\.customText/,
  // A host whose account is still being looked up is put into games and boards without a face and a user id.
  /^room\.(?!host|memberBoard\.layout).*\.(avatar(Url)?|tiktokUserId)$/,
  // A smaller board has no hole for the last ones. They go when the prizes are saved, be it for an edit before that.
  /pinball\.prizes\.[5-7]/,
];

/** A room without times, in which ids that were made up on the way are counted in their order. */
export function comparable(state: RoomState): string[] {
  const ids = new Set<string>();
  const lines: string[] = [];
  const note = (value: unknown, path: string) => {
    if (typeof value === 'object' && value !== null && Object.keys(value).length > 0) {
      for (const [name, part] of Object.entries(value)) note(part, `${path}.${name}`);
      return;
    }
    const isId = /(\.id|Ids?)(\.\d+)?$/.test(path);
    if (isId && /^(([a-z]+-)?[0-9a-z]{8,10}|.*\d{13}.*)$/.test(String(value))) ids.add(String(value));
    if (!PASSING.some((passing) => passing.test(path)))
      lines.push(`${path}: ${isTime(value) ? 'time' : JSON.stringify(value)}`);
  };
  note(state, 'room');
  const counted = [...ids].map((id, index) => [id, `new ${index}`] as const);
  return lines.map((line) => counted.reduce((text, [id, name]) => text.replaceAll(id, name), line));
}

/** What only one of the two has ended with. */
export function differences(hurried: End, calm: End): string[] {
  const lines = ({ standing, fresh, room }: End) => [
    ...standing.map((line) => `panel: ${line}`),
    ...fresh.map((line) => `new panel: ${line}`),
    ...room,
  ];
  const [own, expected] = [lines(hurried), lines(calm)];
  return [
    ...expected.filter((line) => !own.includes(line)).map((line) => `missing ${line}`),
    ...own.filter((line) => !expected.includes(line)).map((line) => `surplus ${line}`),
  ];
}

/** The panel itself shows that these have failed, or has sent them by itself. */
const TOLD_IN_PLACE = /^(hostLibrary\.lookup|poll\.|drawTool\.|monopoly\.setSeats)/;

/** These may differ from what a new panel shows. */
const { audienceBadge, bingo, slotMachine, solo } = STR;
const OWN = [
  // Refused, they stay as typed to be put right or sent again.
  bingo.rangeStartLabel,
  bingo.rangeEndLabel,
  solo.levelsAtLabel,
  // The room words it anew for what goes out when the panel closes.
  slotMachine.idleTextLabel,
  // Those that stand together may differ after a refusal. The one chosen last is shown.
  ...Object.values(audienceBadge.styles),
  audienceBadge.background,
];

/** All prizes wait until each has a name, and the panel says so. */
const NAMELESS_PRIZE = new RegExp(`"${slotMachine.prizeLabelPlaceholder}" \\d+: $`);
const PRIZE_FIELD = new RegExp(`"(${slotMachine.prizeLabelPlaceholder}|${slotMachine.colWeight})"`);

/** What the panel goes on showing although a new one would not, refusals that nobody was told of, and a card unlike its room. */
export function untruths({ standing, fresh, unlikeCard, refused, isTold }: End): string[] {
  const silent = isTold ? [] : refused.filter((cmd) => !TOLD_IN_PLACE.test(cmd));
  const now = valuesOf(fresh);
  const isHeld = standing.some((line) => NAMELESS_PRIZE.test(line));
  return [
    ...silent.map((cmd) => `untold: ${cmd}`),
    ...unlikeCard,
    ...[...valuesOf(standing)].flatMap(([control, value]) => {
      if (isHeld && PRIZE_FIELD.test(control)) return [];
      const anew = now.get(control) ?? value;
      // A form that was not taken keeps its text, so that it can be sent again.
      return anew === value || anew === '' || value.endsWith(REFUSED)
        ? []
        : `${control}: ${value}, anew ${anew}`;
    }),
  ];
}

/** Of the settings that can't be mistaken for one another; a tab or an open section is the panel's own. */
function valuesOf(lines: readonly string[]): Map<string, string> {
  const entries = lines
    .filter((line) => !/^(button|tab) /.test(line) && !OWN.some((name) => line.includes(`"${name}`)))
    .map((line) => line.split(/(?<= \d+): /) as [string, string]);
  const isSingle = ([control]: [string, string]) =>
    entries.filter(([other]) => other === control).length === 1;
  return new Map(entries.filter(isSingle));
}
