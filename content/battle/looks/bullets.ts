/*
 * Pairs each bullet's picture with the effect that its hit leaves on a unit, as plain data that
 * `bulletLayout` turns into boxes. Hits wrapped in `lightly` are swapped for their smaller,
 * fainter copies when the module loads.
 */
import type { EffectPicture } from '#art/figures/effects/shapes';
import { type Effect, effects, lightly } from './effects';

/** The look of a bullet, by its `ResID`. Some ids have a hit sound of their own. */
export interface Bullet {
  readonly id: number;
  /**
   * `bulletLayout` looks this up with `puppetByName` and doesn't check the result, so a figure
   * must exist under this name.
   */
  readonly picture: EffectPicture;
  /** The effect on the unit that the bullet hits. */
  readonly hit: Effect;
  /**
   * Multiplies the collision box as well as the picture: at 1.6, the 36 pixels become 58 after
   * rounding, so a larger bullet also has a larger box.
   */
  readonly scale: number;
  /** The colour of a trail. */
  readonly tail?: string;
}

const bullet = (id: number, picture: EffectPicture, hit: Effect, scale = 1, tail?: string): Bullet => ({ id, picture, hit, scale, tail });

/**
 * `lightly` finds copies by object identity, so pass it the hit itself, since a spread copy would
 * come back unchanged. For `thump` it gives id 20102 and scale 0.805.
 */
export const bullets = {
  stone: bullet(810021, 'stone.poison', lightly(effects.thump), 1, '#e6ffb0'),
  venomPot: bullet(810022, 'blob.poison', effects.hitPoison, 1.3, '#b4e84a'),
  arrow: bullet(820021, 'arrow.wind', lightly(effects.hitBlood), 1.1),
  fanArrow: bullet(820022, 'arrow.blood', effects.hitBlood, 1.2),
  piercingArrow: bullet(820052, 'lance.wind', effects.cutBlood, 1.2),
  fireball: bullet(830011, 'ball.fire', lightly(effects.hitFire)),
  light: bullet(830031, 'star.holy', lightly(effects.smitten)),
  dagger: bullet(830042, 'dagger.dark', lightly(effects.cutDark), 1.1, '#9a54e8'),
  icicle: bullet(840072, 'shard.frost', lightly(effects.hitFrost), 1.1),
  iceShard: bullet(8400721, 'shard.frost', lightly(effects.hitFrost), 0.7),
  laser: bullet(840031, 'beam.storm', lightly(effects.hitStorm)),
  spark: bullet(840141, 'star.storm', lightly(effects.hitStorm)),
  dragonFlame: bullet(850011, 'ball.fire', effects.hitFire, 1.5),
  moonbeam: bullet(850021, 'crescent.moon', lightly(effects.hitMoon), 1, '#d8d4ff'),
  spit: bullet(100072, 'blob.poison', lightly(effects.hitPoison), 0.85),
  slimeBall: bullet(100074, 'blob.water', effects.splash, 1.2),
  lavaBall: bullet(100073, 'ball.fire', effects.hitFire, 1.6),
  frostBall: bullet(100076, 'ball.frost', effects.hitFrost, 1.4),
  shadowBall: bullet(100077, 'ball.dark', lightly(effects.hitDark)),
} satisfies Record<string, Bullet>;
