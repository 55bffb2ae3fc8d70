import { VIP_ENTRANCE_DEFAULT_MODE, VIP_ENTRANCE_MODES, type VipEntranceState } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { Banner, Hint, SettingsGroup } from '../../components/kit';
import { SegmentedField, SwitchField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { useEntranceVideos } from '../../store/tools/entranceVideos';
import { entranceVideoErrorText } from './videos/library';
import styles from './vipEntrance.module.css';

const texts = STR.vipEntrance;

const MODES = VIP_ENTRANCE_MODES.map((value) => ({ value, label: texts.modes[value] }));

interface PlaybackProps extends Pick<VipEntranceState, 'mode' | 'muted'> {
  hasVideos: boolean;
  offline: boolean;
}

/** Whether the videos wait for the streamer, and whether they are heard. */
export function Playback({ mode, muted, hasVideos, offline }: PlaybackProps) {
  const known = VIP_ENTRANCE_MODES.includes(mode) ? mode : VIP_ENTRANCE_DEFAULT_MODE;
  return (
    <SettingsGroup title={texts.playbackTitle} help={texts.playbackHint}>
      <div className={styles.mode}>
        <SegmentedField
          label={texts.modeLabel}
          value={known}
          options={MODES}
          disabled={offline}
          onChange={(next) => sendCmdChecked({ cmd: 'vipEntrance.setMode', mode: next })}
        />
        <Hint>{texts.modeHints[known]}</Hint>
      </div>
      <SwitchField
        label={texts.soundLabel}
        value={!muted}
        disabled={offline}
        onChange={(isHeard) => sendCmdChecked({ cmd: 'vipEntrance.setMuted', muted: !isHeard })}
      />
      {hasVideos && <LibraryWarning />}
    </SettingsGroup>
  );
}

const LAST_SENTENCE_MARK = /[.。．!！]\s*$/;

/** A console without an account has no library to miss. */
function LibraryWarning() {
  const error = useEntranceVideos((library) => library.error);
  if (!error || error === 'no_token') return null;
  const reason = entranceVideoErrorText(error).replace(LAST_SENTENCE_MARK, '');
  return <Banner tone="warning">{texts.libraryUnavailable(reason)}</Banner>;
}
