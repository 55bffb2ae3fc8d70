export { SpecialTag } from './Badge';
export { Banner } from './Banner';
export { BareButton, Button, ButtonRow, type ButtonTone } from './Button';
export { Checkbox } from './Checkbox';
export { CoinIcon } from './CoinIcon';
export { ConfirmButton } from './ConfirmButton';
export { ControlGroup } from './ControlGroup';
export { DurationPicker, InputNotice } from './DurationPicker';
export { useCommitOnBlur, useDroppableDraft, useSentWhileTyped, useTextDraft } from './drafts';
export { DEFAULT_PRESETS_MS, formatDurationMs, ROUND_PRESETS_MS } from './duration';
export { FeatureCard } from './FeatureCard';
export { Figure, FigureRow } from './Figure';
export { FileInput } from './FileInput';
export { FoldMark } from './FoldMark';
export { GiftPreviewButton, GiftThumb } from './GiftThumb';
export { HelpHint } from './HelpHint';
export { Hint } from './Hint';
export { HoverPopover } from './HoverPopover';
export { Input, TextArea } from './Input';
export { ItemStrip } from './ItemStrip';
export * from './icons';
export { Modal, ModalButtons } from './Modal';
export { ModeCards } from './ModeCards';
export { NewBadge, ReadMarksContext } from './NewBadge';
export { CollapsibleSection, Panel, PanelFrameContext, PanelTitleHelpContext } from './Panel';
export {
  AccountLine,
  ParticipantAvatar,
  ParticipantName,
  ParticipantRow,
  rowsNeedingHandle,
} from './Participant';
export { PANEL_PHASES, type PanelPhase, PhasePill } from './PhasePill';
export { positionNear } from './placement';
export { Segmented } from './Segmented';
export { Select, type SelectOption } from './Select';
export { Slider } from './Slider';
export { Spinner } from './Spinner';
export { StatusDot } from './StatusDot';
export { Switch } from './Switch';
export { FieldGrid, SettingsAdvanced, SettingsField, SettingsGroup, ToggleRow } from './settings';
export { TabBar } from './TabBar';
export { Thumb, ThumbImg } from './Thumb';
export { colors, placeColor, readableInk } from './theme';
export { publicAsset, thumbSrc } from './thumbs';
export { Unseen } from './Unseen';
