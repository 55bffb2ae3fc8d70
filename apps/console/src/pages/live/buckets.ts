import { UNCLASSIFIED_BUCKET_KEY, UNSPECIFIED_BUCKET_KEY } from '@kelvo/protocol';
import { STR } from '../../locales/first';
import { readableSideLabel } from '../../store/room/seatNames';

/** Older records name these two with a label instead of a key. */
const STORED_UNCLASSIFIED_LABEL = '未分類/公版收入';
const STORED_UNSPECIFIED_LABEL = '落水(未指定主播)';

type Key = string | null | undefined;

export function isUnspecifiedBucket(label: string, key?: Key): boolean {
  return key === UNSPECIFIED_BUCKET_KEY || label === STORED_UNSPECIFIED_LABEL;
}

/** The name of a receiver of gifts; gifts that were nobody's have a name in the console's language. */
export function localizeBucketLabel(label: string, key?: Key): string {
  const { bucketUnspecified, bucketUnclassified } = STR.liveData;
  if (isUnspecifiedBucket(label, key)) return bucketUnspecified;
  const isUnclassified = key === UNCLASSIFIED_BUCKET_KEY || label === STORED_UNCLASSIFIED_LABEL;
  return isUnclassified ? bucketUnclassified : readableSideLabel(label);
}
