/*
 * Draws a swatch for each colour of the kit, taken from `colors` itself.
 */
import { colors } from '../components/kit';
import styles from './gallery.module.css';
import type { GallerySection } from './section';

/**
 * These three are no single colours: a list, a group and the shadow that the swatches wear.
 */
const { sideFallbacks, chance, shadowCard, ...plain } = colors;
/**
 * List entries get their index as name, so the first is `side 0`.
 */
const SWATCHES: [name: string, value: string][] = [
  ...Object.entries(plain),
  ...sideFallbacks.map((value, index): [string, string] => [`side ${index}`, value]),
  ...Object.entries(chance),
];

export default {
  title: 'Colours',
  Content: () => (
    <div className={styles.swatches}>
      {SWATCHES.map(([name, background]) => (
        <div key={name} className={styles.swatch}>
          <span className={styles.colour} style={{ background, boxShadow: shadowCard }} />
          {name}
        </div>
      ))}
    </div>
  ),
} satisfies GallerySection;
