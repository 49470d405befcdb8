import type { EffectPicture } from '#art/figures/effects/shapes';
import { UnitSkillAnimationLayer as Layer } from '#battle/animation/vocabulary';
import { type Effect, effects, lightly, type Sound } from './effects';

/** The look of a damage area, by one of its `ResIDs`. */
export interface Area {
  readonly id: number;
  readonly picture: EffectPicture;
  /** The radius in which the area hurts, in pixels. */
  readonly radius: number;
  readonly layer: Layer;
  /** The effect on each unit that the area hurts. */
  readonly hit: Effect;
  readonly sound: Sound;
}

const on =
  (layer: Layer) =>
  (id: number, picture: EffectPicture, radius: number, hit: Effect, sound: Sound): Area => ({ id, picture, radius, layer, hit, sound });
const onGround = on(Layer.Low);
const inAir = on(Layer.High);

/** The damage areas of skills. Ids 1001 to 1003 belong to the warnings of charges. */
export const areas = {
  firePool: onGround(2001, 'pool.fire', 130, effects.hitFire, 'SKILL_FIRE_01'),
  lavaPool: onGround(2002, 'pool.fire', 120, effects.hitFire, 'SKILL_FIRE_05'),
  poisonPool: onGround(2003, 'pool.poison', 120, effects.hitPoison, 'SKILL_WATER_03'),
  darkPool: onGround(2004, 'pool.dark', 120, effects.hitDark, 'SKILL_SUMMON_05'),
  hail: inAir(2011, 'rain.frost', 160, effects.hitFrost, 'SKILL_FREEZE_03'),
  fireRain: inAir(2012, 'rain.fire', 150, effects.hitFire, 'SKILL_FIRE_03'),
  rockRain: inAir(2013, 'rain.earth', 150, effects.thump, 'SKILL_POUND_04'),
  // On the ground, since two whirls above a crowd would hide all of it.
  bloodWhirl: onGround(2021, 'whirl.blood', 130, lightly(effects.cutBlood), 'SKILL_WHIRL_01'),
  frostOrb: inAir(2031, 'orb.frost', 70, effects.hitFrost, 'SKILL_FREEZE_02'),
} satisfies Record<string, Area>;
