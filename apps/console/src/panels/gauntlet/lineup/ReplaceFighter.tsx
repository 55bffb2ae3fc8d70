import { GAUNTLET_SEAT_POSITIONS, type GauntletFighter } from '@kelvo/protocol';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { useConfigState } from '../../../commands/targetContext';
import { lineupCopy } from '../../../commands/texts';
import { ConfirmButton, Select } from '../../../components/kit';
import { STR } from '../../../locales';
import styles from './GauntletLineup.module.css';

const NOBODY: readonly GauntletFighter[] = [];
const useWaiting = () => useConfigState(({ gauntlet }) => gauntlet?.queue ?? NOBODY);

interface ReplacementProps {
  fighter: GauntletFighter;
  /** The id of who shall take over; may wait no more. */
  choice: string | undefined;
}

interface ReplacementChoiceProps extends ReplacementProps {
  onChoose: (memberId: string) => void;
}

/** In the middle of a round, somebody who waits can take over a seat and its score. */
export function ReplacementChoice({ fighter, choice, onChoose }: ReplacementChoiceProps) {
  const waiting = useWaiting();
  const { replace } = lineupCopy();
  if (waiting.length === 0) return null;
  return (
    <Select
      ariaLabel={`${replace}${STR.connection.labelSep}${fighter.name}`}
      value={waiting.some(({ memberId }) => memberId === choice) ? (choice ?? '') : ''}
      options={[
        { value: '', label: replace },
        ...waiting.map(({ memberId, name }) => ({ value: memberId, label: name })),
      ]}
      onChange={onChoose}
      style={{ inlineSize: 140 }}
    />
  );
}

/** Stands there once somebody is chosen. */
export function ReplaceButton({ fighter, choice }: ReplacementProps) {
  const next = useWaiting().find(({ memberId }) => memberId === choice);
  const position = useConfigState(({ gauntlet }) =>
    GAUNTLET_SEAT_POSITIONS.find((seat) => gauntlet?.[seat]?.memberId === fighter.memberId),
  );
  const { run } = useLiveActions();
  const { replace, replaceConfirm } = lineupCopy();
  if (!next || !position) return null;
  const { memberId } = next;
  return (
    <div className={styles.replace}>
      <ConfirmButton
        confirmLabel={replaceConfirm}
        onConfirm={() => run({ cmd: 'gauntlet.replaceSeat', position, memberId, confirmed: true })}
      >
        {replace}
      </ConfirmButton>
    </div>
  );
}
