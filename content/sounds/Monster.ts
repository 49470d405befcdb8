/*
 * Makes ten variations of one falling sawtooth voice, die_01 to die_10.
 */
import { type Sounds, series } from '../sound';

export default {
  ...series('die', 10, { pitch: 170, wave: 'saw', sustain: 0.05, release: 0.4, slide: -2, noise: 0.3, filter: 1200 }),
} satisfies Sounds;
