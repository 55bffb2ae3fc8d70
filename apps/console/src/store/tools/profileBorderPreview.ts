import { create } from 'zustand';

/** The profile border that the border panel and the stage preview show, so that both stay at the same one. */
interface ProfileBorderPreview {
  selectedSlotId: string | null;
  /** Rises when a border is to be brought into view, also one that was selected already. */
  revealNonce: number;
  select: (slotId: string) => void;
  reveal: (slotId: string) => void;
}

export const useProfileBorderPreview = create<ProfileBorderPreview>()((set) => ({
  selectedSlotId: null,
  revealNonce: 0,
  select: (selectedSlotId) => set({ selectedSlotId }),
  reveal: (selectedSlotId) => set(({ revealNonce }) => ({ selectedSlotId, revealNonce: revealNonce + 1 })),
}));

/** The selected border while it is there, else the first. */
export function shownProfileBorderSlot(
  slotIds: readonly string[],
  selected: string | null,
): string | undefined {
  return slotIds.find((id) => id === selected) ?? slotIds[0];
}
