import { useLiveActions } from '../../commands/editing/liveActions';
import { useLiveState } from '../../commands/targetContext';
import { GameRosterToolbar } from '../../components/blocks/hosts/gameRoster';
import { Button, Panel } from '../../components/kit';
import { STR } from '../../locales';
import { shownProfileBorderSlot, useProfileBorderPreview } from '../../store/tools/profileBorderPreview';
import type { ToolPanelProps } from '../panelProps';
import styles from './profileBorder.module.css';
import { SlotEditor } from './SlotEditor';
import { PROFILE_BORDER_MAX_SLOTS, slotsOf, useSlotsEnabled } from './slots';

const texts = STR.profileBorder;

/** People on the stage, each in a frame. Every frame has a link of its own. */
export function ProfileBorderControl({ pin }: ToolPanelProps) {
  const slots = useLiveState(slotsOf);
  const selected = useProfileBorderPreview(({ selectedSlotId }) => selectedSlotId);
  const shown = shownProfileBorderSlot(
    slots.map(({ id }) => id),
    selected,
  );
  const { isBusy, run } = useLiveActions();
  useSlotsEnabled();
  return (
    <Panel title={texts.panelTitle} action={pin}>
      <GameRosterToolbar />
      {slots.length === 0 && <p className={styles.quiet}>{texts.emptyHint}</p>}
      {slots.map((slot, index) => (
        <SlotEditor
          key={slot.id}
          slot={slot}
          index={index}
          isShown={slot.id === shown}
          isOneOfMany={slots.length > 1}
        />
      ))}
      <div className={styles.add}>
        <Button
          tone="primary"
          pending={isBusy}
          disabled={slots.length >= PROFILE_BORDER_MAX_SLOTS}
          onClick={() => run({ cmd: 'profileBorder.addSlot' })}
        >
          {texts.addButton}
        </Button>
      </div>
    </Panel>
  );
}
