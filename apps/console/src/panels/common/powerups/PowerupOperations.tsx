/*
 * Lets the streamer use a power-up for a side by hand, and lists those in effect with the time
 * they have left. `PowerupOperations` reads the room and holds one pending flag for both using and
 * clearing; `Controls` keeps the chosen side and kind and hands them up through `onUse`. One clock
 * goes to the controls and to each row, so obstacles and countdowns are reckoned from the same
 * moment. Nothing is added to the list locally: a power-up appears once the room's state has it.
 */
import type {
  PkActivePowerup,
  PkPowerupKind,
  PkPowerupsState,
  PkScore,
  PkSide,
  RoomCommand,
} from '@kelvo/protocol';
import { useState } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useConfigState } from '../../../commands/targetContext';
import { useServerNow } from '../../../components/blocks/round/countdown';
import { Button, Hint, Select } from '../../../components/kit';
import { readingArrows } from '../../../components/kit/direction';
import { STR } from '../../../locales';
import { type PkSeatLabels, sideLabel } from '../pkSides';
import { type PowerupClock, powerupObstacle, secondsLeft } from './operation';
import { PowerupIcon } from './PowerupIcon';
import styles from './PowerupOperations.module.css';
import { isOffensive, readPowerups } from './powerupRules';

const texts = STR.pkPowerups;

/** What a side is called, by its id. */
type Sides = ReadonlyMap<PkSide, string>;
type Timers = Pick<PkPowerupsState, 'active' | 'cooldowns'>;

interface PowerupOperationsProps {
  arena: boolean;
  seatLabels: PkSeatLabels;
}

/** Fires power-ups by hand, and shows which are in effect. */
export function PowerupOperations({ arena, seatLabels }: PowerupOperationsProps) {
  const active = useConfigState(({ pk }) => pk.powerups.active);
  const cooldowns = useConfigState(({ pk }) => pk.powerups.cooldowns);
  const isPaused = useConfigState(({ pk }) => pk.phase === 'paused');
  // In the gauntlet two phases have to be running at once, that of the battle and that of the
  // gauntlet itself.
  const isLive = useConfigState(
    ({ pk, gauntlet }) => pk.phase === 'running' && (!arena || gauntlet?.phase === 'running'),
  );
  // Kinds that are switched off are left out, so an empty list means that none is enabled, and a
  // hint takes the place of the controls.
  const kinds = useConfigState(readPowerups)
    .filter(({ enabled }) => enabled)
    .map(({ kind }) => kind);
  const sides = useSides(seatLabels);
  // Cooldowns count as well, so the clock is still needed, and clearing still possible, after the
  // last effect has ended.
  const hasTimers = active.length > 0 || cooldowns.length > 0;
  const clock = { now: useServerNow(hasTimers && !isPaused), isPaused };
  const [isPending, setPending] = useState(false);

  // The flag is up from before the command until its answer is in. Meanwhile both selects are
  // disabled and both buttons are shown as pending.
  async function send(command: RoomCommand) {
    setPending(true);
    await sendCmdChecked(command);
    setPending(false);
  }

  return (
    <>
      {kinds.length > 0 ? (
        <Controls
          kinds={kinds}
          sides={sides}
          timers={{ active, cooldowns }}
          clock={clock}
          isLive={isLive}
          isPending={isPending}
          onUse={(kind, side) => send({ cmd: 'pk.usePowerup', kind, side })}
        />
      ) : (
        <Hint>{texts.noItems}</Hint>
      )}
      <section className={styles.active} data-usable={kinds.length > 0 || undefined}>
        <header className={styles.activeHeader}>
          <h4 className={styles.label}>{texts.active}</h4>
          {active.length === 0 && <Hint>{texts.noneActive}</Hint>}
          <Button
            tone="ghost"
            edge="end"
            disabled={!hasTimers}
            pending={isPending}
            onClick={() => send({ cmd: 'pk.clearPowerups' })}
          >
            {texts.clear}
          </Button>
        </header>
        {active.map((powerup, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the room server keeps them in order, and they have no id
          <ActiveRow key={index} powerup={powerup} sides={sides} clock={clock} />
        ))}
        {kinds.length > 0 && !isLive && <Hint>{arena ? texts.arenaRoundHint : texts.roundHint}</Hint>}
      </section>
    </>
  );
}

