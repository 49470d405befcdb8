/*
 * Turns voice settings into named clips, many of them short tones whose pitch slides or jumps.
 * They are computed once, when the module loads, and `series` spreads its numbered clips in among
 * the single ones.
 */
import { type Sounds, series, sound } from '../sound';

/**
 * A jump is added in hertz, so half the pitch goes up a fifth: 440 + 220 = 660. `series` scales
 * pitch and release but not the jump: item_collect_02 starts at 990 * 1.16 = 1148 hertz and still
 * jumps by 495. `toneOf` may limit a fall: building_build asks for -4 but gets -1.889, from 170 /
 * 750 / 0.12, because its repeat counts there instead of its whole length.
 */
export default {
  button_click: sound({ pitch: 520, release: 0.05, slide: -3, volume: 0.8 }),
  panel_show: sound({ pitch: 260, wave: 'triangle', attack: 0.02, release: 0.16, slide: 5 }),
  panel_hide: sound({ pitch: 420, wave: 'triangle', release: 0.14, slide: -5 }),
  popup_show: sound({ pitch: 330, release: 0.14, slide: 6, jump: 110, jumpTime: 0.05 }),
  popup_hide: sound({ pitch: 480, release: 0.12, slide: -6 }),
  ...series('item_collect', 2, { pitch: 990, release: 0.22, jump: 495, jumpTime: 0.06, volume: 0.7 }),
  item_flash: sound({ pitch: 1400, release: 0.35, tremolo: 0.4, repeat: 0.05, volume: 0.5 }),
  reward_show: sound({ pitch: 523, sustain: 0.08, release: 0.5, jump: 262, jumpTime: 0.08, echo: 0.08 }),
  reward_claim: sound({ pitch: 784, sustain: 0.04, release: 0.3, jump: 392, jumpTime: 0.07 }),
  reward_unlock: sound({ pitch: 392, wave: 'triangle', sustain: 0.1, release: 0.45, jump: 196, jumpTime: 0.1 }),
  unlock_show: sound({ pitch: 440, sustain: 0.12, release: 0.6, jump: 220, jumpTime: 0.09, tremolo: 0.2, repeat: 0.09 }),
  chest_drop: sound({ pitch: 130, wave: 'triangle', release: 0.18, slide: -2, noise: 0.3 }),
  chest_open: sound({ pitch: 210, wave: 'saw', attack: 0.04, release: 0.3, slide: 3, filter: 1400 }),
  door_open: sound({ pitch: 90, wave: 'saw', attack: 0.1, sustain: 0.3, release: 0.3, noise: 0.5, filter: 600 }),
  building_build: sound({ pitch: 170, wave: 'triangle', sustain: 0.35, release: 0.12, repeat: 0.12, slide: -4 }),
  building_show: sound({ pitch: 220, wave: 'triangle', sustain: 0.1, release: 0.5, jump: 110, jumpTime: 0.12 }),
  altar_light: sound({ pitch: 660, attack: 0.2, sustain: 0.2, release: 0.7, tremolo: 0.3, repeat: 0.12, volume: 0.6 }),
  fairy_show: sound({ pitch: 1180, attack: 0.05, release: 0.6, modulation: 8, volume: 0.5 }),
  fog_clear: sound({ pitch: 300, wave: 'noise', attack: 0.25, release: 0.6, filter: 1200, volume: 0.4 }),
} satisfies Sounds;
