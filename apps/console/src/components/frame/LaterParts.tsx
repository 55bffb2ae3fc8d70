/*
 * Mounts the dialogs and startup work that live beside the pages, and initialises the catalogue's
 * read store on mount. Separate boundaries keep failures apart: the links dialog leaves a visible
 * line when it fails, while the other two groups disappear without a notice. The parent decides
 * whether the links dialog is open.
 */
import { useEffect } from 'react';
import { TOOLS } from '../../catalogue/interactTools';
import { listedScoringGames } from '../../catalogue/scoringGames';
import { catalogReadStore } from '../../store/room/catalogRead';
import { VipEntranceVideoSync } from '../blocks/VipEntranceVideoSync';
import { useHwCheckOnStartup } from '../hardwareCheck/check';
import { OverlayLinksModal } from '../stage/links/OverlayLinksModal';
import { UpdateDialog } from '../updates/UpdateDialog';
import { WhatsNewDialog } from '../whatsNew/WhatsNewDialog';
import { availableCatalog } from './newItems';
import { PartBoundary } from './PartBoundary';

interface LaterPartsProps {
  isLinksOpen: boolean;
  onCloseLinks: () => void;
}

/** What the first page does without: loaded once the window has come to rest, or when it is asked for. */
export default function LaterParts({ isLinksOpen, onCloseLinks }: LaterPartsProps) {
  // An effect may return only a cleanup function, so void drops whatever init gives back.
  useEffect(() => void catalogReadStore.init(availableCatalog(listedScoringGames(), TOOLS)), []);
  return (
    <>
      <PartBoundary>
        <OverlayLinksModal open={isLinksOpen} onClose={onCloseLinks} />
      </PartBoundary>
      <PartBoundary notice="none">
        <UpdateDialog />
        <WhatsNewDialog />
      </PartBoundary>
      <PartBoundary notice="none">
        <VipEntranceVideoSync />
        <HwCheckOnStartup />
      </PartBoundary>
    </>
  );
}

/**
 * A component of its own, so that an error thrown by the hook is caught by the boundary around it;
 * called in LaterParts, the hook would sit above these boundaries.
 */
function HwCheckOnStartup() {
  useHwCheckOnStartup();
  return null;
}
