import { configIssueText } from '../../../commands/issues/configIssues';
import { ConfigIssueHint } from '../../../components/blocks/ConfigIssues';
import { GameRosterList, GameRosterRow } from '../../../components/blocks/hosts/GameRosterList';
import { seatLabel } from '../rules';
import styles from './GauntletLineup.module.css';

/** What the places are called: the seats on stage, then the queue. */
export function placeLabels(fighters: number, seats: number): string[] {
  return Array.from({ length: Math.max(fighters, seats) }, (_, index) =>
    index < seats ? seatLabel(index, seats) : `#${index - seats + 1}`,
  );
}

interface PlaceProps {
  labels: readonly string[];
  index: number;
}

/** As wide as the widest of them, so that the names behind begin on one line. */
export function Place({ labels, index }: PlaceProps) {
  return (
    <span className={styles.place} style={{ inlineSize: `${Math.max(...labels.map(widthInEms))}em` }}>
      {labels[index]}
    </span>
  );
}

/** About as wide as the text: Chinese and Japanese characters are square. */
function widthInEms(text: string): number {
  return [...text].reduce((width, letter) => width + (/[\u2e80-\uffef]/.test(letter) ? 1 : 0.65), 0);
}

interface EmptySeatsProps {
  labels: readonly string[];
  taken: number;
}

/** Seats that no fighter has yet. */
export function EmptySeats({ labels, taken }: EmptySeatsProps) {
  const text = configIssueText('gauntletEmptySeat');
  return (
    <GameRosterList label={text} rows={labels.slice(taken).map((label) => ({ id: label }))}>
      {({ id }, index) => (
        <GameRosterRow
          name={id}
          position={<Place labels={labels} index={taken + index} />}
          avatar={null}
          nameControl={<ConfigIssueHint>{text}</ConfigIssueHint>}
        />
      )}
    </GameRosterList>
  );
}
