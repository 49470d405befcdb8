/*
 * Builds the players for effects made of loose sprites, and two plain sprites for the mist. An
 * additional effect is such a player with 1, 4 or 40 sprites and a component that knows the count.
 */
import { AnimationEx } from '#battle/animation/AnimationEx';
import { UnitAdditionalEffect } from '#battle/display/UnitAdditionalEffect';
import type { SpriteCount } from '#battle/display/UnitPoolManager';
import type { PrefabFunction } from '#engine/assets/prefab';
import { attach, node } from '#kit/node';
import { sprite } from '#kit/show';

/** A player of animation records. Records number the root first, then its sprites. */
function withSprites(count: number): AnimationEx {
  // Names start at 1 because number 0 in a record is the root, so Sprite3 answers to number 3.
  const sprites = Array.from({ length: count }, (_, i) => sprite(null, 0, 0, { name: `Sprite${i + 1}` }));
  return node({}, sprites).addComponent(AnimationEx);
}

const additional = (spriteCount: SpriteCount) => (): UnitAdditionalEffect => {
  const animation = withSprites(spriteCount);
  return attach(animation, UnitAdditionalEffect, { animation, spriteCount });
};

/** Plays the record that is named like its prefab. */
export const areaAnimation: PrefabFunction = () => withSprites(1);

export const effects: Readonly<Record<string, PrefabFunction | undefined>> = {
  AdditionalEffect1: additional(1),
  AdditionalEffect4: additional(4),
  AdditionalEffect40: additional(40),
  MistCloudEffect: () => sprite(null, 150, 96),
  MistStarEffect: () => sprite('spark', 56),
};