/**
 * The selector builds a new map at each read, which would look like a change if compared by
 * identity. The sizes are compared too, because a side that is gone from `next` would not be
 * noticed by going through its entries. A different order alone is no change.
 */
const isSameMap = (last: Sides, next: Sides) =>
  last.size === next.size && [...next].every(([side, label]) => last.get(side) === label);

/**
 * A name from the panel wins over the room's label. With `||` an empty name also falls through to
 * the label, which `sideLabel` translates where it is the room's standard one.
 */
function useSides(seatLabels: PkSeatLabels): Sides {
  const nameOf = ({ side, label }: PkScore) => seatLabels[side] || sideLabel(side, label);
  return useConfigState<Sides>(
    ({ pk }) => new Map(pk.scores.map((score) => [score.side, nameOf(score)])),
    isSameMap,
  );
}

interface ControlsProps {
  kinds: readonly PkPowerupKind[];
  sides: Sides;
  timers: Timers;
  clock: PowerupClock;
  isLive: boolean;
  isPending: boolean;
  onUse: (kind: PkPowerupKind, side: PkSide) => void;
}

function Controls({ kinds, sides, timers, clock, isLive, isPending, onUse }: ControlsProps) {
  const [chosenKind, chooseKind] = useState<string>('boost');
  const [chosenSide, chooseSide] = useState<string>();
  // The choice is checked at each render instead of being corrected in the state: while "boost" is
  // switched off the first enabled kind stands in, and "boost" returns when it is enabled again.
  // The `!` relies on `PowerupOperations` showing the controls only when there is a kind.
  const kind = kinds.find((id) => id === chosenKind) ?? kinds[0]!;
  const ids = [...sides.keys()];
  // The first side stands in until one is picked, or when the picked one is gone. Without any
  // scores this is undefined, and the button stays disabled.
  const side = ids.find((id) => id === chosenSide) ?? ids[0];
  // An obstacle is shown in place of the ready text and blocks the button.
  const obstacle = side && powerupObstacle(timers, { kind, side, sides: ids }, clock);
  return (
    <div className={styles.controls}>
      <div className={styles.field}>
        <span className={styles.label}>{texts.source}</span>
        <Select
          ariaLabel={texts.source}
          value={side ?? ''}
          options={[...sides].map(([value, label]) => ({ value, label }))}
          onChange={chooseSide}
          disabled={isPending}
        />
      </div>
      <div className={styles.field}>
        <span className={styles.label}>{texts.item}</span>
        <span className={styles.item}>
          <PowerupIcon kind={kind} size={28} />
          <Select
            ariaLabel={texts.item}
            value={kind}
            options={kinds.map((value) => ({ value, label: texts.names[value] }))}
            onChange={chooseKind}
            disabled={isPending}
          />
        </span>
      </div>
      <div className={styles.field}>
        <span className={styles.label} data-ready={(isLive && !obstacle) || undefined}>
          {obstacle || texts.ready}
        </span>
        <Button
          disabled={!isLive || !side || Boolean(obstacle)}
          pending={isPending}
          onClick={() => side && onUse(kind, side)}
        >
          {texts.activate}
        </Button>
      </div>
    </div>
  );
}

interface ActiveRowProps {
  powerup: PkActivePowerup;
  sides: Sides;
  clock: PowerupClock;
}

function ActiveRow({ powerup, sides, clock }: ActiveRowProps) {
  const { kind, side, targetSide } = powerup;
  // A side that is not among the scores is called by its id.
  const nameOf = (id: string) => sides.get(id as PkSide) ?? id;
  // An offensive power-up names its user and its target, as in "Team A → Team B"; any other names
  // only the side that used it.
  const names = isOffensive(kind) ? [nameOf(side), nameOf(targetSide)] : [nameOf(side)];
  const seconds = secondsLeft(powerup, clock);
  return (
    <div className={styles.row}>
      <PowerupIcon kind={kind} size={24} />
      <strong>{texts.names[kind]}</strong>
      <span className={styles.sides} title={names.join(' → ')}>
        <bdi>{names[0]}</bdi>
        {names[1] && (
          <>
            {readingArrows('→')} <bdi>{names[1]}</bdi>
          </>
        )}
      </span>
      <span className={styles.time}>
        {clock.isPaused ? texts.pausedRemaining(seconds) : texts.activeRemaining(seconds)}
      </span>
    </div>
  );
}
