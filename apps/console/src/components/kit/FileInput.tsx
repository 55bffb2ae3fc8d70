import type { Ref } from 'react';

interface FileInputProps {
  /** The types of files, as in HTML. */
  accept: string;
  onFile: (file: File) => void;
  label?: string;
  disabled?: boolean;
  ref: Ref<HTMLInputElement>;
}

/** Lets the streamer choose a file. It is not drawn: a button beside it clicks on it. */
export function FileInput({ label, onFile, ...input }: FileInputProps) {
  return (
    <input
      {...input}
      type="file"
      hidden
      aria-label={label}
      onChange={({ target }) => {
        const file = target.files?.[0];
        // The same file can be chosen again.
        target.value = '';
        if (file) onFile(file);
      }}
    />
  );
}
