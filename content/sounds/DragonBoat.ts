/*
 * Defines two rising clips: one slides up, the other jumps a fourth.
 */
import { type Sounds, sound } from '../sound';

export default {
  box_open: sound({ pitch: 230, wave: 'saw', attack: 0.03, release: 0.25, slide: 4, filter: 1500 }),
  find_key: sound({ pitch: 880, sustain: 0.1, release: 0.5, jump: 294, jumpTime: 0.09 }),
} satisfies Sounds;
