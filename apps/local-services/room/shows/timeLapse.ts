import type { RoomCommand } from '@kelvo/protocol';
import { Room, type RoomOptions } from '../liveRoom';
import type { ViewerEvent } from '../viewers';
import { eventOf } from './audience';

const MINUTE = 60_000;

interface TimeLapseOptions extends RoomOptions {
  random: () => number;
  minutes: number;
  /** How often the viewers do what. */
  crowd: Partial<Record<ViewerEvent['kind'], number>>;
}

/**
 * A room whose past is played as fast as the machine can: everything happens at its own time, by the rules of every
 * live room. The past ends now; from then on the clock is everybody's.
 */
export class TimeLapse {
  readonly room: Room;
  private readonly endsAt: number;
  private readonly chance: () => number;
  private readonly crowd: { at: number; kind: ViewerEvent['kind'] }[];
  /** Where the past has got to; none once it is over. */
  private at: number | undefined;

  constructor({ minutes, crowd, ...options }: TimeLapseOptions) {
    this.endsAt = options.now();
    this.chance = options.random;
    this.at = this.endsAt - minutes * MINUTE;
    this.crowd = crowdOf(crowd, this.at, minutes * MINUTE, this.chance);
    this.room = new Room({ ...options, now: () => this.at ?? options.now() });
  }

  get minutesLeft() {
    return (this.endsAt - this.now) / MINUTE;
  }

  say(command: RoomCommand) {
    const { error } = this.room.carryOut(command);
    if (error) throw new Error(`${command.cmd}: ${error}`);
  }

  pass(minutes: number) {
    const until = Math.min(this.endsAt, this.now + minutes * MINUTE);
    for (let next = this.crowd.at(-1); next && next.at <= until; next = this.crowd.at(-1)) {
      this.crowd.pop();
      this.moveTo(next.at);
      this.room.experience(eventOf(next.kind, this.room.state, this.chance));
    }
    this.moveTo(until);
  }

  end() {
    this.pass(this.minutesLeft);
    this.at = undefined;
  }

  private get now() {
    return this.at ?? this.endsAt;
  }

  /** What was arranged for the meantime happens at its own time. */
  private moveTo(until: number) {
    for (;;) {
      const wait = this.room.untilNextStep();
      if (wait === undefined || this.now + wait > until) break;
      this.at = this.now + wait;
      this.room.advance();
    }
    this.at = until;
  }
}

/** When viewers do something, last things first: they come in waves, for a show has its highlights. */
function crowdOf(
  counts: TimeLapseOptions['crowd'],
  startedAt: number,
  durationMs: number,
  chance: () => number,
) {
  const moment = () => {
    for (;;) {
      const part = chance();
      if (chance() < 0.2 + 0.8 * Math.sin(part * 16) ** 2) return startedAt + Math.floor(part * durationMs);
    }
  };
  return (Object.keys(counts) as ViewerEvent['kind'][])
    .flatMap((kind) => Array.from({ length: counts[kind] ?? 0 }, () => ({ at: moment(), kind })))
    .sort((a, b) => b.at - a.at);
}
