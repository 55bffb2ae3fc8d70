import type { MachinesTexts } from '../zh-TW/machines';

export const machines: Partial<MachinesTexts> = {
  pinball: {
    label: 'Pinball',
  },
};
