export { Cell } from './cells';
export type { Column, NumberColumn, TableRow, TextColumn } from './columns';
export { EditTable, type EndLine } from './EditTable';
export { useRowQuestion } from './rowQuestion';
