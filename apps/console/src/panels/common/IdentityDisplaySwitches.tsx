import type { PkIdentityDisplay } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { SettingsField } from '../../components/kit';
import { STR } from '../../locales';
import { CheckRow } from './CheckRow';
import { CheckSetting, type SettingsRecord } from './settings';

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
      <CheckRow>
        <CheckSetting of={of} field="showName" label={texts.identityShowNameLabel} />
        <CheckSetting of={of} field="showAvatar" label={texts.identityShowAvatarLabel} />
        <CheckSetting of={of} field="showSticker" label={texts.identityShowStickerLabel} />
        <CheckSetting of={of} field="showScore" label={texts.identityShowScoreLabel} />
        {children}
      </CheckRow>
    </SettingsField>
  );
}
