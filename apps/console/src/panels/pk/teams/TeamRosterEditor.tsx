import type { AudienceTeam, TeamRosterMember } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { GameRosterList, GameRosterRow } from '../../../components/blocks/hosts/GameRosterList';
import { GameRosterSection } from '../../../components/blocks/hosts/gameRoster';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { Button, colors, Hint, Input, readableInk, Select } from '../../../components/kit';
import { readingAccounts } from '../../../components/kit/direction';
import { useKeyedFlash, usePendingFlash } from '../../../components/kit/flash';
import { useSentForm } from '../../../components/kit/sentForm';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import {
  findDuplicateEntry,
  handleKey,
  parseHandleInput,
  rosterEntryAvatar,
  rosterEntryName,
} from '../../../store/hosts/hostRoster';
import { toastNotConnected } from '../../../store/sending/sending';
import { sideLabel } from '../../common/pkSides';
import { HostSlotAssignmentWarning } from './HostSlotAssignmentWarning';
import { addMember, entryToMember, removeMember } from './members';
import { TeamGifts } from './TeamGifts';
import styles from './TeamRosterEditor.module.css';
import { type TeamRosters, useTeamRosters } from './teamRosters';

/** Who is in which team of the audience game. */
export function TeamRosterEditor() {
  const rosters = useTeamRosters();
  const { panelTitle, helpHint } = STR.teamRoster;
  if (rosters.teams.length === 0) return null;
  return (
    <GameRosterSection title={panelTitle} help={helpHint}>
      <HostSlotAssignmentWarning isConfig />
      <div className={styles.teams}>
        {rosters.teams.map((team) => (
          <TeamCard key={team.side} team={team} rosters={rosters} />
        ))}
      </div>
    </GameRosterSection>
  );
}

interface TeamCardProps {
  team: AudienceTeam;
  rosters: TeamRosters;
}

function TeamCard({ team, rosters }: TeamCardProps) {
  const isGiftBound = useConfigState(({ teams }) => teams?.assignMode === 'giftBind');
  const [removed, flashRemoved] = useKeyedFlash<string>();
  const texts = STR.teamRoster;

  function remove({ handle }: TeamRosterMember) {
    flashRemoved(handle);
    void rosters.edit(team.side, (roster) => removeMember(roster, handle), STR.feedback.removed);
  }

  return (
    <section className={styles.team}>
      <h4 className={styles.name}>
        <bdi style={{ color: readableInk(team.color || colors.brandSolid) }}>
          {sideLabel(team.side, team.name)}
        </bdi>{' '}
        · {texts.memberCountLabel(team.roster.length)}
      </h4>
      <h5 className={styles.heading}>{texts.title}</h5>
      <GameRosterList
        label={texts.title}
        rows={team.roster.map((member) => ({ id: member.handle, ...member }))}
      >
        {(member) => (
          <MemberRow member={member} isLeaving={member.handle === removed} onRemove={() => remove(member)} />
        )}
      </GameRosterList>
      <RosterChoice team={team} rosters={rosters} />
      <HandleEntry team={team} rosters={rosters} />
      {isGiftBound ? <TeamGifts side={team.side} /> : <Hint>{texts.byHostPlaceholder}</Hint>}
    </section>
  );
}

interface MemberRowProps {
  member: TeamRosterMember;
  isLeaving: boolean;
  onRemove: () => void;
}

function MemberRow({ member, isLeaving, onRemove }: MemberRowProps) {
  const host = findDuplicateEntry(useRoster(), member.handle);
  const name = member.nickname || `@${handleKey(member.handle)}`;
  const { removeLabel } = STR.hostRoster;
  return (
    <GameRosterRow
      name={name}
      avatarUrl={host && rosterEntryAvatar(host)}
      style={isLeaving ? { opacity: 0.4 } : undefined}
      trailing={
        <Button tone="danger-quiet" ariaLabel={`${removeLabel} ${name}`} onClick={onRemove}>
          {removeLabel}
        </Button>
      }
    />
  );
}

const ADDED_MARK_MS = 900;
/** As wide with two hosts as with a hundred. */
const CHOICE_STYLE = { flex: '0 1 280px' };

/** Hosts of the roster who are in no team yet. */
function RosterChoice({ team, rosters }: TeamCardProps) {
  const [isAdded, markAdded] = usePendingFlash(ADDED_MARK_MS);
  const free = useRoster().filter(({ handle }) => handleKey(handle) !== '' && !rosters.isMember(handle));
  const { fromLibraryLabel } = STR.teamRoster;
  if (free.length === 0) return null;

  async function add(handle: string) {
    const host = free.find((each) => handleKey(each.handle) === handle);
    if (host && (await rosters.edit(team.side, (roster) => addMember(roster, entryToMember(host)))))
      markAdded();
  }

  return (
    <div className={styles.line}>
      <Select
        value=""
        ariaLabel={fromLibraryLabel}
        style={CHOICE_STYLE}
        options={[
          { value: '', label: fromLibraryLabel },
          ...free.map((host) => ({ value: handleKey(host.handle), label: rosterEntryName(host) })),
        ]}
        onChange={add}
      />
      {isAdded && <span className={styles.added}>✓</span>}
    </div>
  );
}

/** For a host who is not in the roster. */
function HandleEntry({ team, rosters }: TeamCardProps) {
  const [typed, type, send] = useSentForm('');
  const [isAdding, flashAdding] = usePendingFlash();
  const { manualHandlePlaceholder, addButton } = STR.teamRoster;
  const handle = parseHandleInput(typed) ?? handleKey(typed);
  const isMember = handle !== '' && rosters.isMember(handle);

  function add() {
    if (useConsole.getState().status !== 'open') {
      toastNotConnected();
      return;
    }
    if (handle === '' || rosters.isMember(handle)) return;
    void send(rosters.edit(team.side, (roster) => addMember(roster, { handle }), STR.feedback.added));
    flashAdding();
  }

  return (
    <>
      <div className={styles.line}>
        <Input
          aria-label={manualHandlePlaceholder}
          placeholder={manualHandlePlaceholder}
          value={typed}
          onChange={({ target }) => type(target.value)}
          onKeyDown={({ key, nativeEvent }) => key === 'Enter' && !nativeEvent.isComposing && add()}
        />
        <Button pending={isAdding} disabled={handle === '' || isMember} onClick={add}>
          {addButton}
        </Button>
      </div>
      {isMember && <Hint role="status">{readingAccounts(STR.addHostModal.duplicateHint(handle))}</Hint>}
    </>
  );
}
