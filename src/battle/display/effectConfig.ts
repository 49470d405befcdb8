import { LocationConst } from '#ui/lists/LocationConst';
import { type AdditionalEffectConfig, AdditionalEffectConfigMap } from '../animation/animationTables';
import { UnitAdditionalEffectType as Kind, UnitFollowForwardType } from '../animation/vocabulary';
import type { EffectUnit } from './contracts';
import type { LayoutEntry } from './layoutTables';

/** The first effect id, and the size of each type's range of ids. */
export const FIRST_EFFECT_ID = 10000;

const onTarget = { isFollowUnit: true, isTargetEffect: true, location: LocationConst.MIDDLE };
const defaults: Readonly<Record<number, AdditionalEffectConfig | undefined>> = {
  [Kind.CastEffect]: { location: LocationConst.MIDDLE },
  [Kind.HittingEffect]: onTarget,
  [Kind.BuffEffect]: onTarget,
  [Kind.BottomEffect]: { isFollowUnit: true, isLowerLayer: true, location: LocationConst.BOTTOM },
  [Kind.TopEffect]: { isFollowUnit: true, location: LocationConst.TOP },
  [Kind.MiddleEffect]: { location: LocationConst.MIDDLE },
};

/** Returns the configuration of an effect id, completed by the defaults of its type. It is shared, so don't change it. */
export function effectConfigOf(id: number): AdditionalEffectConfig {
  const given = AdditionalEffectConfigMap.get(id);
  if (given?.effectType !== undefined) return given;
  const effectType = Math.floor(id / FIRST_EFFECT_ID);
  const config = { delaySeconds: 0, advanceSeconds: 0, ...defaults[effectType], ...given, effectType };
  AdditionalEffectConfigMap.set(id, config);
  return config;
}

const anchors: Readonly<Record<number, string | undefined>> = {
  [LocationConst.TOP]: 'Top',
  [LocationConst.MIDDLE]: 'Middle',
  [LocationConst.BOTTOM]: 'Bottom',
};

/** Returns the point of a unit at which an effect is placed, relative to the unit's node. */
export function anchorOf(unit: EffectUnit, location: LocationConst): LayoutEntry | null | undefined {
  const name = anchors[location];
  if (!name) console.error('unknown location.', location);
  return name ? unit.getUnitController()?.getSubNodeConfig(name) : null;
}

/** Returns the unit that an effect turns with, or null for none. */
export function facingUnit(
  follow: UnitFollowForwardType | undefined,
  self: EffectUnit | null,
  target: EffectUnit | null,
): EffectUnit | null {
  if (follow === UnitFollowForwardType.Self) return self;
  return follow === UnitFollowForwardType.Target ? target : null;
}

/** The factor by which an effect is scaled for bosses or for the size of its owner's body. */
export function effectScale(config: AdditionalEffectConfig, self: EffectUnit | null, owner: EffectUnit | null): number {
  const { bossScale, minScale = 0, maxScale = Number.POSITIVE_INFINITY } = config;
  const factor = bossScale && self?.getSourceUnit?.()?.isBoss() ? bossScale : bodyScale(config, owner);
  if (factor === null) return 1;
  return factor < minScale ? minScale : Math.min(factor, maxScale);
}

function bodyScale({ scaleWidth, scaleHeight }: AdditionalEffectConfig, unit: EffectUnit | null): number | null {
  const body = scaleWidth || scaleHeight ? unit?.getUnitController()?.getSubNodeConfig('CollisionNode') : null;
  if (!body) return null;
  if (scaleWidth && scaleHeight) return Math.sqrt((body.w * body.h) / (scaleWidth * scaleHeight));
  return scaleWidth ? body.w / scaleWidth : body.h / scaleHeight!;
}
