import { findCatalogGift } from '@kelvo/protocol';
import type { CSSProperties, ReactNode } from 'react';
import { useLiveState } from '../../../commands/targetContext';
import { ParticipantAvatar } from '../../../components/kit';
import { groupDigits } from '../../../locales/digits';
import styles from './Standings.module.css';

/** From so many sides on, each has one line. */
const LINES_FROM = 3;

interface StandingsProps {
  /** How many cards there are. */
  sides: number;
  shares?: ReactNode;
  children: ReactNode;
}

/** Who is on stage and how it stands, to be read from across the room. */
export function Standings({ sides, shares, children }: StandingsProps) {
  return (
    <div className={styles.standings}>
      {shares}
      <div className={styles.teams} data-lines={sides >= LINES_FROM || undefined}>
        {children}
      </div>
    </div>
  );
}

export interface Share {
  id: string;
  points: number;
  color: string;
}

/** A round in one bar: how much of all points each side has. */
export function Shares({ of }: { of: readonly Share[] }) {
  return (
    <div className={styles.shares} aria-hidden="true">
      {of.map(({ id, points, color }) => (
        <span
          key={id}
          className={styles.share}
          style={{ flexGrow: Math.max(0, points), background: color }}
        />
      ))}
    </div>
  );
}

interface StandingProps {
  /** Nobody is there when it is `muted`. */
  name: string;
  muted?: boolean;
  /** Stands for somebody without a picture; null where there is nobody to be shown. */
  initial?: string | null;
  avatarUrl?: string | null | undefined;
  color: string;
  /** What the place is called. */
  place?: ReactNode;
  /** What there is to say about the place, on a line of its own above the name. */
  heading?: ReactNode;
  /** Marks the one who leads or has won, in a word. */
  mark?: ReactNode;
  gift?: ReactNode;
  score: ReactNode;
}

/** One side of a round. */
export function Standing({
  name,
  muted = false,
  initial = name,
  avatarUrl,
  color,
  place,
  heading,
  mark,
  gift,
  score,
}: StandingProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend
    <div
      role="group"
      aria-label={name}
      className={styles.team}
      data-outstanding={Boolean(mark) || undefined}
      style={{ '--side': color } as CSSProperties}
    >
      {heading && <div className={styles.heading}>{heading}</div>}
      <div className={styles.who}>
        {place && <span className={styles.chip}>{place}</span>}
        {initial !== null && <ParticipantAvatar src={avatarUrl} name={initial} size={28} />}
        <span dir="auto" className={styles.name} data-muted={muted || undefined} title={name}>
          {name}
        </span>
        {mark && <span className={styles.badge}>{mark}</span>}
        {gift}
      </div>
      {score}
    </div>
  );
}

interface StandingGiftProps {
  giftId: string | null | undefined;
  /** Says what is missing. */
  emptyLabel: string;
}

/** The gift that counts for the side, or a place for one. */
export function StandingGift({ giftId, emptyLabel }: StandingGiftProps) {
  const gift = useLiveState(({ giftCatalog }) => findCatalogGift(giftCatalog?.items, giftId));
  const name = giftId ? gift?.name || `#${giftId}` : emptyLabel;
  return gift?.icon ? (
    <img className={styles.gift} src={gift.icon} alt={name} title={name} />
  ) : (
    <span role="img" aria-label={name} title={name} className={styles.noGift} />
  );
}

/** Longer ones are drawn smaller. */
const LONG_SCORE = 10;

/** Let a view of its own read the points, so that a gift redraws a number and no more. */
export function StandingScore({ points }: { points: number }) {
  const text = groupDigits(points);
  return (
    <span className={styles.score} data-long={text.length > LONG_SCORE || undefined}>
      {text}
    </span>
  );
}
