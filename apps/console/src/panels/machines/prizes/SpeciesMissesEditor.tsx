/*
 * Lists the misses that the current skin offers, each with a switch and a text. Kinds that the
 * room has not stored yet are shown as switched off and empty. A change to one of them rebuilds
 * the whole list through withMiss and hands it to edit.
 */
import type { SpeciesMiss } from '@kelvo/protocol';
import { Checkbox } from '../../../components/kit';
import { Cell } from '../../../components/kit/editTable';
import type { MachineGame } from '../games';
import { useMachineList } from '../lists';
import type { MissKinds } from '../species';
import styles from './lines.module.css';

interface SpeciesMissesEditorProps {
  game: MachineGame;
  misses: MissKinds;
  skin: string;
}

/** Which misses there can be, and what the widget then says. One of them is always possible. */
export function SpeciesMissesEditor({ game, misses, skin }: SpeciesMissesEditorProps) {
  const { items, edit } = useMachineList(game, 'misses');
  const storedOf = (kind: string) => items.find((miss) => miss.kind === kind);
  const offered = misses.forSkin(skin).map((kind) => storedOf(kind) ?? { kind, enabled: false, text: '' });
  // Only offered misses count. With one left switched on its checkbox is locked; with two, either
  // may go.
  const isLast = offered.filter(({ enabled }) => enabled).length === 1;
  // Works on the list that edit passes in, not on the rendered items.
  const change = (changed: SpeciesMiss) =>
    edit((stored) => withMiss(stored, misses.forSkin(skin), misses.order, changed));

  return (
    <div className={styles.misses}>
      {offered.map((miss) => (
        <div key={miss.kind} className={styles.miss}>
          <Checkbox
            label={misses.labels[miss.kind] ?? miss.kind}
            checked={miss.enabled}
            disabled={miss.enabled && isLast}
            onChange={(enabled) => void change({ ...miss, enabled })}
          />
          <span className={styles.text} data-off={!miss.enabled || undefined}>
            <Cell
              row={miss}
              column={{
                kind: 'text',
                label: misses.labels[miss.kind] ?? miss.kind,
                value: ({ text }) => text,
                trim: true,
                // An empty text is not sent, nor is one for a kind that the room lacks; switching
                // that kind on stores it first.
                onChange: (_miss, text) =>
                  text !== '' && storedOf(miss.kind) !== undefined && change({ ...miss, text }),
              }}
            />
          </span>
        </div>
      ))}
    </div>
  );
}

/** The whole list with one miss changed, in the order that the room keeps. Offered ones that it lacked come in too. */
function withMiss(
  stored: readonly SpeciesMiss[],
  offered: readonly string[],
  order: readonly string[],
  changed: SpeciesMiss,
): SpeciesMiss[] {
  const missing = offered.map((kind) => ({ kind, enabled: false, text: '' }));
  // Later entries win in a Map: blanks give way to stored misses, and those to the changed one.
  // With a and b offered, b stored and a changed, the result holds the stored b and the changed a.
  const byKind = new Map([...missing, ...stored, changed].map((miss) => [miss.kind, miss]));
  // Kinds that are not in order drop out here, even stored ones.
  return order.flatMap((kind) => byKind.get(kind) ?? []);
}
