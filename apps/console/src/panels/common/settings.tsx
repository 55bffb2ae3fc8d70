import type { CommandName, RoomCommand, RoomCommands } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import type { RoomReader } from '../../commands/editing/roomReader';
import { useConfigSend, useConfigState } from '../../commands/targetContext';
import {
  CheckField,
  NumberField,
  SegmentedField,
  SliderField,
  SwitchField,
  TextField,
} from '../../components/kit/fields';
import { useLiveValue } from './liveValue';

/** A record of the room whose fields are settings, and the command that changes them. */
export interface SettingsRecord<Row> {
  /** The record, complete; `roomReader` puts it behind one of the protocol's readers. */
  read: RoomReader<Row>;
  /** The command that takes only what was changed. */
  command: (change: Partial<Row>) => RoomCommand;
}

/** Makes one. Of a plain record the compiler would let the command have fields that no room server knows. */
export function settingsRecord<Row, const Sent extends { cmd: CommandName }>(record: {
  read: RoomReader<Row>;
  command: (change: Partial<Row>) => Sent & RoomCommands[Sent['cmd']] & NoOthers<Sent>;
}): SettingsRecord<Row> {
  return record as SettingsRecord<Row>;
}

type NoOthers<Sent extends { cmd: CommandName }> = {
  [Field in Exclude<keyof Sent, 'cmd' | keyof RoomCommands[Sent['cmd']]>]: never;
};

// ---------------------------------------------------------------- one setting, for a control of the panel's own

/** The value of one field, and how to send it. Drawn again only when that field changes. */
export function useSetting<Row, Field extends keyof Row>(
  { read, command }: SettingsRecord<Row>,
  field: Field,
): [value: Row[Field], change: (value: Row[Field]) => Promise<boolean>] {
  const value = useConfigState((room) => read(room)[field]);
  const { sendChecked } = useConfigSend();
  return [value, (next) => sendChecked(command(only(field, next)))];
}

/** For a control that reports while it is still being moved: the overlay follows, every 80 ms at most. */
export function useLiveSetting<Row, Field extends keyof Row>(
  { read, command }: SettingsRecord<Row>,
  field: Field,
): ReturnType<typeof useLiveValue<Row[Field]>> {
  const value = useConfigState((room) => read(room)[field]);
  const { captureUserAction } = useConfigSend();
  return useLiveValue(value, () => {
    const { sendChecked } = captureUserAction();
    return (next) => sendChecked(command(only(field, next)));
  });
}

const only = <Row, Field extends keyof Row>(field: Field, value: Row[Field]) =>
  ({ [field]: value }) as unknown as Partial<Row>;

// ---------------------------------------------------------------- one line for one setting

/** The fields of a record that hold a value of one kind. */
type FieldsWith<Row, Value> = {
  [Field in keyof Row]-?: Row[Field] extends Value ? Field : never;
}[keyof Row];

interface SettingOf<Row, Value> {
  of: SettingsRecord<Row>;
  field: FieldsWith<Row, Value>;
}

/** What is left to say about a field of the kit. */
type Look<KitField extends (props: never) => ReactNode> = Omit<
  Parameters<KitField>[0],
  'value' | 'onChange' | 'options'
>;

function useFieldOf<Row, Value>({ of, field }: SettingOf<Row, Value>) {
  const [value, onChange] = useSetting(of, field);
  return { value: value as Value, onChange: onChange as (value: Value) => Promise<boolean> };
}

export function SwitchSetting<Row>({
  of,
  field,
  ...look
}: SettingOf<Row, boolean> & Look<typeof SwitchField>) {
  return <SwitchField {...look} {...useFieldOf({ of, field })} />;
}

/** Stands in a `CheckRow`. */
export function CheckSetting<Row>({ of, field, ...look }: SettingOf<Row, boolean> & Look<typeof CheckField>) {
  return <CheckField {...look} {...useFieldOf({ of, field })} />;
}

export function NumberSetting<Row>({
  of,
  field,
  ...look
}: SettingOf<Row, number> & Look<typeof NumberField>) {
  return <NumberField {...look} {...useFieldOf({ of, field })} />;
}

/** The overlay follows while the slider is being moved. */
export function LiveSliderSetting<Row>({
  of,
  field,
  ...look
}: SettingOf<Row, number> & Look<typeof SliderField>) {
  const [value, move, settle] = useLiveSetting(of, field);
  return (
    <SliderField
      {...look}
      value={value as number}
      onMove={move as (value: number) => void}
      onChange={settle as (value: number) => unknown}
    />
  );
}

export function TextSetting<Row>({ of, field, ...look }: SettingOf<Row, string> & Look<typeof TextField>) {
  return <TextField {...look} {...useFieldOf({ of, field })} />;
}

type Choice = string | number;

interface ChoiceOf<Row, Field extends FieldsWith<Row, Choice>> {
  of: SettingsRecord<Row>;
  field: Field;
  options: readonly { value: Row[Field] & Choice; label: string; disabled?: boolean }[];
}

/** A choice among a few, all in sight. */
export function SegmentedSetting<Row, Field extends FieldsWith<Row, Choice>>({
  of,
  field,
  ...look
}: ChoiceOf<Row, Field> & Look<typeof SegmentedField>) {
  return (
    <SegmentedField {...look} {...useFieldOf<Row, Row[Field] & Choice>({ of, field: field as never })} />
  );
}
