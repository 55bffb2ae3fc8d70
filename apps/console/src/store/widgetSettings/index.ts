export { type SettingsRoom, WidgetSettingsAutosave } from './autosave';
export { buildRememberedWidgetCmds } from './commandList';
export { isSettingsRestoreCmd } from './restoreCommands';
export { savedVipEntranceVideoIds } from './storedList';
