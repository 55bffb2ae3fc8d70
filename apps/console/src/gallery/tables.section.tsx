/*
 * Shows two tables that can be edited, each with its rows in the state of its own component.
 * `EditTable` gets the rows and a list of columns: `value` or `render` reads a cell from a row,
 * and `onChange` leads to a new array in the state, from which the table is drawn again. In the
 * first table the share of a row depends on the weights of all rows, and in the second a threshold
 * is checked against the other tiers, so one edit can change what other rows show.
 */
import { useMemo, useState } from 'react';
import { SettingsGroup } from '../components/kit';
import { type Column, EditTable } from '../components/kit/editTable';
import type { GallerySection } from './section';

interface Prize {
  /**
   * Has to be unique within the list, as edits find their row by it.
   */
  id: number;
  label: string;
  weight: number;
  color: string;
}

const PRIZES: readonly Prize[] = [
  { id: 1, label: 'Shout-out in tonight’s story', weight: 20, color: '#e0356b' },
  { id: 2, label: 'Pick my next song 🎵', weight: 18, color: '#2f7fe0' },
  { id: 3, label: '主播陪你做深蹲 10 下', weight: 16, color: '#d97706' },
  { id: 4, label: 'رسالة صوتية خاصة', weight: 10, color: '#8a5cf0' },
  { id: 5, label: 'Signed postcard, mailed anywhere in the world', weight: 0, color: '#059669' },
];

const GEAR = ['Basic rod', 'Golden rod', 'Legendary rod'].map((label) => ({ value: label, label }));

/**
 * Two tiers share the threshold 99, so the message about equal thresholds has a case from the
 * start. The chance of 1.5 is why that column is `decimal`.
 */
const TIERS = [
  { id: 'a', name: 'Tier 1', gear: 'Basic rod', threshold: 10, chance: 1 },
  { id: 'b', name: 'Regulars 老朋友', gear: 'Golden rod', threshold: 99, chance: 1.5 },
  { id: 'c', name: 'Legend of the lake', gear: 'Legendary rod', threshold: 99, chance: 3 },
];

type Tier = (typeof TIERS)[number];

/**
 * Read once, when the module loads. Only the presence of the parameter counts, so `?many=0` gives
 * the long list too.
 */
const many = new URLSearchParams(location.search).has('many');

export default {
  title: 'Tables that are edited',
  Content: function Tables() {
    return (
      <>
        <Prizes />
        <Tiers />
      </>
    );
  },
} satisfies GallerySection;

function Prizes() {
  const [prizes, setPrizes] = useState(() => (many ? manyPrizes() : PRIZES));
  const total = prizes.reduce((sum, { weight }) => sum + weight, 0);
  // Kept until `total` changes, which the share column needs: a new name leaves the columns as
  // they are, a weight raised from 20 to 21 builds them anew.
  const columns = useMemo((): Column<Prize>[] => {
    // Takes the rows from the updater and not from `prizes`, because the kept columns may come
    // from an earlier render; with `prizes` they would write old rows back over later edits.
    const change = (id: number, changed: Partial<Prize>) =>
      setPrizes((all) => all.map((prize) => (prize.id === id ? { ...prize, ...changed } : prize)));
    return [
      {
        kind: 'custom',
        label: 'Colour',
        hideLabel: true,
        width: 10,
        render: ({ color }) => <Dot color={color} />,
      },
      {
        kind: 'text',
        label: 'Name',
        hideLabel: true,
        maxLength: 60,
        value: ({ label }) => label,
        onChange: ({ id }, label) => change(id, { label }),
        problem: ({ label }) => (label.trim() ? undefined : 'Give this prize a name.'),
      },
      {
        kind: 'number',
        label: 'Weight',
        min: 0,
        max: 1_000_000,
        steps: { less: 'Lower weight', more: 'Raise weight' },
        value: ({ weight }) => weight,
        onChange: ({ id }, weight) => change(id, { weight }),
      },
      {
        kind: 'custom',
        label: 'Chance',
        width: 56,
        hideLabel: true,
        align: 'figures',
        render: ({ weight }) => <Share part={weight} of={total} />,
      },
    ];
  }, [total]);
  return (
    <SettingsGroup
      title={`Sectors (${prizes.length})`}
      help="The larger the weight, the more often it is drawn."
    >
      <EditTable
        label="Sectors"
        rows={prizes}
        columns={columns}
        add={{
          label: '+ Add Sector',
          onAdd: () => {
            // One above the highest id, so 6 for the ids 1 to 5, and still 6 once 2 is removed,
            // where the length plus one would repeat 5. The leading 0 makes the first id of an
            // empty list 1.
            const id = Math.max(0, ...prizes.map((prize) => prize.id)) + 1;
            setPrizes([...prizes, { id, label: 'New Option', weight: 1, color: '#d97706' }]);
          },
        }}
        remove={{
          label: 'Remove sector',
          // Compares objects and not ids, so `prize` has to be a row of the current `prizes`; an
          // edit replaces the object.
          onRemove: (prize) => setPrizes(prizes.filter((other) => other !== prize)),
        }}
        move={{
          label: 'Drag to reorder',
          // The row is taken out first, so `to` counts in the list without it: moving the first of
          // A, B, C to 2 gives B, C, A.
          onMove: (prize, to) => setPrizes(prizes.filter((other) => other !== prize).toSpliced(to, 0, prize)),
        }}
        endLines={[
          { id: 'total', cells: ['', 'Total', total, <Share key="share" part={total} of={total} />] },
        ]}
        footer="Each set supports up to 20 sectors."
      />
    </SettingsGroup>
  );
}

