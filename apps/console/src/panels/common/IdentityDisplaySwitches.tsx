import type { PkIdentityDisplay } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { SettingsField } from '../../components/kit';
import { SwitchField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { SwitchRows } from './SwitchRows';

const {
  identityDisplaySectionTitle,
  identityDisplayHelpHint,
  identityShowNameLabel,
  identityShowAvatarLabel,
  identityShowStickerLabel,
  identityShowScoreLabel,
} = STR.pkWorkbench;

const SWITCHES = [
  ['showName', identityShowNameLabel],
  ['showAvatar', identityShowAvatarLabel],
  ['showSticker', identityShowStickerLabel],
  ['showScore', identityShowScoreLabel],
] as const;

interface IdentityDisplaySwitchesProps {
  value: PkIdentityDisplay;
  /** Gets only what was changed. */
  onChange: (change: Partial<PkIdentityDisplay>) => void;
  extra?: ReactNode;
}

/** What viewers see of each host at the score bar. */
export function IdentityDisplaySwitches({ value, onChange, extra }: IdentityDisplaySwitchesProps) {
  return (
    <SettingsField label={identityDisplaySectionTitle} help={identityDisplayHelpHint}>
      <SwitchRows>
        {SWITCHES.map(([key, label]) => (
          <SwitchField
            key={key}
            label={label}
            value={value[key]}
            onChange={(on) => onChange({ [key]: on })}
          />
        ))}
        {extra}
      </SwitchRows>
    </SettingsField>
  );
}
