/** Stands for someone whose picture could not be found. */
export function DefaultAvatarGlyph({ size }: { size: number }) {
  const side = Math.round(size * 0.82);
  return (
    <svg width={side} height={side} viewBox="0 0 24 24" fill="currentColor" aria-hidden="true">
      <circle cx="12" cy="8.8" r="4.6" />
      <path d="M3.7 24v-.6a8.3 8.3 0 0 1 16.6 0v.6z" />
    </svg>
  );
}
