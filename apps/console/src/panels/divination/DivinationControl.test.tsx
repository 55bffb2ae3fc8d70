import { fireEvent, screen, within } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { FORCE_IDLE_EVENT, onStageEvent } from '../../commands/stageEvents';
import { STR } from '../../locales';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { signWarning } from './birthday';
import { DivinationControl } from './DivinationControl';

const texts = STR.divination;

const live = <DivinationControl tool="divination" mode="live" />;
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const person = (name: string) => within(screen.getByRole('region', { name }));
const type = (field: HTMLElement, value: string) => fireEvent.change(field, { target: { value } });
const nameOf = (label: string) => person(label).getByLabelText<HTMLInputElement>(texts.name);
const scoreField = () => screen.getByLabelText<HTMLInputElement>(texts.manualScoreLabel);

function enterCouple() {
  type(person(texts.viewer).getByLabelText(texts.handle), '@@RiverFan ');
  type(person(texts.viewer).getByLabelText(texts.month), 'a1b2c3');
  type(person(texts.viewer).getByLabelText(texts.day), '9');
  type(nameOf(texts.host), ' Lu ');
  type(person(texts.host).getByRole('combobox', { name: `${texts.host} · ${texts.signLabel}` }), 'leo');
}

test.each([
  ['2', '29', undefined],
  ['2', '30', texts.birthdayInvalid],
  ['13', '1', texts.birthdayInvalid],
  ['0', '1', texts.birthdayInvalid],
  ['4', '', texts.signMissing],
])('born on %s/%s', (month, day, warning) => {
  expect(signWarning('', { month, day })).toBe(warning);
  expect(signWarning('aries', { month, day })).toBeUndefined();
});

test('a couple is read with a typed score, which counts once; a refusal keeps it', async () => {
  const room = await showPanel(live);
  room.delayMs = 300;
  expect([button(texts.draw).disabled, screen.getAllByText(texts.nameMissing)]).toMatchObject([
    true,
    [{}, {}],
  ]);
  enterCouple();
  expect(nameOf(texts.viewer).value).toBe('riverfan');
  type(scoreField(), '39');
  expect([button(texts.draw).disabled, screen.getByText(texts.manualScoreError)]).toMatchObject([true, {}]);
  type(scoreField(), '40');
  room.refuseOnce('divination.draw', 'busy');
  fireEvent.click(button(texts.draw));
  fireEvent.click(button(texts.draw));
  await room.settle();
  expect([toastTexts(), scoreField().value]).toEqual([[texts.failed], '40']);
  fireEvent.click(button(texts.draw));
  await room.settle();
  expect(room.sent.filter(({ cmd }) => cmd === 'divination.draw')).toEqual(
    Array(2).fill({
      cmd: 'divination.draw',
      score: 40,
      viewer: { nameMode: 'nickname', handle: 'riverfan', month: 12, day: 9 },
      host: { nameMode: 'custom', name: 'Lu', handle: '', sign: 'leo' },
    }),
  );
  expect([scoreField().value, screen.getByText(/Lu 40%$/)]).toMatchObject(['', {}]);
});

test('another account brings its own name, except to a name that was there first', async () => {
  await showPanel(live);
  enterCouple();
  const enterHandle = (label: string, handle: string) =>
    type(person(label).getByLabelText(texts.handle), handle);
  type(nameOf(texts.viewer), ' ');
  expect(person(texts.viewer).getByText(texts.nameMissing)).toBeDefined();
  enterHandle(texts.viewer, 'ben');
  expect(nameOf(texts.viewer).value).toBe('ben');
  type(nameOf(texts.viewer), 'Benny');
  enterHandle(texts.viewer, 'dee');
  expect(nameOf(texts.viewer).value).toBe('dee');
  for (const handle of ['l', 'lu']) enterHandle(texts.host, handle);
  expect(nameOf(texts.host).value).toBe(' Lu ');
});

test('a lowest score and a typed one exclude each other', async () => {
  const room = await showPanel(live);
  const floor = () => screen.getByRole<HTMLButtonElement>('switch', { name: texts.minScoreLabel });
  const value = screen.getByLabelText(`${texts.minScoreLabel} (41–90)`);
  type(value, '91');
  expect(floor().disabled).toBe(true);
  type(value, '80');
  type(scoreField(), '50');
  expect(floor().disabled).toBe(true);
  type(scoreField(), '');
  fireEvent.click(floor());
  await room.settle();
  expect([room.state.divination?.minScore, scoreField().disabled]).toEqual([80, true]);
  type(value, '70');
  fireEvent.click(button(STR.common.save));
  await room.settle();
  expect(room.state.divination?.minScore).toBe(70);
  fireEvent.click(floor());
  await room.settle();
  expect(room.state.divination?.minScore).toBe(40);
});

test('the preview waits as long as the texts of waiting are set up', async () => {
  const heard = vi.fn();
  onTestFinished(onStageEvent(FORCE_IDLE_EVENT, ({ idle }) => heard(idle)));
  const room = await showPanel(<DivinationControl tool="divination" mode="config" />);
  room.show(live);
  expect(heard.mock.calls).toEqual([[true], [false]]);
});
