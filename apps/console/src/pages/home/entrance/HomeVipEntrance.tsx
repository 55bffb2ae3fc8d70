import type { VipEntranceEntry } from '@kelvo/protocol';
import { type ReactNode, useState } from 'react';
import { usePresets } from '../../../cards/presets';
import { VipEntranceEntryRow } from '../../../components/blocks/VipEntranceEntryRow';
import { BareButton, FoldMark, Panel } from '../../../components/kit';
import { useListParts } from '../../../components/kit/listParts';
import { useCompactStage } from '../../../components/stage/stageSpace';
import { STR } from '../../../locales/first';
import { pageStorage } from '../../../services/pageStorage';
import { storedText } from '../../../services/storedRecord';
import { useConsole } from '../../../store/console';
import { vipFansOf } from '../../../store/tools/entranceVideos';
import { EntrancePreview } from './EntrancePreview';
import styles from './HomeVipEntrance.module.css';

const FOLDED = '1';
const storedFold = storedText('kelvo.home.vipEntranceCollapsed', pageStorage());
const NO_ENTRIES: readonly VipEntranceEntry[] = [];

interface HomeVipEntranceProps {
  /** "main" while the page is about the fans: the list is then never folded. */
  placement?: 'side' | 'main';
  /** Stand in the header in the main place. */
  actions?: ReactNode;
}

/** The fans who have come in, for a streamer who has pinned the tool. */
export function HomeVipEntrance(props: HomeVipEntranceProps) {
  const isPinned = usePresets(({ file }) =>
    file.pinnedOrder.some((pin) => pin.kind === 'interact' && pin.toolId === 'vipEntrance'),
  );
  return isPinned ? <EntrancePanel {...props} /> : null;
}

function EntrancePanel({ placement = 'side', actions }: HomeVipEntranceProps) {
  const [isFolded, setFolded] = useState(() => storedFold.read() === FOLDED);
  const entries = useConsole(({ state }) => state.vipEntrance?.entries ?? NO_ENTRIES);
  const isShownOnStage = useConsole(({ stageWidget }) => stageWidget === 'vipEntrance');
  const isStageHidden = useCompactStage();
  const count = entries.length > 0 ? STR.common.parenSuffix(entries.length) : '';
  const isMain = placement === 'main';

  function fold() {
    storedFold.write(isFolded ? null : FOLDED);
    setFolded(!isFolded);
  }

  return (
    <Panel
      title={STR.interactTools.labels.vipEntrance + count}
      action={isMain ? actions : <FoldButton isFolded={isFolded} onPress={fold} />}
    >
      <div className={styles.content} data-side={!isMain || undefined}>
        {(!isShownOnStage || isStageHidden) && <EntrancePreview />}
        {(isMain || !isFolded) && <EntryList entries={entries} isShort={!isMain} />}
      </div>
    </Panel>
  );
}

function FoldButton({ isFolded, onPress }: { isFolded: boolean; onPress: () => void }) {
  const { homeExpand, homeCollapse } = STR.vipEntrance;
  const label = isFolded ? homeExpand : homeCollapse;
  return (
    <BareButton
      className={styles.fold}
      aria-label={label}
      title={label}
      aria-expanded={!isFolded}
      onClick={onPress}
    >
      <FoldMark isOpen={!isFolded} />
    </BareButton>
  );
}

function EntryList({ entries, isShort }: { entries: readonly VipEntranceEntry[]; isShort: boolean }) {
  const fans = useConsole(({ state }) => vipFansOf(state));
  const isOffline = useConsole(({ status }) => status !== 'open');
  const { drawn, more } = useListParts(entries);
  if (entries.length === 0) return <p className={styles.empty}>{STR.vipEntrance.logEmpty}</p>;
  return (
    <div className={styles.list} data-short={isShort || undefined}>
      {drawn.map((entry) => (
        <VipEntranceEntryRow
          key={entry.handle}
          entry={entry}
          fan={fans.find(({ handle }) => handle === entry.handle)}
          offline={isOffline}
        />
      ))}
      {more}
    </div>
  );
}
