import { DRAW_TOOL_SETTERS, type DrawToolId, type DrawToolSetting } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { saveToSet } from '../../commands/savedSets/saveToSet';
import { SegmentedField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { type LookField, useDrawTool } from './tools';

const texts = STR.wheel;

type Group = 'round' | 'appearance';
type Control = (props: { disabled: boolean }) => ReactNode;

/** The control of each setting that is no art style, and the group of the panel where it stands. */
const CONTROLS: Readonly<Record<Exclude<DrawToolSetting, LookField>, [Group, Control]>> = {
  diceCount: ['round', DiceCount],
  pointerAngleDeg: ['appearance', PointerDirection],
};

/** What only this tool has to set in that group. */
export function ownSettings(tool: DrawToolId, group: Group, disabled: boolean): ReactNode[] {
  return (Object.keys(CONTROLS) as (keyof typeof CONTROLS)[]).flatMap((field) => {
    const [place, Control] = CONTROLS[field];
    const isHere = place === group && DRAW_TOOL_SETTERS[field].tool === tool;
    return isHere ? [<Control key={field} disabled={disabled} />] : [];
  });
}

const COUNTS = [1, 2, 3, 4].map((value) => ({ value, label: String(value) }));

function DiceCount({ disabled }: { disabled: boolean }) {
  return (
    <SegmentedField
      label={texts.diceCountLabel}
      help={texts.diceCountHint}
      value={useDrawTool('dice', 'diceCount')}
      options={COUNTS}
      disabled={disabled}
      onChange={(diceCount) => saveToSet({ cmd: 'drawTool.setDiceCount', tool: 'dice', diceCount })}
    />
  );
}

const DIRECTIONS = [
  { value: 0, label: texts.pointerUp },
  { value: 90, label: texts.pointerRight },
  { value: 180, label: texts.pointerDown },
  { value: 270, label: texts.pointerLeft },
];

function PointerDirection({ disabled }: { disabled: boolean }) {
  return (
    <SegmentedField
      label={texts.pointerDirectionLabel}
      value={useDrawTool('wheel', 'pointerAngleDeg')}
      options={DIRECTIONS}
      disabled={disabled}
      onChange={(pointerAngleDeg) =>
        saveToSet({ cmd: 'drawTool.setPointerAngle', tool: 'wheel', pointerAngleDeg })
      }
    />
  );
}
