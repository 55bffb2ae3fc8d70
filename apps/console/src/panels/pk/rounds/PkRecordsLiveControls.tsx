/*
 * Shows an editable table of wins and streaks for the sides on stage, with a button that resets
 * them all. seatedRecords joins the room's scores with its records into rows, and COLUMNS says how
 * each row is drawn and sent back. Edits go out as commands by member, while the rows are found by
 * side.
 */
import {
  isSameJson,
  PK_RECORD_MAX,
  type PkRecord,
  type PkSide,
  pkRecordDisplayOf,
  type RoomState,
} from '@kelvo/protocol';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { useConfigState } from '../../../commands/targetContext';
import { ConfirmButton, HelpHint, Hint, SettingsAdvanced } from '../../../components/kit';
import { type Column, EditTable } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { sideLabel } from '../../common/pkSides';
import styles from './rounds.module.css';

const texts = STR.pkRecords;

/** How often each host has won in this show; the streamer can put it right. */
export function PkRecordsLiveControls() {
  return (
    <SettingsAdvanced title={texts.liveTitle}>
      <Records />
    </SettingsAdvanced>
  );
}

function Records() {
  const display = useConfigState(({ pk }) => texts.options[pkRecordDisplayOf(pk.recordDisplay)]);
  // The rows are built anew on each run, so they are compared by content to avoid needless
  // redraws.
  const records = useConfigState(seatedRecords, isSameJson);
  const { run } = useLiveActions();
  return (
    <>
      <div className={styles.recordsHead}>
        <span>{texts.displayNow(display)}</span>
        <HelpHint text={texts.liveHint} />
        <ConfirmButton confirmLabel={texts.resetConfirm} onConfirm={() => run({ cmd: 'pk.resetRecords' })}>
          {texts.resetAll}
        </ConfirmButton>
      </div>
      {records.length > 0 ? (
        <EditTable label={texts.liveTitle} rows={records} columns={COLUMNS} />
      ) : (
        <Hint>{texts.empty}</Hint>
      )}
    </>
  );
}

interface SeatedRecord extends PkRecord {
  /** Another one for another host on the same seat: what is being typed for the one is not for the other. */
  id: string;
  side: PkSide;
}

/** The records of those who are on stage, in seat order. */
function seatedRecords({ pk: { scores, records = [] } }: RoomState): SeatedRecord[] {
  return scores.flatMap(({ side }) => {
    // The last record of a side wins when there are several. Sides without a record yield no row,
    // and records of sides without a score are never looked at.
    const record = records.findLast((each) => each.side === side);
    // With the member in the id, a new host on seat A gets a different row id than the one before.
    return record ? [{ ...record, side, id: `${side} ${record.memberId}` }] : [];
  });
}

/**
 * numberColumn is declared further down and can be called here because function declarations are
 * hoisted; as a const arrow function it would throw while the module loads.
 */
const COLUMNS: readonly Column<SeatedRecord>[] = [
  {
    kind: 'custom',
    label: STR.pkScoreCorrection.participant,
    hideLabel: true,
    render: ({ side, label }) => (
      <span className={styles.host} title={label}>
        {side} · <bdi>{sideLabel(side, label)}</bdi>
      </span>
    ),
  },
  numberColumn('wins', texts.winsLabel),
  numberColumn('streak', texts.streakLabel),
];

function numberColumn(field: 'wins' | 'streak', label: string): Column<SeatedRecord> {
  return {
    kind: 'number',
    label,
    width: 64,
    min: 0,
    max: PK_RECORD_MAX,
    value: (record) => record[field],
    // The computed key sends only the edited number, so correcting the wins leaves the streak out
    // of the command.
    onChange: ({ memberId }, value) => sendCmdChecked({ cmd: 'pk.setRecord', memberId, [field]: value }),
  };
}
