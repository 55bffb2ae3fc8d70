export interface SendOptions {
  /** The sandbox that the command is for; the live room when absent. */
  sandbox?: string | undefined;
  /** Sent by the console itself: the streamer hears nothing of a failure. */
  automatic?: boolean | undefined;
  /**
   * While nobody knows whether the room has it, panels go on showing it. When it gets lost with the line, it is sent again once
   * that is back.
   */
  persistent?: boolean | undefined;
  /** The answer counts also after the time-out, as long as the line may only be standing still. */
  takesLateAnswer?: boolean | undefined;
}

/** For commands whose answer nobody waits for: only the console's own. */
export type AutomaticSend = Pick<SendOptions, 'sandbox'> & { automatic: true };
