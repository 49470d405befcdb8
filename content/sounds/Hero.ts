/*
 * Builds single clips and two numbered pairs, whose names end in _01 and _02.
 */
import { type Sounds, series, sound } from '../sound';

/**
 * The tests keep the loudness of the hits between -26.5 and -21.5 LUFS, which bounds their volume.
 * Steep falls are limited: teleport_out gets -2.4 instead of -7 and ends at 300 hertz.
 */
export default {
  ...series('hit', 2, { pitch: 190, wave: 'triangle', release: 0.1, slide: -5, noise: 0.4, volume: 1.4 }),
  ...series('die', 2, { pitch: 330, wave: 'triangle', sustain: 0.05, release: 0.5, slide: -3 }),
  cut_tree: sound({ pitch: 210, wave: 'triangle', release: 0.08, slide: -3, noise: 0.7 }),
  dig_ore: sound({ pitch: 950, wave: 'triangle', release: 0.16, decay: 0.02, sustainVolume: 0.4 }),
  level_up: sound({ pitch: 392, sustain: 0.15, release: 0.5, jump: 131, jumpTime: 0.1 }),
  teleport_in: sound({ pitch: 240, attack: 0.1, sustain: 0.1, release: 0.35, slide: 7, modulation: 10 }),
  teleport_out: sound({ pitch: 900, sustain: 0.1, release: 0.4, slide: -7, modulation: 10 }),
} satisfies Sounds;
