import { type CmdAck, isSameJson } from '@kelvo/protocol';
import { browserPage, SingleTimer } from '@kelvo/ws-client';
import { useEffect, useReducer, useState } from 'react';
import { toastAckFailure } from '../../../commands/checkedSend';
import type { Clock } from '../../../store/collaborators';
import { useConsole } from '../../../store/console';
import { choicesOf, pollOf, usePoll } from '../poll';

/** How long the room may take to show a list that it has accepted. */
const ECHO_MS = 5000;

type Labels = readonly string[];

interface OptionWriteNeeds {
  clock: Clock;
  stored: () => Labels;
  send: (labels: Labels) => Promise<CmdAck>;
  onChange: () => void;
}

/** The options as they were last sent. They stand until the room shows them, or has refused them. */
class OptionWrite {
  private sent: { labels: Labels } | null = null;
  private seen: Labels;
  private readonly timer: SingleTimer;

  constructor(private readonly needs: OptionWriteNeeds) {
    this.timer = new SingleTimer(needs.clock);
    this.seen = needs.stored();
  }

  /** What the next edit builds on. */
  get labels(): Labels {
    return this.sent?.labels ?? this.needs.stored();
  }

  /** The room's options have come again; true when they are what was sent. */
  follow() {
    const stored = this.needs.stored();
    if (isSameJson(stored, this.seen)) return;
    this.seen = stored;
    if (this.isShown) this.forget();
  }

  /** The latest list takes the place of the one before. Promises whether it was accepted. */
  async write(labels: Labels): Promise<boolean> {
    this.timer.stop();
    const own = { labels };
    this.sent = own;
    this.needs.onChange();
    const { ok, error, code } = await this.needs.send(labels);
    if (this.sent !== own) return ok;
    if (!ok) {
      this.forget();
      toastAckFailure(error, code);
    } else if (this.isShown) {
      // Also when the room went there and back in one step, so that nothing has changed.
      this.forget();
    } else {
      this.timer.start(ECHO_MS, () => {
        this.forget();
        toastAckFailure('ack_timeout');
      });
    }
    return ok;
  }

  close() {
    this.timer.stop();
    this.sent = null;
  }

  private get isShown(): boolean {
    return isSameJson(this.sent?.labels, this.needs.stored());
  }

  private forget() {
    this.close();
    this.needs.onChange();
  }
}

interface OptionEditing {
  labels: Labels;
  /** Gets the latest list; nothing is sent when it stays the same. */
  edit: (change: (labels: Labels) => Labels) => Promise<boolean>;
}

export function usePollOptions(): OptionEditing {
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  const stored = usePoll('labels');
  const [options] = useState(
    () =>
      new OptionWrite({
        clock: browserPage.environment,
        stored: () => pollOf(useConsole.getState().state).labels,
        send: (labels) =>
          useConsole.getState().sendCmdAwaitAck({ cmd: 'poll.configure', options: choicesOf(labels) }),
        onChange: redraw,
      }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever the room shows other options
  useEffect(() => options.follow(), [options, stored]);
  useEffect(() => () => options.close(), [options]);

  return {
    labels: options.labels,
    async edit(change) {
      const next = change(options.labels);
      return isSameJson(next, options.labels) || options.write(next);
    },
  };
}
