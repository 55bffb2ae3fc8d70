import { type KeyboardEvent, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { Input, SettingsField, TextArea } from '../../../components/kit';
import { STR } from '../../../locales';

const { luckyFans: texts, giftLedger } = STR;

interface SearchedNamesProps {
  label: string;
  /** One name per line. */
  text: string;
  disabled: boolean;
  onChange: (text: string) => void;
}

/** A list that may be as long as the audience: a search leaves those who are meant; Enter goes to them in the list. */
export function SearchedNames({ label, text, disabled, onChange }: SearchedNamesProps) {
  const [search, setSearch] = useState('');
  const area = useRef<HTMLTextAreaElement>(null);
  const query = search.trim().toLowerCase();
  const lines = text.split('\n');
  const isMeant = (line: string) => line.toLowerCase().includes(query);

  function showInList(event: KeyboardEvent) {
    const place = lines.findIndex(isMeant);
    if (event.key !== 'Enter' || event.nativeEvent.isComposing || !query || place < 0) return;
    // The list, which has the focus by then, would get a new line.
    event.preventDefault();
    flushSync(() => setSearch(''));
    const start = lines.slice(0, place).join('\n').length + Math.min(place, 1);
    area.current?.setSelectionRange(start, start);
    area.current?.focus();
  }

  return (
    <SettingsField label={label}>
      <Input
        type="search"
        value={search}
        placeholder={giftLedger.searchPlaceholder}
        aria-label={giftLedger.searchPlaceholder}
        onChange={({ target }) => setSearch(target.value)}
        onKeyDown={showInList}
      />
      <TextArea
        ref={area}
        rows={6}
        dir="auto"
        aria-label={texts.updateEntriesButton}
        placeholder={query ? undefined : texts.entriesPlaceholder}
        value={query ? lines.filter(isMeant).join('\n') : text}
        readOnly={query !== ''}
        disabled={disabled}
        onChange={({ target }) => onChange(target.value)}
      />
    </SettingsField>
  );
}
