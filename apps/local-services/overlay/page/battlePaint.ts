import type { PkDividerStyle } from '@kelvo/protocol';
import type { Battle, BattleSide } from './battle';
import { element, picture, textIfAny } from './paint';

/** Puts the score bar of a battle on the page. */

const DIVIDERS: Readonly<Record<PkDividerStyle, string>> = {
  none: '#0000',
  black_line: '#000',
  chinese: '#e0382f',
  princess: '#ff9ecb',
  ink_wash: '#3a4250',
  lava: '#ff5a1f',
  lightning_orange: '#ffa53c',
  lightning_cyan: '#3cf0ff',
  lightning_purple: '#b46cff',
};

export function battle(shown: Battle): HTMLElement {
  const { clock, round, sides, winner, divider, backplate, look, layout, paceMs, isOfficial } = shown;
  const parts = sides.map(({ colour, share, score }) =>
    element('', [score], { 'flex-grow': String(Math.max(share, 0.01)), 'background-color': colour }),
  );
  const chips = [round, winner === null ? clock : `👑 ${winner}`].filter(Boolean);
  const line =
    divider.style !== 'none' &&
    element('divider', [], {
      top: `${divider.insetTop}vh`,
      height: `${100 - divider.insetTop - divider.insetBottom}vh`,
      width: `${divider.width * 2}px`,
      '--colour': DIVIDERS[divider.style],
      background:
        divider.style === 'black_line'
          ? '#000'
          : 'linear-gradient(90deg, var(--colour), #fff, var(--colour))',
    });
  const bar = element(`bar${paceMs ? ' moving' : ''}`, parts, { '--pace': `${paceMs}ms` });
  return element('', [
    line,
    // TikTok draws the score of its own matches; here there are only the effects.
    !isOfficial &&
      element(
        `battle ${layout}`,
        [
          element('chips', [picture(look), ...chips.map((chip) => element('', [chip]))]),
          bar,
          element('sides', sides.map(seat)),
        ],
        { background: backplate },
      ),
  ]);
}

function seat({ name, avatar, sticker, record, isLeading, powerups, colour }: BattleSide): HTMLElement {
  const parts = [picture(avatar), textIfAny(name), picture(sticker), textIfAny(record)];
  return element(
    `side${isLeading ? ' leading' : ''}`,
    [...parts, ...powerups.map((kind) => picture(`pkPowerup/${kind}`))],
    { '--colour': colour },
  );
}
