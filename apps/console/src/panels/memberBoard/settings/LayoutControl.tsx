import {
  MEMBER_BOARD_LARGE_AVATAR_MAX,
  MEMBER_BOARD_MAX_COLUMNS,
  MEMBER_BOARD_MAX_MEMBERS,
  MEMBER_BOARD_MAX_PER_COLUMN,
  memberBoardEffectiveRangeTo,
  memberBoardVisibleCount,
} from '@kelvo/protocol';
import { useId } from 'react';
import { useLiveState } from '../../../commands/targetContext';
import { Banner, FieldGrid, Segmented, SettingsField } from '../../../components/kit';
import { STR } from '../../../locales';
import { SegmentedSetting, SwitchSetting, useSetting } from '../../common/settings';
import { layout, membersOf } from '../board';
import styles from '../memberBoard.module.css';
import { LayoutNumber } from './LayoutNumber';

const texts = STR.memberBoard;

const COLUMN_COUNTS = Array.from({ length: MEMBER_BOARD_MAX_COLUMNS }, (_, index) => ({
  value: index + 1,
  label: String(index + 1),
}));

/** How many members the board shows, and how. */
export function LayoutControl() {
  return (
    <>
      <FieldGrid>
        <SegmentedSetting
          of={layout}
          field="columns"
          label={texts.layoutColumnsLabel}
          options={COLUMN_COUNTS}
        />
        <PerColumn />
        <FillOrder />
        <AvatarSize />
        <SwitchSetting of={layout} field="showName" label={texts.layoutShowName} />
        <SwitchSetting of={layout} field="showScore" label={texts.layoutShowScore} />
      </FieldGrid>
      <LargeAvatarNotice />
      <ShownRanks />
    </>
  );
}

function PerColumn() {
  const id = useId();
  const [perColumn, change] = useSetting(layout, 'perColumn');
  return (
    <SettingsField
      label={texts.layoutPerColumnLabel}
      help={texts.layoutPerColumnHelp(MEMBER_BOARD_MAX_PER_COLUMN)}
      controlId={id}
    >
      <LayoutNumber id={id} value={perColumn} min={1} max={MEMBER_BOARD_MAX_PER_COLUMN} onCommit={change} />
    </SettingsField>
  );
}

/** In a single line both orders look the same. */
function FillOrder() {
  const [fill, change] = useSetting(layout, 'fill');
  const isLocked = useLiveState((room) => {
    const { columns, perColumn } = layout.read(room);
    return columns === 1 || perColumn === 1;
  });
  return (
    <SettingsField label={texts.layoutFillLabel} help={texts.layoutFillHelp}>
      <span title={isLocked ? texts.layoutFillLocked : undefined}>
        <Segmented
          ariaLabel={texts.layoutFillLabel}
          value={isLocked ? null : fill}
          options={[
            { value: 'column', label: texts.layoutFillColumn },
            { value: 'row', label: texts.layoutFillRow },
          ]}
          disabled={isLocked}
          onChange={change}
        />
      </span>
    </SettingsField>
  );
}

function useTooManyForLargeAvatars() {
  return useLiveState((room) => {
    const { columns, perColumn } = layout.read(room);
    return columns * perColumn > MEMBER_BOARD_LARGE_AVATAR_MAX;
  });
}

function AvatarSize() {
  const [avatar, change] = useSetting(layout, 'avatar');
  const isLargeLocked = useTooManyForLargeAvatars();
  return (
    <SettingsField label={texts.layoutAvatarLabel}>
      <Segmented
        ariaLabel={texts.layoutAvatarLabel}
        value={isLargeLocked && avatar === 'large' ? null : avatar}
        options={[
          { value: 'none', label: texts.layoutAvatarNone },
          { value: 'small', label: texts.layoutAvatarSmall },
          { value: 'large', label: texts.layoutAvatarLarge, disabled: isLargeLocked },
        ]}
        onChange={change}
      />
    </SettingsField>
  );
}

function LargeAvatarNotice() {
  if (!useTooManyForLargeAvatars()) return null;
  return <Banner tone="warning">{texts.layoutAvatarLargeLocked(MEMBER_BOARD_LARGE_AVATAR_MAX)}</Banner>;
}

/** Which ranks have a place on the board; the last one shown follows from the room that there is. */
function ShownRanks() {
  const stored = useLiveState(layout.read);
  const count = useLiveState((room) => membersOf(room).length);
  const [, changeFrom] = useSetting(layout, 'rangeFrom');
  const [, changeTo] = useSetting(layout, 'rangeTo');
  const { columns, perColumn, rangeFrom, rangeTo } = stored;
  const shownTo = memberBoardEffectiveRangeTo(stored);
  const lastPlace = Math.min(MEMBER_BOARD_MAX_MEMBERS, rangeFrom - 1 + columns * perColumn);
  const hidden = count - memberBoardVisibleCount(count, stored);
  return (
    <SettingsField label={texts.layoutRangeLabel} help={texts.layoutRangeHelp}>
      <span className={styles.range}>
        <LayoutNumber
          label={texts.layoutRangeFromAria}
          value={rangeFrom}
          min={1}
          max={MEMBER_BOARD_MAX_MEMBERS}
          onCommit={changeFrom}
        />
        –
        <LayoutNumber
          label={texts.layoutRangeToAria}
          value={shownTo}
          min={1}
          max={lastPlace}
          onCommit={changeTo}
        />
      </span>
      <p className={styles.note}>
        {texts.layoutCapacityHint(columns, perColumn, rangeFrom, shownTo, rangeTo > shownTo)}
      </p>
      {hidden > 0 && <Banner tone="warning">{texts.layoutHiddenHint(hidden)}</Banner>}
    </SettingsField>
  );
}
