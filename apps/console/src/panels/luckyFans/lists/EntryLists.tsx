import { Banner, FieldGrid, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { useFans } from '../fans';
import { BoardImport } from './BoardImport';
import { DrawList } from './DrawList';
import { NameList } from './NameList';

const texts = STR.luckyFans;

/** Who can win, who never does, and who does first. Nothing of it changes while names roll on stream. */
export function EntryLists() {
  const isRolling = useFans('drawPhase') === 'rolling';
  const giftEntry = useFans('giftEntry');
  const { namesDisabledHint, guaranteedDisabledHint } = texts.round;
  return (
    <>
      <SettingsGroup title={texts.entriesTitle} help={texts.instructionText}>
        {giftEntry && <Banner>{namesDisabledHint}</Banner>}
        <DrawList disabled={isRolling || giftEntry} />
      </SettingsGroup>
      <SettingsGroup title={texts.importTitle} help={texts.importRuleHint}>
        <BoardImport disabled={isRolling || giftEntry} />
      </SettingsGroup>
      <FieldGrid columns={2}>
        <NameList
          label={texts.excludedLabel}
          help={texts.excludedHelp}
          field="excludedNames"
          disabled={isRolling}
        />
        <NameList
          label={texts.guaranteedLabel}
          help={texts.guaranteedHelp}
          field="guaranteedNames"
          disabled={isRolling || giftEntry}
          hint={giftEntry ? guaranteedDisabledHint : undefined}
        />
      </FieldGrid>
    </>
  );
}
