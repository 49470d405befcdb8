/*
 * Builds a rising, a falling and a noisy clip.
 */
import { type Sounds, sound } from '../sound';

/**
 * chest_switch falls by 3 * 500 * 0.1 = 150 hertz, to 370.
 */
export default {
  chest_show: sound({ pitch: 294, wave: 'triangle', attack: 0.05, release: 0.4, slide: 3 }),
  chest_switch: sound({ pitch: 520, wave: 'triangle', release: 0.1, slide: -3 }),
  chest_blast: sound({ pitch: 130, wave: 'noise', sustain: 0.08, release: 0.6, noise: 0.5, filter: 1800 }),
} satisfies Sounds;
