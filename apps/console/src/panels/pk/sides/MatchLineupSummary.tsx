import { PK_SIDE_LETTERS } from '@kelvo/protocol';
import { GameRosterList, GameRosterRow } from '../../../components/blocks/hosts/GameRosterList';
import { GameRosterSection } from '../../../components/blocks/hosts/gameRoster';
import { readableInk } from '../../../components/kit';
import { STR } from '../../../locales';
import { rosterEntryAvatar, slotAssignments } from '../../../store/hosts/hostRoster';
import { pkSideHostName } from '../../../store/hosts/pkSideNames';
import { sideColor } from '../../common/pkSides';
import { useLiveHosts } from '../hosts';

const SIDES = PK_SIDE_LETTERS.slice(0, 2);

/** The two hosts of TikTok's own match. */
export function MatchLineupSummary() {
  const { profiles, entries } = useLiveHosts();
  const { panelTitle, hint, unassigned } = STR.hostLineup;
  return (
    <GameRosterSection title={panelTitle} hint={hint}>
      <GameRosterList
        label={panelTitle}
        rows={slotAssignments(SIDES, profiles, entries).map((seat) => ({ id: seat.slot, ...seat }))}
      >
        {({ slot, profile, entry }) => (
          <GameRosterRow
            position={<span style={{ color: readableInk(sideColor(slot)) }}>{slot}</span>}
            name={pkSideHostName(slot, profiles, entries) ?? unassigned}
            avatarUrl={entry ? rosterEntryAvatar(entry) : profile?.avatarUrl}
          />
        )}
      </GameRosterList>
    </GameRosterSection>
  );
}
