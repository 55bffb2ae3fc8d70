import { MEMBER_BOARD_MAX_MEMBERS } from '@kelvo/protocol';
import { useId } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveState } from '../../commands/targetContext';
import { ClearableTextField } from '../../components/blocks/textSlots/ClearableTextField';
import { Button, ConfirmButton, SettingsField, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { AddMember } from './AddMember';
import { membersOf } from './board';
import { MemberRows } from './MemberRows';
import { importRoster, removeMember } from './memberEditing';
import { BoardStyle } from './settings/BoardStyle';
import { EliminationLineControl } from './settings/EliminationLineControl';
import { LayoutControl } from './settings/LayoutControl';
import { SourceControl } from './settings/SourceControl';

const { memberBoard: texts, wheel, feedback, common, components } = STR;

export function MemberBoardSetup() {
  return (
    <>
      <Title />
      <SourceControl />
      <Members />
      <SettingsGroup title={components.settingsKit.appearance}>
        <BoardStyle />
        <LayoutControl />
        <EliminationLineControl />
      </SettingsGroup>
    </>
  );
}

function Title() {
  const id = useId();
  const title = useLiveState(({ memberBoard }) => memberBoard?.title ?? '');
  const isCustom = useLiveState(({ memberBoard }) => memberBoard?.titleCustom === true);
  return (
    <SettingsField label={wheel.titleLabel} controlId={id}>
      <ClearableTextField
        id={id}
        label={wheel.titleLabel}
        value={title}
        placeholder={STR.rankWidgets.customTitlePlaceholder}
        clearDisabled={!isCustom}
        onCommit={(text) =>
          sendCmdChecked({ cmd: 'memberBoard.setTitle', title: text }, { okMessage: feedback.updated })
        }
      />
    </SettingsField>
  );
}

const removal = (id: string) => (
  <ConfirmButton tone="ghost" confirmLabel={common.removeConfirm} onConfirm={() => removeMember(id)}>
    {texts.remove}
  </ConfirmButton>
);

function Members() {
  const count = useLiveState((room) => membersOf(room).length);
  return (
    <SettingsGroup
      title={texts.countLabel(count, MEMBER_BOARD_MAX_MEMBERS)}
      action={<Button onClick={() => void importRoster()}>{texts.importRosterButton}</Button>}
    >
      <MemberRows action={removal} />
      <AddMember isFull={count >= MEMBER_BOARD_MAX_MEMBERS} />
    </SettingsGroup>
  );
}
