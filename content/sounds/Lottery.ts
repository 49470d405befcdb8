/*
 * Builds clips whose pitch mostly rises for arrivals and sinks for a miss or a fade.
 */
import { type Sounds, series, sound } from '../sound';

/**
 * The repeat of wheel_spin gives its fall only 0.08 seconds, so -6 stays within the limit of 600 /
 * 750 / 0.08 = 10. Its second variation has a shorter release but the same sustain of 1.6 seconds.
 */
export default {
  draw_egg: sound({ pitch: 587, sustain: 0.08, release: 0.35, jump: 196, jumpTime: 0.08 }),
  draw_unlucky: sound({ pitch: 294, wave: 'triangle', sustain: 0.15, release: 0.4, jump: -49, jumpTime: 0.15 }),
  egg_fly_in: sound({ pitch: 330, attack: 0.05, release: 0.3, slide: 6 }),
  light_fly_in: sound({ pitch: 990, attack: 0.08, release: 0.35, slide: 4, volume: 0.5 }),
  pointer_show: sound({ pitch: 440, release: 0.15, slide: 3 }),
  pointer_collide: sound({ pitch: 760, wave: 'triangle', release: 0.04 }),
  reward_bling: sound({ pitch: 1320, release: 0.4, jump: 440, jumpTime: 0.05, volume: 0.6 }),
  reward_fade: sound({ pitch: 700, release: 0.4, slide: -3, volume: 0.5 }),
  ...series('wheel_spin', 2, { pitch: 600, wave: 'triangle', sustain: 1.6, release: 0.1, repeat: 0.08, slide: -6, volume: 0.5 }),
} satisfies Sounds;
