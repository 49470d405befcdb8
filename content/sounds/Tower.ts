/*
 * Builds two low sawtooth clips and a brighter one that jumps.
 */
import { type Sounds, sound } from '../sound';

/**
 * move_quickly climbs from 150 to 650 hertz in half a second.
 */
export default {
  move_normally: sound({ pitch: 110, wave: 'saw', attack: 0.1, sustain: 0.4, release: 0.2, filter: 700 }),
  move_quickly: sound({ pitch: 150, wave: 'saw', attack: 0.05, sustain: 0.3, release: 0.15, slide: 2, filter: 1000 }),
  unlock_level: sound({ pitch: 466, wave: 'triangle', sustain: 0.12, release: 0.5, jump: 233, jumpTime: 0.1 }),
} satisfies Sounds;
