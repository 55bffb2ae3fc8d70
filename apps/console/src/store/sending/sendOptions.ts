export interface SendOptions {
  /** The sandbox that the command is for; the live room when absent. */
  sandbox?: string | undefined;
  /** Sent by the console itself: the streamer hears nothing of a failure. */
  automatic?: boolean | undefined;
  /** When it gets lost with the line, panels go on showing it, and it is sent again once the line is back. */
  persistent?: boolean | undefined;
  /** The same, but only over a line that is known to be broken: a room that keeps silent is told to the streamer. */
  standsOverBreak?: boolean | undefined;
}

/** For commands whose answer nobody waits for: only the console's own. */
export type AutomaticSend = Pick<SendOptions, 'sandbox'> & { automatic: true };
