import { UNCLASSIFIED_BUCKET_KEY } from '@kelvo/protocol';
import { type Dispatch, memo, type SetStateAction, useMemo } from 'react';
import { Input, Select, type SelectOption } from '../../../components/kit';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import { useSteady } from '../reading';
import styles from './Filters.module.css';
import { type FeedFilter, marksOf, receiversIn } from './feed';
import type { Receivers } from './receivers';

interface FiltersProps {
  filter: FeedFilter;
  onChange: Dispatch<SetStateAction<FeedFilter>>;
}

/** Which gifts to show: all there are to choose from follow what has come in. */
export function Filters({ receivers, ...props }: FiltersProps & { receivers: Receivers }) {
  const gifts = useConsole(({ recentGifts }) => recentGifts);
  const ranked = useConsole(({ state }) => state.sessionRank?.hosts);
  const entries = useConsole(({ state }) => state.attributionReassign?.entries);
  const found = useMemo(
    () => ({
      giftNames: [...new Set(gifts.map(({ giftName }) => giftName))],
      ...receiversIn(gifts, ranked ?? [], marksOf(entries), receivers.sideNames),
    }),
    [gifts, ranked, entries, receivers],
  );
  return <FilterFields {...props} found={useSteady(found)} />;
}

type Found = ReturnType<typeof receiversIn> & { giftNames: string[] };

const FilterFields = memo(function FilterFields({
  filter,
  onChange,
  found,
}: FiltersProps & { found: Found }) {
  const { filterAll, searchPlaceholder, hostFilter, giftHeader } = STR.giftLedger;
  const { audienceAllHosts, audienceUnassigned } = STR.liveData;
  const change = (part: Partial<FeedFilter>) => onChange((last) => ({ ...last, ...part }));
  const gifts = found.giftNames.map((name) => ({ value: name, label: name }));
  const hosts = found.hosts.map(({ key, name }) => ({ value: key, label: name }));
  if (found.hasUnassigned || filter.host === UNCLASSIFIED_BUCKET_KEY) {
    hosts.unshift({ value: UNCLASSIFIED_BUCKET_KEY, label: audienceUnassigned });
  }
  const hostName = filter.host.replace(/^(host|name):/, '');
  return (
    <div className={styles.filters}>
      <Select
        ariaLabel={giftHeader}
        value={filter.gift}
        options={[{ value: '', label: filterAll }, ...withChosen(gifts, filter.gift, filter.gift)]}
        onChange={(gift) => change({ gift })}
      />
      <Input
        value={filter.viewer}
        placeholder={searchPlaceholder}
        aria-label={searchPlaceholder}
        onChange={({ target }) => change({ viewer: target.value })}
      />
      <div className={styles.host}>
        {!filter.host && (
          <span className={styles.prompt} aria-hidden="true">
            <span>{hostFilter}</span>
            <span>{audienceAllHosts}</span>
          </span>
        )}
        <Select
          ariaLabel={hostFilter}
          value={filter.host}
          options={[{ value: '', label: audienceAllHosts }, ...withChosen(hosts, filter.host, hostName)]}
          onChange={(host) => change({ host })}
        />
      </div>
    </div>
  );
});

/** A field says what it is set to, also when no gift in the records fits any more. */
function withChosen(options: SelectOption[], value: string, label: string): SelectOption[] {
  const isOffered = !value || options.some((option) => option.value === value);
  return isOffered ? options : [...options, { value, label }];
}
