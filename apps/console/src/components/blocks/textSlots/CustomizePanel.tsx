import {
  blockSlotsOf,
  type SlotGate,
  type TextSlotGroup,
  type TextSlotKey,
  textSlotsOf,
} from '@kelvo/protocol';
import { blockSlotStrings } from '../../../commands/textSlots';
import { STR } from '../../../locales';
import { CollapsibleSection } from '../../kit';
import { BlockToggle } from './BlockToggle';
import { ResetGroupButton } from './ResetGroupButton';
import { TextSlotField } from './TextSlotField';
import styles from './textSlots.module.css';

/** A setting of the tool without which some of its texts are never on screen. */
interface Gate {
  key: SlotGate;
  open: boolean;
  /** Tells the streamer how to get at the texts behind a closed gate. */
  closedHint: string;
}

interface CustomizePanelProps {
  group: TextSlotGroup;
  /** A gate that is not listed is closed. */
  gates?: readonly Gate[];
  /** Texts that the tool's panel offers elsewhere or not at all. */
  exclude?: readonly TextSlotKey[];
  /** Why the texts can't be changed now. */
  lockedHint?: string | undefined;
}

/** What a tool writes on the overlay and which of its parts are shown. */
export function CustomizePanel({ group, gates = [], exclude = [], lockedHint }: CustomizePanelProps) {
  const allSlots = textSlotsOf(group).filter(({ key }) => !exclude.includes(key));
  const allBlocks = blockSlotsOf(group);
  const isOffered = ({ gate }: { gate?: SlotGate }) =>
    !gate || gates.some(({ key, open }) => key === gate && open);
  const slots = allSlots.filter(isOffered);
  const blocks = allBlocks.filter(isOffered);
  const closedGates = gates.filter(
    ({ key, open }) => !open && [...allSlots, ...allBlocks].some(({ gate }) => gate === key),
  );
  if (slots.length + blocks.length + closedGates.length === 0) return null;

  const isLocked = lockedHint !== undefined;
  const { blocksTitle, sectionTitle } = STR.customize;
  return (
    <CollapsibleSection title={sectionTitle}>
      {blocks.length > 0 && (
        <>
          <h4 className={styles.heading}>{blocksTitle}</h4>
          <div className={styles.blocks}>
            {blocks.map(({ key }) => (
              <BlockToggle key={key} slotKey={key} {...blockSlotStrings(key)} />
            ))}
          </div>
        </>
      )}
      {slots.length > 0 && (
        <>
          <div className={styles.reset}>
            <ResetGroupButton group={group} disabled={isLocked} />
          </div>
          <div className={styles.slots}>
            {slots.map((slot) => (
              <TextSlotField key={slot.key} slot={slot} disabled={isLocked} />
            ))}
          </div>
          {lockedHint && <p className={styles.note}>{lockedHint}</p>}
        </>
      )}
      {closedGates.map(({ key, closedHint }) => (
        <p key={key} className={styles.note}>
          {closedHint}
        </p>
      ))}
    </CollapsibleSection>
  );
}
