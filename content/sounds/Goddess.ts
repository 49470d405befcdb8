/*
 * Builds clips from single voices and one numbered pair.
 */
import { type Sounds, series, sound } from '../sound';

/**
 * equipment_use_02 is the higher and shorter of its pair: 620 * 1.16 = 719 hertz, with a release
 * of 0.2 / 1.16 = 0.172 seconds.
 */
export default {
  equipment_enchant: sound({ pitch: 740, attack: 0.05, sustain: 0.15, release: 0.6, modulation: 9, volume: 0.7 }),
  ...series('equipment_use', 2, { pitch: 620, wave: 'triangle', release: 0.2, decay: 0.03, sustainVolume: 0.5 }),
  grid_refine: sound({ pitch: 880, wave: 'triangle', sustain: 0.25, release: 0.2, repeat: 0.13, decay: 0.02, sustainVolume: 0.6 }),
  rune_use: sound({ pitch: 554, sustain: 0.05, release: 0.4, jump: 277, jumpTime: 0.08 }),
} satisfies Sounds;
