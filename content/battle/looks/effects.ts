import type { EffectPicture } from '#art/figures/effects/shapes';
import type { AdditionalEffectConfig } from '#battle/animation/animationTables';
import { UnitFollowForwardType } from '#battle/animation/vocabulary';
import type { AudioNames } from '#framework/lists/AudioNames';
import { LocationConst } from '#ui/lists/LocationConst';

export type Sound = keyof typeof AudioNames;

/** An effect's look and sound. The first digit of its id is its kind, which decides where the effect shows by default. */
export interface Effect {
  readonly id: number;
  readonly picture: EffectPicture;
  readonly scale: number;
  /** From 0 to 255. It is low enough to leave the units behind the effect visible. */
  readonly opacity: number;
  /** The sound at the moment when the effect strikes. */
  readonly sound?: Sound;
  readonly config: AdditionalEffectConfig;
  /** Effects on the units that are hit, if a trigger skill uses this effect. */
  readonly hits?: readonly Effect[];
}

const kind =
  (config: AdditionalEffectConfig, opacity = 255) =>
  (id: number, picture: EffectPicture, scale = 1, sound?: Sound, hits?: readonly Effect[]): Effect => ({
    id,
    picture,
    scale,
    opacity,
    sound,
    config,
    hits,
  });

/** Scales an effect with the unit's height. On a hero, the effect has its own size. */
const toBody = { scaleHeight: 86, minScale: 0.8, maxScale: 2.6 };
const onFoot = { location: LocationConst.BOTTOM, ignoreSkillEffect: true };

/** Ids 2xxxx: on a unit that is hit. The number shown at once is limited, or a blow into a crowd would be a flash of white, and as loud. */
const hit = kind({ isRandomPos: true, maxPlayingCount: 8, followForward: UnitFollowForwardType.Self }, 185);
/** Ids 2xxxx, too: at the feet of a unit that is hit or healed, and drawn behind it. */
const hitBelow = kind({ location: LocationConst.BOTTOM, isLowerLayer: true, maxPlayingCount: 8 }, 200);
/** Ids 3xxxx: around the body of a unit that has a buff. */
const buff = kind(toBody, 160);
/** Ids 3xxxx, too: at the unit's feet. */
const atFeet = kind({ ...toBody, location: LocationConst.BOTTOM }, 210);
/** Ids 3xxxx, too: above the unit's head. */
const overHead = kind({ location: LocationConst.TOP });
/** Ids 3xxxx, too: under the unit's feet. */
const underFoot = kind({ ...toBody, location: LocationConst.BOTTOM, isLowerLayer: true }, 190);
/** Ids 1xxxx: where the caster stands, or where a charge lands. Drawn behind the fighters, since an opening volley would hide them all. */
const atCaster = kind({ ...onFoot, isLowerLayer: true }, 150);
/** Like `atCaster`, for effects that spread over the ground. */
const underCaster = kind({ ...onFoot, isLowerLayer: true }, 200);
/** Ids 1xxxx, too: where the caster's target stands. */
const atTarget = kind({ ...onFoot, isTargetEffect: true, isLowerLayer: true }, 150);
const forward = { ignoreSkillEffect: true, followForward: UnitFollowForwardType.Self };
/** Ids 1xxxx, too: in front of the caster. */
const ahead = kind(forward, 180);
/** Like `ahead`, for blows that follow each other without a pause. Drawn behind the fighters, so as not to hide them. */
const aheadBelow = kind({ ...forward, isLowerLayer: true }, 220);
/** Ids 4xxxx: follows the caster, below him. */
const belowCaster = kind({ ...toBody, ignoreSkillEffect: true });
/** Ids 5xxxx: follows the caster, above him. */
const aboveCaster = kind({ ignoreSkillEffect: true });
/** For whirls around the caster. Drawn behind the fighters, since whirls last for seconds and are as wide as a crowd. */
const aroundCaster = kind({ ...onFoot, isLowerLayer: true }, 220);
/** Ids 4xxxx, too: a monster's aura. Under a monster whose feet are 50 pixels wide, the aura has its own size. */
const aura = kind({});

