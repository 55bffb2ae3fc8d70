export type { Column } from './columns';
export { EditTable, type EndLine } from './EditTable';
