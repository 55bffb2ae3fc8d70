/*
 * Holds no Malay tool texts; Partial lets the empty object type-check.
 */
import type { ToolsTexts } from '../zh-TW/tools';

export const tools: Partial<ToolsTexts> = {};
