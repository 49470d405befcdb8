/**
 * Importing this file registers the buff factory, and registers bullets, damage areas, trigger-skill units and dragons with the unit
 * factory.
 */
import { UnitFactory } from '#battle/units/core/UnitFactory';
import { pb } from '#protocol/pb';
import './buffs/BuffFactory';
import { DamageAreaAttribute } from './areas/DamageAreaAttribute';
import { FollowDamageAreaController, PointingDamageAreaController } from './areas/DamageAreaController';
import { FollowDamageAreaUnit, PointingDamageAreaUnit } from './areas/DamageAreaUnit';
import { BulletAttribute } from './bullets/BulletAttribute';
import { InstantBulletController, InstantBulletUnit } from './bullets/instantBullet';
import { LaserBulletController, LaserBulletUnit } from './bullets/laserBullet';
import { ParabolicBulletController, ParabolicBulletUnit } from './bullets/parabolicBullet';
import * as straight from './bullets/straightBullets';
import { TrackingBulletController, TrackingBulletUnit } from './bullets/trackingBullet';
import { FireDragonAI, FrozenDragonAI, PoisonDragonAI } from './dragons/dragonAIs';
import { TriggerSkillAttribute } from './triggers/TriggerSkillAttribute';
import { TriggerSkillController } from './triggers/TriggerSkillController';
import { TriggerSkillUnit } from './triggers/TriggerSkillUnit';

/**
 * The calls below run while the module loads, after its imports. A module is evaluated once, so
 * importing it from several places doesn't register anything twice.
 */
const factory = UnitFactory.Instance;

// Each entry joins the ending of an enum name with its unit and controller class. A new bullet
// type needs its entry here.
for (const [kind, Unit, Controller] of [
  ['STRAIGHT_LINE', straight.StraightLineBulletUnit, straight.StraightLineBulletController],
  ['PIERCING', straight.PiercingBulletUnit, straight.PiercingBulletController],
  ['CYCLE', straight.CycleBulletUnit, straight.CycleBulletController],
  ['INSTANT', InstantBulletUnit, InstantBulletController],
  ['PARABOLIC', ParabolicBulletUnit, ParabolicBulletController],
  ['LASER', LaserBulletUnit, LaserBulletController],
  ['TRACKING', TrackingBulletUnit, TrackingBulletController],
] as const) {
  // PIERCING becomes BULLET_UNIT_TYPE_PIERCING. Because the list is const, the compiler knows the
  // exact names and rejects an ending that the enum doesn't have. All these bullets share one
  // attribute class.
  factory.registerBullet(pb.BULLET_UNIT_TYPE[`BULLET_UNIT_TYPE_${kind}`], { Unit, Attribute: BulletAttribute, Controller });
}

for (const [kind, Unit, Controller] of [
  ['POINTING', PointingDamageAreaUnit, PointingDamageAreaController],
  ['FOLLOW', FollowDamageAreaUnit, FollowDamageAreaController],
] as const) {
  // Works like the bullets above, with the enum of damage areas and their common attribute class.
  factory.registerDamageArea(pb.DAMAGE_AREA_UNIT_TYPE[`DAMAGE_AREA_UNIT_TYPE_${kind}`], {
    Unit,
    Attribute: DamageAreaAttribute,
    Controller,
  });
}

// Trigger-skill units have a single kind, so they are registered without a type.
factory.registerTriggerSkill({ Unit: TriggerSkillUnit, Attribute: TriggerSkillAttribute, Controller: TriggerSkillController });

// Each dragon is registered under its own number. The fire and frozen dragons choose a breath
// animation by the team's direction, while the poison dragon adds nothing to the common dragon
// behaviour.
factory.registerBossAI(8403301, FireDragonAI);
factory.registerBossAI(8403302, FrozenDragonAI);
factory.registerBossAI(8403303, PoisonDragonAI);
