/** Of a command that says all by its name. */
export type NoFields = Record<never, never>;

/** The commands of a family from its verbs: "fishing.setSkin" from `setSkin`. */
export type CommandsOf<Family extends string, Verbs> = {
  [Verb in keyof Verbs & string as `${Family}.${Verb}`]: Verbs[Verb];
};
