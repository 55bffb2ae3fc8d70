import subsetFont from 'subset-font';

/** All characters that a font may have: those that one lacks are passed over. */
const EVERY_CHARACTER = Array.from({ length: 0xd800 - 0x20 }, (_, code) => String.fromCharCode(code + 0x20))
  .concat(['\uf8ff', '\ufb01', '\ufb02'])
  .join('');

/** Leaves out the weights that the console does not use: the typeface is among the largest files of the start. */
export function usedWeights() {
  return {
    name: 'used-weights',
    apply: 'build',
    async generateBundle(_options, bundle) {
      const fonts = Object.values(bundle).filter(({ fileName }) => fileName.endsWith('.woff2'));
      await Promise.all(
        fonts.map(async (font) => {
          const variationAxes = { wght: { min: 400, max: 900 } };
          font.source = await subsetFont(Buffer.from(font.source), EVERY_CHARACTER, {
            targetFormat: 'woff2',
            variationAxes,
          });
        }),
      );
    },
  };
}
