export { isSettingsRestoreCmd } from './restoreCommands';
export { savedVipEntranceVideoIds } from './storedList';
export { type SettingsRoom, WidgetSettingsAutosave } from './widgetSettingsAutosave';
