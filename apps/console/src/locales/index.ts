import { LOADED_LANG } from './first';
import { type MessageCatalogue, textsOf } from './languages';

export * from './first';
export type { MessageCatalogue } from './languages';

/** Every text of the console, in the chosen language. */
export const STR: MessageCatalogue = await textsOf(LOADED_LANG);
