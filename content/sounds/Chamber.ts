/*
 * Builds five clips, from filtered noise to tones that jump upwards.
 */
import { type Sounds, sound } from '../sound';

/**
 * In hero_showup the jump at 1.15 seconds must come after the attack of 1.1, so that the octave
 * from 262 to 524 hertz sounds at full volume.
 */
export default {
  curtain_open: sound({ pitch: 420, wave: 'noise', attack: 0.15, sustain: 0.2, release: 0.3, filter: 1300, volume: 0.5 }),
  curtain_close: sound({ pitch: 360, wave: 'noise', attack: 0.1, sustain: 0.2, release: 0.25, filter: 1000, volume: 0.5 }),
  hero_selected: sound({ pitch: 494, sustain: 0.06, release: 0.3, jump: 165, jumpTime: 0.07 }),
  // The sound swells until the hero has arrived.
  hero_showup: sound({ pitch: 262, wave: 'triangle', attack: 1.1, sustain: 0.25, release: 0.8, jump: 262, jumpTime: 1.15 }),
  light_animate: sound({ pitch: 880, attack: 0.2, sustain: 0.2, release: 0.6, tremolo: 0.4, repeat: 0.09, volume: 0.5 }),
} satisfies Sounds;