const hits = {
  hit: hit(20001, 'hit.steel', 0.9, 'SKILL_PUNCH_01'),
  thump: hit(20002, 'hit.earth', 1.15, 'SKILL_PUNCH_03'),
  cut: hit(20003, 'slash.steel', 1, 'SKILL_SWORD_01'),
  stab: hit(20004, 'hit.wind', 0.9, 'SKILL_STAB_01'),
  bite: hit(20005, 'bite.blood', 0.9, 'SKILL_BITE_01'),
  claw: hit(20006, 'claw.blood', 1, 'SKILL_SCRATCH_01'),
  splat: hit(20007, 'splash.leaf', 0.9, 'SKILL_WATER_02'),
  splash: hit(20008, 'splash.water', 1.1, 'SKILL_WATER_01'),
  cutHoly: hit(20011, 'slash.holy', 1.1, 'SKILL_SWORD_02'),
  cutBlood: hit(20012, 'slash.blood', 1.15, 'SKILL_SLASH_03'),
  cutDark: hit(20013, 'claw.dark', 1, 'SKILL_STAB_02'),
  cutFire: hit(20014, 'slash.fire', 1.3, 'SKILL_SLASH_01'),
  biteFire: hit(20015, 'bite.fire', 1, 'SKILL_BITE_01'),
  biteFrost: hit(20016, 'bite.frost', 1.4, 'SKILL_BITE_01'),
  crossHoly: hit(20017, 'cross.holy', 1, 'SKILL_SWORD_03'),
  crossFire: hit(20018, 'cross.fire', 1.3, 'SKILL_BLAST_04'),
  crossDark: hit(20019, 'cross.dark', 1.1, 'SKILL_SLASH_02'),
  hitFire: hit(20049, 'hit.fire', 1.1, 'SKILL_FIRE_04'),
  hitFrost: hit(20021, 'hit.frost', 1, 'SKILL_BREAK_01'),
  hitPoison: hit(20052, 'splash.poison', 1, 'SKILL_WATER_03'),
  hitStorm: hit(20023, 'hit.storm', 1, 'SKILL_SHOCK_02'),
  hitDark: hit(20024, 'hit.dark', 1, 'SKILL_PUNCH_05'),
  hitBlood: hit(20025, 'hit.blood', 0.85, 'SKILL_STAB_03'),
  hitHoly: hit(20026, 'hit.holy', 1, 'SKILL_BULLET_06'),
  hitMoon: hit(20027, 'hit.moon', 1, 'SKILL_BULLET_10'),
  crush: hit(20054, 'hit.earth', 1.7, 'SKILL_POUND_02'),
  shieldHit: hit(20028, 'hit.wind', 0.7, 'SKILL_BULLET_04'),
  healed: hitBelow(20031, 'balm.life', 1, 'SKILL_HEAL_01'),
  cleansed: hitBelow(20032, 'balm.water', 1, 'SKILL_HEAL_02'),
  blessed: hitBelow(20033, 'blessing.holy', 1, 'SKILL_BUFF_02'),
  moonBlessed: hitBelow(20034, 'pillar.moon', 0.6, 'SKILL_BELL_02'),
  smitten: hitBelow(20035, 'pillar.holy', 0.5, 'SKILL_BULLET_06'),
  struck: hitBelow(20036, 'bolt.storm', 0.7, 'SKILL_SHOCK_01'),
};

/**
 * Smaller, fainter copies of the hits, for plain blows. There are dozens of these a second, and the units that are hit must stay visible.
 */
const lighter = new Map(
  Object.values(hits).map(hit => [hit, { ...hit, id: hit.id + 100, scale: 0.7 * hit.scale, opacity: 0.7 * hit.opacity }]),
);
export const plainHits: readonly Effect[] = [...lighter.values()];
export const lightly = (hit: Effect): Effect => lighter.get(hit) ?? hit;