function Tiers() {
  const [tiers, setTiers] = useState(TIERS);
  // Can read `tiers` directly and compare objects, as the columns below are built anew at each
  // render and so never hold older rows than the table shows.
  const change = (tier: Tier, changed: Partial<Tier>) =>
    setTiers(tiers.map((other) => (other === tier ? { ...tier, ...changed } : other)));
  const columns: Column<Tier>[] = [
    {
      kind: 'text',
      label: 'Tier',
      value: ({ name }) => name,
      onChange: (tier, name) => change(tier, { name }),
    },
    {
      kind: 'select',
      label: 'Gear',
      width: 140,
      options: GEAR,
      value: ({ gear }) => gear,
      onChange: (tier, gear) => change(tier, { gear }),
    },
    {
      kind: 'number',
      label: 'Threshold',
      unit: '(diamonds)',
      width: 140,
      min: 1,
      value: ({ threshold }) => threshold,
      onChange: (tier, threshold) => change(tier, { threshold }),
      // Leaves out the tier itself by its id. With 99 in both 'b' and 'c' each gets the message,
      // and changing one of them to 50 clears both.
      problem: ({ id, threshold }) =>
        tiers.some((other) => other.id !== id && other.threshold === threshold)
          ? 'Another tier has the same threshold.'
          : undefined,
    },
    {
      kind: 'number',
      label: 'Win chance',
      unit: '×',
      decimal: true,
      min: 1,
      value: ({ chance }) => chance,
      onChange: (tier, chance) => change(tier, { chance }),
    },
  ];
  return (
    <SettingsGroup title="Fishing tiers">
      <EditTable
        label="Tiers"
        rows={tiers}
        columns={columns}
        remove={{
          label: 'Remove tier',
          onRemove: ({ id }) => setTiers(tiers.filter((tier) => tier.id !== id)),
        }}
      />
    </SettingsGroup>
  );
}

/**
 * A `span` is inline and would ignore the two sizes; `display: 'block'` makes them count.
 */
function Dot({ color }: { color: string }) {
  return (
    <span style={{ display: 'block', inlineSize: 10, blockSize: 10, borderRadius: 3, background: color }} />
  );
}

/**
 * The weights 20, 18, 16, 10 and 0 add up to 64, so 16 gives 25.0%. When all weights are 0, or no
 * row is left, the dash stands in for a division by zero.
 */
function Share({ part, of }: { part: number; of: number }) {
  return of > 0 ? `${((part / of) * 100).toFixed(1)}%` : '—';
}

/**
 * Goes round the five prizes, so index 5 is the first one again with id 6. `id` comes after the
 * spread to replace the copied one, which would otherwise repeat.
 */
function manyPrizes(): Prize[] {
  return Array.from({ length: 500 }, (_, at) => ({ ...PRIZES[at % PRIZES.length]!, id: at + 1 }));
}
