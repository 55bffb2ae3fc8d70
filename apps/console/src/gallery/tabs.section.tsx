/*
 * Shows two tab bars, of three and of nine tabs, that each keep their own active tab.
 */
import { useState } from 'react';
import { NewBadge, TabBar } from '../components/kit';
import type { GallerySection } from './section';

const FEW = ['Round', 'Teams', 'Effects'];
const MANY = [
  'Warm-up',
  'Poll',
  'Lucky fans',
  'Prize wheel',
  'Timer',
  'Top likers',
  'Board',
  'Fishing',
  'Bingo',
];

export default {
  title: 'Tabs',
  Content: () => (
    <>
      <Tabs labels={FEW} />
      <Tabs labels={MANY} />
    </>
  ),
} satisfies GallerySection;

/**
 * Starts on the second label. The badge goes by the id 'Fishing', so only the longer bar has one.
 */
function Tabs({ labels }: { labels: readonly string[] }) {
  const [active, setActive] = useState(labels[1] ?? '');
  return (
    <TabBar
      tabs={labels.map((label) => ({ id: label, label }))}
      active={active}
      onChange={setActive}
      renderBadge={(id) => id === 'Fishing' && <NewBadge entryId="tool:fishing" />}
    />
  );
}
