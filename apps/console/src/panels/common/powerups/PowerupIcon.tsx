/*
 * Draws a power-up as a square picture, from the public asset named after its kind.
 */
import type { PkPowerupKind } from '@kelvo/protocol';
import { publicAsset, ThumbImg } from '../../../components/kit';

export function PowerupIcon({ kind, size }: { kind: PkPowerupKind; size: number }) {
  return <ThumbImg src={publicAsset(`styles/pkPowerup/${kind}.webp`)} width={size} height={size} />;
}
