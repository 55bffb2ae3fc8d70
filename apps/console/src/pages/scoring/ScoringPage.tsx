import { useEffect } from 'react';
import { isSaved } from '../../cards/card';
import { usePresets } from '../../cards/presets';
import { Column } from '../../components/frame/Column';
import { PageNotice } from '../../components/frame/PageNotice';
import { Button, TrophyIcon } from '../../components/kit';
import { STR } from '../../locales';
import { ScoringEditor } from './ScoringEditor';

/** Where the streamer sets up the cards. */
export default function ScoringPage() {
  const { init } = usePresets.getState();
  const loaded = usePresets((cards) => cards.loaded);
  const loadError = usePresets((cards) => cards.loadError);
  const hasCard = usePresets(({ selectedSlotId }) => selectedSlotId !== null);

  useEffect(() => void init(), [init]);
  useEffect(() => {
    if (!loaded || hasCard) return;
    const { file, setSelectedSlotId } = usePresets.getState();
    const card = file.presets.find((slot) => !isSaved(slot)) ?? file.presets[0];
    if (card) setSelectedSlotId(card.id);
  }, [loaded, hasCard]);

  if (loaded) return hasCard && <ScoringEditor />;
  // Empty cards in place of the streamer's own would look like lost ones.
  if (!loadError) return null;
  return (
    <Column>
      <PageNotice
        icon={<TrophyIcon />}
        text={STR.settingsTransfer.errorPresetsUnreadable}
        action={<Button onClick={() => void init()}>{STR.reportOverview.retry}</Button>}
      />
    </Column>
  );
}
