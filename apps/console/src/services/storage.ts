/** What the console uses of a page's storage; tests bring their own. */
export type PageStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;
