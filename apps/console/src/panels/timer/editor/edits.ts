import type { TimerConfigs, TimerSettings, TimerType } from '@kelvo/protocol';

/** Gets the timer as it was last sent, so that quick changes build on each other. Promises whether it was taken. */
export type EditTimer = (change: (timer: TimerSettings) => TimerSettings) => Promise<boolean>;

/** For the settings of one type; nothing is sent when the function gives nothing. */
export type Configure<Config> = (change: (config: Config) => Partial<Config> | undefined) => Promise<boolean>;

export interface ConfigOf<Type extends TimerType> {
  config: TimerConfigs[Type];
  configure: Configure<TimerConfigs[Type]>;
}

export function configureOf<Config>(edit: EditTimer): Configure<Config> {
  return (change) =>
    edit((timer) => {
      const fields = change(timer.config as Config);
      return fields ? ({ ...timer, config: { ...timer.config, ...fields } } as TimerSettings) : timer;
    });
}

/** Binds a field of the kit to a setting. */
export function settingsIn<Config extends object>(config: Config, configure: Configure<Config>) {
  return <Field extends keyof Config>(field: Field) => ({
    value: config[field],
    onChange: (value: Config[Field]) => configure(() => ({ [field]: value }) as unknown as Partial<Config>),
  });
}
