export { CheckField } from './CheckField';
export { NumberField } from './NumberField';
export { SegmentedField } from './SegmentedField';
export { SelectField } from './SelectField';
export { SliderField } from './SliderField';
export { SwitchField } from './SwitchField';
export { TextField } from './TextField';
export { TypedField } from './TypedField';
