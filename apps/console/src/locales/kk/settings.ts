import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'Көшірме жарамсыз немесе үйлесімсіз.',
    locked: 'Қалпына келтірмес бұрын сауалнаманы аяқтап, ұтыс анимацияларының аяқталуын күтіңіз.',
    notConnected: 'Баптауларды қалпына келтіру үшін қосылыңыз.',
  },
};
