import { type HostProfile, PK_SIDE_LETTERS, type PkScore, type PkSide } from '@kelvo/protocol';

/** The names that rooms of all languages and ages give the sides of a PK duel by themselves. */
const TEAM_LABELS = [
  '紅隊',
  '藍隊',
  '黃隊',
  '綠隊',
  '紫隊',
  '粉隊',
  '深藍隊',
  '翠綠隊',
  '红队',
  '蓝队',
  '黄队',
  '绿队',
  '紫队',
  '粉队',
  '深蓝队',
  '翠绿队',
];

/** Followed by the side's letter. */
const LABEL_PREFIXES = [
  'Host ',
  'Хост ',
  'Стример ',
  'Chủ phòng ',
  'مضيف ',
  'Anfitrión ',
  '配信者',
  '호스트 ',
  'Hos ',
  'โฮสต์ ',
  'Boshlovchi ',
];

const DEFAULT_LABELS: ReadonlySet<string> = new Set([
  '',
  ...TEAM_LABELS,
  ...PK_SIDE_LETTERS.flatMap((side) => [
    side,
    `${side} 隊`,
    ...LABEL_PREFIXES.map((prefix) => `${prefix}${side}`),
  ]),
]);

export function isPkDefaultSideLabel(label: string | null | undefined): boolean {
  return DEFAULT_LABELS.has((label ?? '').trim());
}

type SeatProfile = Pick<HostProfile, 'slot' | 'handle' | 'nickname'>;

/** The sides for which no host was chosen, so that viewers read a name that says nothing. */
export function pkDefaultNameSides(
  scores: readonly Pick<PkScore, 'side' | 'label'>[],
  profiles: readonly SeatProfile[],
): PkSide[] {
  return scores
    .filter(({ side, label }) => {
      const profile = profiles.find(({ slot }) => slot === side);
      return !(profile && hasName(profile)) && isPkDefaultSideLabel(label);
    })
    .map(({ side }) => side);
}

function hasName({ nickname, handle }: SeatProfile): boolean {
  return Boolean(nickname?.trim() || handle?.trim().replace(/^@+/, ''));
}
