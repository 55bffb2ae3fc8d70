/*
 * Draws small pictures at a fixed size, either from a given address or looked up by axis and id.
 */
import styles from './Thumb.module.css';
import { backdropOf, thumbFormat, thumbSrc } from './thumbs';

interface ThumbImgProps {
  src: string;
  width: number;
  height: number;
  backdrop?: string;
}

/** A small packaged picture. One that can't be loaded leaves its place empty. */
export function ThumbImg({ src, width, height, backdrop }: ThumbImgProps) {
  return (
    <img
      key={src}
      src={src}
      alt=""
      width={width}
      height={height}
      loading="lazy"
      decoding="async"
      draggable={false}
      className={styles.thumb}
      style={{ inlineSize: width, blockSize: height, backgroundColor: backdrop }}
      onError={({ currentTarget }) => {
        // Written straight to the element, so drawing again would not undo it; the key on `src`
        // gives another picture a fresh, visible element. Hidden this way, the picture still takes
        // up its space.
        currentTarget.style.visibility = 'hidden';
      }}
    />
  );
}

/** What a style looks like. */
export function Thumb({ axis, id, size }: { axis: string; id: string; size: number }) {
  // The size is the height; 40 with an aspect of 1.5 gives a width of 60.
  return (
    <ThumbImg
      src={thumbSrc(axis, id)}
      width={Math.round(size * thumbFormat(axis).aspect)}
      height={size}
      backdrop={backdropOf(axis, id)}
    />
  );
}
