export { Cell } from './cells';
export type { Column, NumberColumn, TextColumn } from './columns';
export { EditTable, type EndLine } from './EditTable';
