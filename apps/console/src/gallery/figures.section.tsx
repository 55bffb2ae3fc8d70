/*
 * Shows figures at several sizes, with and without label, unit and tone, including large numbers
 * and long names that strain the layout.
 */
import { Figure, FigureRow } from '../components/kit';
import { State } from './State';
import type { GallerySection } from './section';

export default {
  title: 'Figures',
  // Amounts are passed as numbers, while times and the percentage come as finished text. Both
  // sides take their tone from CSS variables.
  Content: () => (
    <>
      <State name="A report">
        <FigureRow>
          <Figure size={48} label="Total diamonds" value={48_307_215} unit="diamonds" />
          <Figure size={24} label="Identified donors" value={3482} unit="donors" />
          <Figure size={24} label="Duration" value="03:07" />
        </FigureRow>
      </State>
      <State name="A round">
        <FigureRow>
          <Figure label="Remaining" value="04:37" />
          <Figure label="Penelope the Unstoppable" value={12_845_350} tone="var(--c-side-0)" />
          <Figure label="深夜不睡覺的阿明大哥" value={9_730_120} tone="var(--c-side-1)" />
        </FigureRow>
      </State>
      <State name="In a line">
        <Figure size={14} value={18_549_970} unit="diamonds" />
        <Figure size={14} value="38.4%" />
      </State>
    </>
  ),
} satisfies GallerySection;
