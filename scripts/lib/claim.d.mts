/**
 * Types the claim on a name: undefined from claim means this process now holds it.
 */
export function claim<Message, Answer>(
  name: string,
  answer: (message: Message) => Answer | undefined | Promise<Answer | undefined>,
  message?: () => Message,
): Promise<Answer | undefined>;
export function ask<Answer>(name: string, message?: unknown): Promise<Answer | undefined>;
