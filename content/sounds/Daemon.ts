import { type Sounds, sound } from '../sound';

export default {
  egg_show: sound({ pitch: 520, attack: 0.08, sustain: 0.1, release: 0.5, slide: 2, volume: 0.7 }),
  egg_down: sound({ pitch: 140, wave: 'triangle', release: 0.2, slide: -2, noise: 0.2 }),
  // The sound swells while the egg shakes, and breaks when the egg does.
  egg_break: sound({ pitch: 640, wave: 'noise', attack: 1.14, sustain: 0.04, release: 0.4, crush: 0.08, filter: 3000 }),
} satisfies Sounds;
