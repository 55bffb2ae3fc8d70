import type { PkIdentityDisplay } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { SettingsField } from '../../components/kit';
import { STR } from '../../locales';
import { SwitchRows } from './SwitchRows';
import { type SettingsRecord, SwitchSetting } from './settings';

interface IdentityDisplaySwitchesProps {
  of: SettingsRecord<PkIdentityDisplay>;
  /** More switches of the same kind. */
  children?: ReactNode;
}

/** What viewers see of each host at the score bar. */
export function IdentityDisplaySwitches({ of, children }: IdentityDisplaySwitchesProps) {
  const texts = STR.pkWorkbench;
  return (
    <SettingsField label={texts.identityDisplaySectionTitle} help={texts.identityDisplayHelpHint}>
      <SwitchRows>
        <SwitchSetting of={of} field="showName" label={texts.identityShowNameLabel} />
        <SwitchSetting of={of} field="showAvatar" label={texts.identityShowAvatarLabel} />
        <SwitchSetting of={of} field="showSticker" label={texts.identityShowStickerLabel} />
        <SwitchSetting of={of} field="showScore" label={texts.identityShowScoreLabel} />
        {children}
      </SwitchRows>
    </SettingsField>
  );
}
