/*
 * Offers two pickers, one for the play mode and one for how teams get their gifts. Neither keeps a
 * state of its own: the marked card comes from the mode prop, and a pick only sends a command. The
 * mark therefore moves when the caller passes a new mode, not at the press.
 */
import type { PkPlayMode, TeamsAssignMode } from '@kelvo/protocol';
import { useConfigSend } from '../../commands/targetContext';
import { ModeCards, SettingsField } from '../../components/kit';
import { STR } from '../../locales';

/** Who draws the score bar of two hosts, and what viewers vote with. */
export function PlayModePicker({ mode }: { mode: PkPlayMode }) {
  // The option ids below are sent unchanged as playMode, so they have to stay values of
  // PkPlayMode.
  const { sendChecked } = useConfigSend();
  const texts = STR.pkWorkbench;
  return (
    <SettingsField label={texts.playModeSectionTitle} help={texts.playModeSectionHelpHint}>
      <ModeCards
        value={mode}
        options={[
          { id: 'official', title: texts.playModeOfficialTitle, desc: texts.playModeOfficialDesc },
          { id: 'sticker', title: texts.playModeStickerTitle, desc: texts.playModeStickerDesc },
        ]}
        onPick={(playMode) => sendChecked({ cmd: 'pk.setPlayMode', playMode })}
      />
    </SettingsField>
  );
}

/** How a gift finds its team. */
export function AssignModePicker({ mode }: { mode: TeamsAssignMode }) {
  // Here too the ids are the values of the command, this time of TeamsAssignMode.
  const { sendChecked } = useConfigSend();
  const texts = STR.pkWorkbench;
  return (
    <SettingsField label={texts.assignModeLabel}>
      <ModeCards
        value={mode}
        options={[
          { id: 'byHost', title: texts.assignModeByHost, desc: texts.assignModeByHostHint },
          { id: 'giftBind', title: texts.assignModeGiftBind, desc: texts.assignModeGiftBindHint },
        ]}
        onPick={(next) => sendChecked({ cmd: 'teams.setAssignMode', mode: next })}
      />
    </SettingsField>
  );
}
