import { inTenths } from '../../../locales/digits';
import { ShareBar } from '../../common/chances/ShareBar';
import { figureInSegment, shareOf, textInSegment } from '../../common/chances/shares';
import type { GiftDrawStrings } from '../strings';

/** Least share in per cent of a segment that has room for its name too. */
const NAME_FROM = 24;

export interface ChanceSegment {
  id: string;
  label: string;
  color: string;
  weight: number;
}

interface PrizeDistributionBarProps {
  strings: GiftDrawStrings;
  segments: readonly ChanceSegment[];
  total: number;
}

/** All that a play may end with, each as wide as it is likely. */
export function PrizeDistributionBar({ strings, segments, total }: PrizeDistributionBarProps) {
  const shown = segments.map((segment) => {
    const share = shareOf(segment.weight, total);
    return { ...segment, share, figure: `${inTenths(share)}%` };
  });
  return (
    <ShareBar
      hint={strings.distHint}
      total={
        <>
          {strings.distTotal} <b>100%</b>
        </>
      }
      segments={shown.map(({ share, figure, ...segment }) => ({
        ...segment,
        title: `${segment.label} ${figure}`,
        children: (
          <>
            {figureInSegment(share)}
            {textInSegment(segment.label, share, NAME_FROM)}
          </>
        ),
      }))}
      legend={shown.map(({ id, label, color, figure }) => ({ id, name: label, color, figure }))}
    />
  );
}
