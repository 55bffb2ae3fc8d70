export { isSettingsRestoreCmd } from './restoreCommands';
export { widgetSettingsCmds } from './settingsCommands';
export { savedVipEntranceVideoIds } from './storedList';
export { type SettingsRoom, WidgetSettingsAutosave } from './widgetSettingsAutosave';
