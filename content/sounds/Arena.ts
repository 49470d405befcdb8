/*
 * Defines one sawtooth sound whose pitch drops from 160 to 120 hertz.
 */
import { type Sounds, sound } from '../sound';

export default {
  vs_show: sound({ pitch: 160, wave: 'saw', attack: 0.05, sustain: 0.3, release: 0.5, jump: -40, jumpTime: 0.15, filter: 1500 }),
} satisfies Sounds;
