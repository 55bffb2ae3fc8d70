/*
 * Lets the streamer choose how the hosts' wins are shown on the score bar. The value is read from
 * the room state through pkRecordDisplayOf, and a change is sent as a command, with no local copy
 * in between.
 */
import { PK_RECORD_DISPLAYS, pkRecordDisplayOf } from '@kelvo/protocol';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { SegmentedField } from '../../../components/kit/fields';
import { STR } from '../../../locales';

/**
 * The labels are looked up by value below, so each of PK_RECORD_DISPLAYS needs its text in
 * options.
 */
const { displayLabel, displayHint, options } = STR.pkRecords;

/** What the score bar tells of each host's wins. */
export function PkRecordDisplayPicker() {
  const display = useConfigState(({ pk }) => pkRecordDisplayOf(pk.recordDisplay));
  const { sendChecked } = useConfigSend();
  return (
    <SegmentedField
      label={displayLabel}
      help={displayHint}
      value={display}
      options={PK_RECORD_DISPLAYS.map((value) => ({ value, label: options[value] }))}
      onChange={(recordDisplay) => sendChecked({ cmd: 'pk.setRecordDisplay', recordDisplay })}
    />
  );
}
