export { Cell } from './cells';
export type { Column, NumberColumn, TextColumn } from './columns';
export { EditTable, type EndLine } from './EditTable';
export { useRowQuestion } from './rowQuestion';