export const effects = {
  ...hits,

  burning: atFeet(30031, 'flames.fire', 0.75),
  poisoned: buff(30032, 'motes.poison'),
  bleeding: buff(30003, 'motes.blood'),
  shocked: buff(30004, 'motes.storm'),
  cursed: buff(30005, 'motes.dark'),
  chilled: buff(30006, 'motes.frost'),
  regenerating: buff(30007, 'warmth.life'),
  frozen: buff(30008, 'prison.frost'),
  shielded: buff(30009, 'dome.holy'),
  boneShielded: buff(30010, 'dome.dark'),
  immune: underFoot(30011, 'aura.wind', 0.5),
  stunned: overHead(30012, 'stun.steel'),
  silenced: overHead(30013, 'mute.dark'),
  slowed: overHead(30014, 'down.water'),
  weakened: overHead(30038, 'down.blood'),
  hasted: overHead(30015, 'up.life'),
  empowered: overHead(30016, 'up.fire'),
  undying: buff(30018, 'warmth.holy'),
  moonGuarded: buff(30019, 'warmth.moon'),
  enraged: underFoot(30039, 'aura.blood', 0.52),
  transformed: underFoot(30021, 'haze.fire', 0.6),

  sweep: ahead(10001, 'sweep.wind', 1.15, 'SKILL_WHIRL_02'),
  sweepHoly: ahead(10002, 'sweep.holy', 0.85),
  sweepBlood: ahead(10003, 'sweep.blood', 1.1),
  sweepFire: aheadBelow(10004, 'sweep.fire', 0.75),
  sweepLava: ahead(10005, 'sweep.fire', 2.3, 'SKILL_BLAST_03'),
  pierceFire: ahead(10006, 'pierce.fire', 1.2, 'SKILL_FIRE_02'),
  rush: ahead(10007, 'pierce.earth', 1.6, 'SKILL_DASH_01'),
  splinters: ahead(10008, 'chips.leaf'),
  shards: ahead(10009, 'chips.earth'),
  quake: underCaster(10011, 'tremors.earth', 2, 'SKILL_POUND_01'),
  stomp: underCaster(10104, 'quake.earth', 1.3, 'SKILL_POUND_03'),
  eruption: atCaster(10105, 'blast.fire', 1.3, 'SKILL_BLAST_01'),
  lavaQuake: underCaster(10106, 'quake.fire', 2.6, 'SKILL_POUND_05'),
  rockSpikes: atCaster(10107, 'spikes.earth', 1.3, 'SKILL_POUND_04'),
  iceSpikes: atCaster(10079, 'spikes.frost', 1.2, 'SKILL_FREEZE_03'),
  venomBurst: atCaster(10096, 'blast.poison', 1.2, 'SKILL_BLAST_07'),
  fireRing: underCaster(10074, 'ring.fire', 2, 'SKILL_RAGE_01'),
  frostRing: underCaster(10082, 'ring.frost', 2.2, 'SKILL_HOWL_01'),
  bloodRing: underCaster(10012, 'ring.blood', 1.4, 'SKILL_RAGE_01'),
  holyRing: underCaster(10013, 'ring.holy', 1.3, 'SKILL_SHIELD_01'),
  lifeRing: underCaster(10014, 'ring.life', 2.2, 'SKILL_SPREAD_01'),
  moonRing: underCaster(10015, 'ring.moon', 2.6, 'SKILL_BELL_01'),
  darkRing: underCaster(10016, 'ring.dark', 1.5, 'SKILL_SUMMON_03'),
  waterRing: underCaster(10017, 'ring.water', 1.5, 'SKILL_WATER_03'),
  dragonPillar: atCaster(10018, 'pillar.fire', 1.3, 'SKILL_FIRE_03'),
  smoke: atCaster(10019, 'cloud.dark', 0.8, 'SKILL_SMOKE_01'),
  summoned: atCaster(10020, 'cloud.earth', 0.8, 'SKILL_SMOKE_01'),
  raised: atCaster(10021, 'pillar.dark', 0.55, 'SKILL_SUMMON_01'),
  mirrored: atCaster(10022, 'spikes.frost', 0.6, 'SKILL_FREEZE_02'),
  slam: atTarget(10031, 'quake.steel', 0.95, 'SKILL_POUND_02'),
  venomCloud: atTarget(10032, 'cloud.poison', 1.2, 'SKILL_CLOUD_01'),
  brambles: atTarget(10033, 'spikes.leaf', 1.2, 'SKILL_DEBUFF_01'),
  meteor: atTarget(10034, 'meteor.fire', 1.5, 'SKILL_BLAST_02', [hits.hitFire]),
  blast: atTarget(10035, 'blast.fire', 1.4, 'SKILL_BLAST_02', [hits.hitFire]),
  frostNova: atTarget(10036, 'spikes.frost', 1.1, 'SKILL_FREEZE_01', [hits.hitFrost]),
  thunderbolt: atTarget(10037, 'bolt.storm', 1.1, 'SKILL_SHOCK_03', [hits.hitStorm]),
  judgement: atTarget(10038, 'pillar.holy', 1, 'SKILL_BELL_01', [hits.hitHoly]),
  moonfall: atTarget(10039, 'meteor.moon', 1.2, 'SKILL_BLAST_06', [hits.hitMoon]),
  bloodBurst: atTarget(10040, 'ring.blood', 1, 'SKILL_SLASH_02', [hits.hitBlood]),
  // Small effects that passive skills add to a blow.
  rockStrike: atTarget(10041, 'spikes.earth', 0.55, 'SKILL_POUND_04', [hits.thump]),
  shadowStrike: atTarget(10042, 'cloud.dark', 0.5, 'SKILL_STAB_04', [hits.crossDark]),
  poisonStrike: atTarget(10043, 'blast.poison', 0.7, 'SKILL_CLOUD_01', [hits.hitPoison]),
  fireStrike: atTarget(10044, 'blast.fire', 0.7, 'SKILL_BLAST_05', [hits.hitFire]),
  frostStrike: atTarget(10045, 'spikes.frost', 0.6, 'SKILL_BREAK_01', [hits.hitFrost]),
  stormStrike: atTarget(10046, 'bolt.storm', 0.55, 'SKILL_SHOCK_05', [hits.hitStorm]),

  fireCircle: belowCaster(40001, 'circle.fire', 0.7, 'SKILL_CHARGE_01'),
  frostCircle: belowCaster(40002, 'circle.frost', 0.7, 'SKILL_CHARGE_04'),
  stormCircle: belowCaster(40003, 'circle.storm', 0.7, 'SKILL_CHARGE_02'),
  holyCircle: belowCaster(40004, 'circle.holy', 0.7, 'SKILL_BUFF_01'),
  moonCircle: belowCaster(40005, 'circle.moon', 0.8, 'SKILL_BUFF_04'),
  darkCircle: belowCaster(40006, 'circle.dark', 0.7, 'SKILL_CHARGE_03'),
  windCircle: belowCaster(40007, 'circle.wind', 0.6, 'SKILL_CHARGE_06'),
  fireAura: aura(40011, 'haze.fire', 0.8),
  frostAura: aura(40012, 'haze.frost', 0.8),
  darkAura: aura(40013, 'haze.dark', 0.8),
  cyclone: aroundCaster(50002, 'cyclone.steel', 1.6, 'SKILL_WHIRL_03'),
  chargeTip: aboveCaster(50001, 'alert.blood', 1, 'SKILL_CHARGE_05'),

  behead: kind({ isTargetEffect: true })(60001, 'cross.blood', 1.6, 'SKILL_SLASH_03'),
} satisfies Record<string, Effect>;
