/*
 * Lists the skins on offer and draws their pictures, for the picker as well as for frames of the
 * streamer's own. SkinThumb and CustomThumb both end in FramePicture; only CustomThumb handles a
 * picture that fails to load.
 */
import { BORDER_SKINS_DATA, type BorderSkin, ownValue } from '@kelvo/protocol';
import { useState } from 'react';
import { publicAsset } from '../../../components/kit';
import { STR } from '../../../locales';
import styles from './skins.module.css';

/**
 * Only an explicit false leaves a skin out; one without the flag is offered.
 */
export const SELECTABLE_SKINS = BORDER_SKINS_DATA.filter(({ selectable }) => selectable !== false);

export function skinName({ id, name }: BorderSkin): string {
  // The locale's name wins; a skin that it doesn't list keeps the name from its data.
  return ownValue<string>(STR.skinPicker.names, id) ?? name;
}

export function SkinThumb({ skin: { thumbnail, image }, size }: { skin: BorderSkin; size: number }) {
  return <FramePicture src={publicAsset(thumbnail ?? image)} size={size} />;
}

interface CustomThumbProps {
  url: string | null | undefined;
  size: number;
}

/** A frame of the streamer's own; a place for one where there is none, or where it can't be loaded. */
export function CustomThumb({ url, size }: CustomThumbProps) {
  // The address that failed, not a mere flag: when `url` changes, the new one is tried at once
  // without a reset.
  const [missingUrl, setMissingUrl] = useState<string>();
  if (url && url !== missingUrl) {
    return <FramePicture src={url} size={size} onError={() => setMissingUrl(url)} />;
  }
  return (
    <span
      className={styles.placeholder}
      style={{ inlineSize: size, blockSize: size, fontSize: size / 2 }}
      aria-hidden="true"
    >
      +
    </span>
  );
}

interface FramePictureProps {
  src: string;
  size: number;
  onError?: () => void;
}

function FramePicture({ src, size, onError }: FramePictureProps) {
  return (
    <img
      src={src}
      alt=""
      width={size}
      height={size}
      decoding="async"
      draggable={false}
      className={styles.picture}
      onError={onError}
    />
  );
}
