/*
 * Lists the biggest donors of the session and lets the operator narrow them to one host or open
 * one donor's breakdown. Nothing is ranked or filtered here: each choice goes to the room as a
 * command, and the list changes when the room's state does. The chosen host and the opened donor
 * therefore live in that state, and only the progress of the command is local.
 */
import { type SessionRankHost, UNCLASSIFIED_BUCKET_KEY } from '@kelvo/protocol';
import { useState } from 'react';
import { Banner, BareButton, Hint, Select } from '../../../components/kit';
import { readingArrows } from '../../../components/kit/direction';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import { localizeBucketLabel } from '../buckets';
import { Diamonds, EmptyNote } from './parts';
import styles from './SessionAudience.module.css';

/**
 * Used in the hint until the room states its own limit.
 */
const TOP_DONORS = 50;

/** Who has given most in the whole session. The room server ranks them, for all hosts or for one. */
export function SessionAudience() {
  const rank = useConsole(({ state }) => state.sessionRank);
  const isOpen = useConsole(({ status }) => status === 'open');
  const { isPending, hasFailed, select } = useSelection();
  // Before the first ranking arrives the defaults give an empty list for all hosts. complete has
  // no default on purpose of the check below: only an explicit false shows the warning, not a
  // missing value.
  const { hostKey = null, hosts = [], entries = [], detail, topN = TOP_DONORS, complete } = rank ?? {};
  const isLocked = isPending || !isOpen;
  const texts = STR.liveData;
  return (
    <>
      <Select
        ariaLabel={texts.audienceHostFilter}
        value={hostKey ?? ''}
        options={[
          { value: '', label: texts.audienceAllHosts },
          ...hosts.map((host) => ({ value: host.key, label: hostName(host) })),
        ]}
        disabled={isLocked}
        onChange={(key) => select(key || null, null)}
      />
      <Hint>{texts.audienceTopHint(topN)}</Hint>
      {complete === false && <Banner tone="warning">{texts.audienceSinceUpgrade}</Banner>}
      {hasFailed && (
        <Banner tone="warning" role="alert">
          {STR.giftLedger.reassignErrorSendFailed}
        </Banner>
      )}
      {entries.length === 0 && <EmptyNote>{texts.emptyNoEntries}</EmptyNote>}
      <ol className={styles.donors}>
        {entries.map(({ id, name, diamonds }, place) => {
          // The state holds the breakdown of a single donor, so opening one closes the other.
          const details = detail?.id === id ? detail.hosts : undefined;
          return (
            <li key={id}>
              <BareButton
                className={styles.donor}
                aria-expanded={details !== undefined}
                title={texts.audienceDetails(name)}
                disabled={isLocked}
                onClick={() => select(hostKey, details ? null : id)}
              >
                <span className={styles.place}>#{place + 1}</span>
                <span className={styles.name}>
                  {readingArrows(details ? '▾' : '▸')} <bdi>{name}</bdi>
                </span>
                <Diamonds amount={diamonds} />
              </BareButton>
              {details?.map((host) => (
                <div key={host.key} className={styles.detail}>
                  <bdi className={styles.name}>{hostName(host)}</bdi>
                  <Diamonds amount={host.diamonds} />
                </div>
              ))}
            </li>
          );
        })}
      </ol>
    </>
  );
}

/**
 * Gifts without a classified receiver have their own wording in this tab, so that key is tested
 * before the shared labels are asked.
 */
function hostName({ key, name }: SessionRankHost): string {
  return key === UNCLASSIFIED_BUCKET_KEY ? STR.liveData.audienceUnassigned : localizeBucketLabel(name, key);
}

/** The choice stands in the room; one at a time is on its way there. */
function useSelection() {
  const [isPending, setPending] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  // Host and donor are sent together, so a caller passes on the one that should stay. Picking a
  // host sends null for the donor, which closes the breakdown. If the command is refused, the
  // former choice remains visible beside the warning, because nothing was changed ahead of the
  // answer.
  async function select(hostKey: string | null, userId: string | null) {
    setPending(true);
    setFailed(false);
    const command = { cmd: 'sessionRank.select', hostKey, userId } as const;
    const { ok } = await useConsole.getState().sendCmdAwaitAck(command);
    setPending(false);
    setFailed(!ok);
  }
  return { isPending, hasFailed, select };
}
