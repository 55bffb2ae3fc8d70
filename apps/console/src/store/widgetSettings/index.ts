export { isSettingsRestoreCmd } from './restoreCommands';
export { buildRememberedWidgetCmds } from './settingsCommands';
export { savedVipEntranceVideoIds } from './storedList';
export { type SettingsRoom, WidgetSettingsAutosave } from './widgetSettingsAutosave';
