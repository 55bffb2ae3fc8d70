/*
 * Builds the extra table line for the hidden prize of species games: picture, switch, name, weight
 * and share. Switch and weight go out through change as soon as they are touched, while the name
 * sits in a draft until the field is left.
 */
import { isSpeciesKind, ownValue } from '@kelvo/protocol';
import { Checkbox, HelpHint } from '../../../components/kit';
import { useDraft } from '../../../components/kit/drafts';
import { Cell, type EndLine } from '../../../components/kit/editTable';
import { shareText } from '../../common/chances/shares';
import type { MachineGame, PrizeRules } from '../games';
import type { HiddenPrizeEditing } from '../lists';
import { SPECIES, speciesHiddenName, speciesThumbPath } from '../species';
import { labelLimit } from './labels';
import styles from './lines.module.css';
import { Picture } from './Picture';
import { WeightStepper } from './WeightStepper';

/** The prize beside the list, for the games that have one. Each change of it goes to the room at once. */
export function useHiddenPrizeLine(
  { kind, strings }: MachineGame,
  rules: PrizeRules,
  skin: string,
  { hidden, change }: HiddenPrizeEditing,
  total: number,
): EndLine[] {
  const draft = useDraft((typed) => {
    const label = typed.trim();
    // A name that only differs by outer spaces counts as done without a command: with "Koi"
    // stored, " Koi " trims to "Koi" and gives true.
    return label === hidden.label || change({ label });
  });
  // This return has to stay below useDraft, since React needs the same hooks in the same order on
  // each render.
  if (!isSpeciesKind(kind)) return [];
  const { speciesBySkin, placeholder, hint } = SPECIES[kind].hidden;
  const name = speciesHiddenName(kind, skin);
  const limit = labelLimit(rules);
  // Only a missing draft falls back to the stored name. A draft emptied to '' stays empty instead
  // of jumping back while typing.
  const label = draft.text ?? hidden.label;
  // A name from elsewhere may be too long; nothing else is taken until it is shorter.
  const isBlocked = rules.hasShortLabels === true && limit.isTooLong(label.trim());

  // Five cells, to match the five columns that prizeColumns gives a species game. The switch takes
  // the place of the species select.
  return [
    {
      id: 'hidden',
      cells: [
        <Picture key="picture" src={speciesThumbPath(kind, skin, 'hidden')}>
          ?
        </Picture>,
        <Checkbox
          key="name"
          label={
            <span className={styles.hidden}>
              <small>{name}</small>
              <span>{ownValue(speciesBySkin, skin)}</span>
            </span>
          }
          checked={hidden.enabled}
          disabled={isBlocked}
          onChange={(enabled) => void change({ enabled })}
        />,
        <span key="label" className={styles.text} data-off={!hidden.enabled || undefined}>
          <Cell
            row={null}
            column={{
              kind: 'text',
              label: name,
              placeholder,
              live: true,
              maxLength: limit.maxLength,
              value: () => label,
              // Measured against the text now in the field, so a name over the limit can still be
              // shortened step by step.
              onChange: (_row, text) => draft.type(limit.typed(label, text)),
              // Leaving with a name that is too long does not finish the draft, so the text stays
              // there to be shortened.
              onLeave: () => isBlocked || draft.finish(),
              isRefused: isBlocked || draft.isRefused,
              after: () => <HelpHint text={hint} />,
            }}
          />
        </span>,
        <WeightStepper
          key="weight"
          live
          strings={strings}
          value={hidden.weight}
          disabled={isBlocked}
          onChange={(weight) => change({ weight })}
        />,
        <b key="share">{hidden.enabled ? shareText(hidden.weight, total) : '—'}</b>,
      ],
      below: isBlocked && <p className={styles.problem}>{strings.prizesLongLabelHint(limit.max)}</p>,
    },
  ];
}
