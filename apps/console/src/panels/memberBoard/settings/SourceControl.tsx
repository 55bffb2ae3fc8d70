import { sendCmdChecked } from '../../../commands/checkedSend';
import { useLiveState } from '../../../commands/targetContext';
import { SegmentedField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import { sourceOf } from '../board';
import styles from '../memberBoard.module.css';

const texts = STR.memberBoard;

/** What a member's score counts. Another choice begins at 0, which has to be known beforehand. */
export function SourceControl() {
  const source = useLiveState(sourceOf);
  return (
    <div className={styles.source}>
      <SegmentedField
        label={texts.sourceLabel}
        value={source}
        options={[
          { value: 'diamonds', label: texts.sourceDiamonds },
          { value: 'points', label: texts.sourcePoints },
        ]}
        onChange={(next) => sendCmdChecked({ cmd: 'memberBoard.setSource', source: next })}
      />
      <p className={styles.note}>
        {source === 'points' ? texts.sourceHelpPoints : texts.sourceHelpDiamonds}{' '}
        <b>{texts.sourceSwitchNote}</b>
      </p>
    </div>
  );
}
