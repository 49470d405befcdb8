/*
 * Builds four clips that each jump once to a second pitch.
 */
import { type Sounds, sound } from '../sound';

/**
 * Only battle_fail jumps down, from 330 to 275 hertz; the others go up.
 */
export default {
  battle_win: sound({ pitch: 523, wave: 'triangle', sustain: 0.3, release: 0.7, jump: 131, jumpTime: 0.12 }),
  battle_fail: sound({ pitch: 330, wave: 'triangle', sustain: 0.3, release: 0.8, jump: -55, jumpTime: 0.2 }),
  level_up: sound({ pitch: 440, wave: 'triangle', sustain: 0.2, release: 0.6, jump: 147, jumpTime: 0.1 }),
  train_up: sound({ pitch: 349, sustain: 0.08, release: 0.35, jump: 175, jumpTime: 0.08 }),
} satisfies Sounds;
