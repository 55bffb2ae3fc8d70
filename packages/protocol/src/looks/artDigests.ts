/** SHA-256 of each picture of the art manifests. Written by art/draw.mjs. */
export const ART_DIGESTS = {
  '/pk-dividers/divider_chinese.png': '553d66ea89ed668fd5e61baa1af7e9b72a6c84b73792dac20fd5dd7c2c1bd485',
  '/pk-dividers/divider_princess.png': '2cfb06e84518de3cd8e5c91ef6031dff5cf7cc949da1b7f7dee1bcc6709efeb4',
  '/pk-dividers/divider_ink_wash.png': 'db040c9c3065777cc12de6fd1ee77068db73cd962845a7c9c83709647ffeaf79',
  '/pk-dividers/divider_lava.png': '2b872073df7d5759a712dc0915f1e0a781456415c659a0a2a8412a8d51b6ef03',
  '/pk-dividers/divider_lightning_orange.png':
    'da80ccd6a554cbfbb396b29d451fc1038250d049564c40f0b7f9c4afc2783a7f',
  '/pk-dividers/divider_lightning_orange-still.png':
    'ad6bbeb2f06bbeeace2f91c55caaa0606f69b3ff280acd710094254e518ec31d',
  '/pk-dividers/divider_lightning_cyan.png':
    'e851c6471ab5220314f734c40baf2eef092405f290c216a6b718f5ef86649e27',
  '/pk-dividers/divider_lightning_cyan-still.png':
    'e9419c2087e9b832100b649fc2c2b030f93184a1035f2dc60bfbea63a079ef54',
  '/pk-dividers/divider_lightning_purple.png':
    '5a12f39e4f882942fd9ba35bdc6827c1d4eafd1c29df76f7ea801b65cdf461cd',
  '/pk-dividers/divider_lightning_purple-still.png':
    'be36d66647b84cfe6e9d0d25fc20fb3467fa603392c51f03bbb2f3b2ab7002f7',
  '/lagging-scenes/ice_block_v3.png': 'f6a6333d66d5a96aa2239aff61020f33a74369e98d3fb343fa1d493183fbf182',
  '/lagging-scenes/ice_block_v3-poster.png':
    '0ddd215a76c598f2f96197aa4b83b02171be779ab99c23b310eca5cdde47d4c5',
  '/lagging-scenes/prison_bars_v2.png': 'daa2146da08966a51b330d67c26181aeeffd93d92ac29f8f58f5ef5d9a4718e4',
  '/lagging-scenes/prison_bars_v2-poster.png':
    'c2b605a1811ec1e79201a12809b29aa39cf3b95793bf21b127d1b4b90f19cc26',
  '/lagging-scenes/smoke_v2.png': 'cc800422baa7c4d68a33ca2a71f7f60d7192dd6b98855f5b73a3b76fd8e12ad6',
  '/lagging-scenes/smoke_v2-poster.png': '2d3293932e3a02a4cad095fa3a8601577f703cd9a8ab61ffd985ddfcac20220e',
  '/lagging-scenes/chain_v5.png': '05cd2d2814c37aa0a40180cbceb9cd5e396bcff9c65198c0305d9a0b6f6f873a',
  '/lagging-scenes/chain_v5-poster.png': '4fe695c94c6492f60a7f5bb712c3a92b969359e4a969eaf33fe8628f8b61de67',
  '/lagging-scenes/snowflake_v3.png': '87b030bfcb866c1fed78d988aa4b2180274e2c151cbd40da5e29854e651aad1b',
  '/lagging-scenes/snowflake_v3-poster.png':
    'eb3b7e5ddc767a8f2a68cc9560447067f01f061ea102f1a3f6b9c2cc6735f522',
} as const;

/**
 * The paths of the table as a union, so a path that is not listed fails to compile and the type
 * follows the table without an edit of its own. It holds at compile time only: a path that arrives
 * as plain text must be looked up in the table first. Paths start with a slash and include the
 * extension. Not every picture has a companion: the lagging scenes each have a "-poster" one, but
 * among the dividers only the lightning ones have a "-still" one, so a path built by adding
 * "-still" to the lava divider is no member.
 */
export type ArtPath = keyof typeof ART_DIGESTS;
