import type { PkSideLetter } from '@kelvo/protocol';
import { useState } from 'react';
import { useConfigSend, useConfigState, useLiveState } from '../../../commands/targetContext';
import { GiftPicker } from '../../../components/blocks/gifts/GiftPicker';
import { diffGiftSelection, giftIdsForSide, giftNameOf } from '../../../components/blocks/gifts/giftList';
import { SameNameGiftWarning } from '../../../components/blocks/gifts/SameNameGiftWarning';
import { Button, HelpHint } from '../../../components/kit';
import { useKeyedFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import { bindGift, unbindGift } from '../giftBinding';
import styles from './TeamRosterEditor.module.css';

/** The gifts that count for a team, whoever sends them. */
export function TeamGifts({ side }: { side: PkSideLetter }) {
  const bindings = useConfigState(({ giftBindings }) => giftBindings);
  const items = useLiveState(({ giftCatalog }) => giftCatalog?.items);
  const { sendChecked, sendManyChecked } = useConfigSend();
  const [removed, flashRemoved] = useKeyedFlash<string>();
  const [isPicking, setPicking] = useState(false);
  const gifts = giftIdsForSide(bindings, side);
  const { giftBindTitle, giftBindHelpHint, removeGiftButton } = STR.pkWorkbench;
  const { pickGiftButton, editGiftButton } = STR.teamRoster;

  function remove(giftId: string) {
    flashRemoved(giftId);
    void sendChecked(unbindGift(giftId));
  }

  function choose(chosen: string[]) {
    setPicking(false);
    const { toBind, toUnbind } = diffGiftSelection(gifts, chosen);
    void sendManyChecked([...toBind.map((giftId) => bindGift(giftId, side)), ...toUnbind.map(unbindGift)]);
  }

  return (
    <>
      <div className={styles.line}>
        <h5 className={styles.heading}>{giftBindTitle}</h5>
        <HelpHint text={giftBindHelpHint} />
      </div>
      {gifts.map((giftId) => (
        <div key={giftId}>
          <div className={styles.line}>
            <span dir="auto" className={styles.gift}>
              {giftNameOf(items, giftId)}
            </span>
            <Button tone="danger" pending={giftId === removed} onClick={() => remove(giftId)}>
              {removeGiftButton}
            </Button>
          </div>
          <SameNameGiftWarning giftId={giftId} items={items} />
        </div>
      ))}
      <Button onClick={() => setPicking(true)}>{gifts.length > 0 ? editGiftButton : pickGiftButton}</Button>
      {isPicking && (
        <GiftPicker mode="multi" selected={gifts} onConfirm={choose} onClose={() => setPicking(false)} />
      )}
    </>
  );
}
