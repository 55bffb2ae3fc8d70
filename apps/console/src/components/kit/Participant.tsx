import { displayInitial } from '@kelvo/protocol';
import { type CSSProperties, type ReactNode, useState } from 'react';
import { groupDigits } from '../../locales/digits';
import styles from './Participant.module.css';
import { placeColor } from './theme';

const LEADING_AT_SIGNS = /^@+/;

/** The letter that stands for someone without a picture. */
export function avatarInitial(name: string): string {
  return displayInitial(name.trim().replace(LEADING_AT_SIGNS, '')).toUpperCase() || '?';
}

/** Always the same colour for the same name. */
export function avatarColor(name: string): string {
  let hash = 0;
  for (const character of name.trim()) hash = (hash * 31 + character.codePointAt(0)!) % 2 ** 32;
  return placeColor(hash);
}

interface ParticipantAvatarProps {
  src?: string | null;
  name: string;
  /** Width and height in px. */
  size?: number;
  style?: CSSProperties;
}

export function ParticipantAvatar({ src, ...avatar }: ParticipantAvatarProps) {
  // Someone else's face must not stay while the next one loads.
  return src ? <Portrait key={avatar.name} src={src} {...avatar} /> : <Initial {...avatar} />;
}

/** Whatever is shown stays until another picture of the same person has come. */
function Portrait({ src, ...avatar }: ParticipantAvatarProps & { src: string }) {
  const { size = 32, style } = avatar;
  const [missingSrc, setMissingSrc] = useState<string | null>(null);
  const isMissing = missingSrc !== null;
  return (
    <>
      {isMissing && <Initial {...avatar} />}
      {missingSrc !== src && (
        <img
          className={styles.avatar}
          src={src}
          alt=""
          hidden={isMissing}
          // A picture that can't be seen would never load.
          loading={isMissing ? 'eager' : 'lazy'}
          style={{ inlineSize: size, blockSize: size, ...style }}
          onLoad={() => setMissingSrc(null)}
          onError={() => setMissingSrc(src)}
        />
      )}
    </>
  );
}

function Initial({ name, size = 32, style }: Omit<ParticipantAvatarProps, 'src'>) {
  return (
    <span
      aria-hidden="true"
      className={styles.avatar}
      style={{
        inlineSize: size,
        blockSize: size,
        fontSize: Math.round(size * 0.44),
        background: avatarColor(name),
        ...style,
      }}
    >
      {avatarInitial(name)}
    </span>
  );
}

/** Stands below a name; nothing where there is no account. */
export function AccountLine({ handle }: { handle: string | null | undefined }) {
  const account = handle?.trim().replace(LEADING_AT_SIGNS, '');
  if (!account) return null;
  return (
    <div className={styles.handle}>
      <bdi dir="ltr">@{account}</bdi>
    </div>
  );
}

interface ParticipantNameProps {
  name: string;
  handle?: string | null | undefined;
  /** Stands after the name. */
  badge?: ReactNode;
  muted?: boolean;
}

/** Who somebody is, as it stands beside the picture. */
export function ParticipantName({ name, handle, badge, muted = false }: ParticipantNameProps) {
  return (
    <div className={styles.who} title={name}>
      <div className={styles.nameLine}>
        <span dir="auto" className={styles.name} data-muted={muted || undefined}>
          {name}
        </span>
        {badge}
      </div>
      <AccountLine handle={handle} />
    </div>
  );
}

interface ParticipantRowProps extends ParticipantNameProps {
  avatarUrl?: string | null;
  /** In place of the usual avatar; null for none. */
  avatar?: ReactNode;
  avatarSize?: number;
  score?: number | string | null;
  trailing?: ReactNode;
  /** Rings the row of whoever it is about right now. */
  current?: boolean;
}

/** One host, fan or seat of a list. */
export function ParticipantRow({
  name,
  avatarUrl,
  avatarSize,
  avatar = <ParticipantAvatar src={avatarUrl} name={name} size={avatarSize} />,
  score,
  trailing,
  current = false,
  ...who
}: ParticipantRowProps) {
  return (
    <div className={styles.row} data-current={current || undefined}>
      {avatar}
      <ParticipantName name={name} {...who} />
      {score != null && (
        <span className={styles.score}>{typeof score === 'number' ? groupDigits(score) : score}</span>
      )}
      {trailing}
    </div>
  );
}

interface NamedRow {
  name: string;
  handle?: string | null;
}

/** For each row, whether its handle has to tell it apart from another of the same name. */
export function rowsNeedingHandle(rows: readonly NamedRow[]): boolean[] {
  const keys = rows.map(({ name }) => name.trim().toLowerCase());
  const counts = new Map<string, number>();
  for (const key of keys) counts.set(key, (counts.get(key) ?? 0) + 1);
  return rows.map(({ handle }, index) => Boolean(handle?.trim()) && counts.get(keys[index]!)! > 1);
}
