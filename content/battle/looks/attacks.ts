import type { ElementName } from '#art/figures/effects/elements';
import { type Effect, effects as fx, lightly, type Sound } from './effects';

/** How one skill looks and sounds. */
export interface Attack {
  /** The clip that the figure plays: "Attack" unless said. */
  readonly clip?: string;
  /** The sound of the swing. */
  readonly sound?: Sound;
  /** Effects that show as the attack begins. */
  readonly windUp?: readonly Effect[];
  /** Effects that show as the blow lands. For a charge they show where it lands. */
  readonly cast?: readonly Effect[];
  /** Effects on each unit that is hit. A skill that charges several times shows them where each charge lands. */
  readonly hit?: readonly Effect[];
  /** True if the attack shows its range, and waits wound up for as long as the skill's charge takes. */
  readonly charge?: true;
  /** True if the attack goes on after the hit for the skill's cast time. */
  readonly channel?: true;
  /** Effects of a trigger unit that casts the skill. The skill hits when the first effect strikes. */
  readonly trigger?: readonly Effect[];
  /** True if the hit is left to the boss's own AI. */
  readonly special?: true;
  /** A dragon's breath, which hits at the special points of this attack's number. */
  readonly breath?: ElementName;
}

/** A figure's attacks by number. The number is a skill's resource id, or else the skill's place in the unit's list, from 1. */
export type Attacks = Readonly<Record<number, Attack>>;

const swing = (hit: Effect, sound: Sound = 'SKILL_SWING_01'): Attack => ({ sound, hit: [lightly(hit)] });
const shoot = (sound: Sound): Attack => ({ sound });

/** The attacks of figures that aren't listed below. Listed figures use them for the numbers that they leave out. */
export const plainAttacks: Attacks = {
  1: swing(fx.hit),
  2: { clip: 'Leap', sound: 'SKILL_JUMP_01', cast: [fx.stomp], hit: [fx.thump] },
  3: { clip: 'Rally', sound: 'SKILL_RAGE_01', hit: [fx.hit] },
};

const dragon = (hit: Effect, burst: Effect, ring: Effect): Attacks => ({
  1: swing(hit, 'SKILL_SHOOT_05'),
  2: { clip: 'Rally', cast: [ring], hit: [burst] },
  3: { clip: 'Leap', charge: true, cast: [burst], hit: [hit] },
});
const breath = (element: ElementName, sound: Sound): Attack => ({ clip: 'Breath', breath: element, sound });
const fireBreath = breath('fire', 'SKILL_FIRE_03');
const frostBreath = breath('frost', 'SKILL_WHIRL_03');
const golem: Attacks = { 1: swing(fx.thump, 'SKILL_SWING_05'), 2: { charge: true, cast: [fx.stomp], hit: [fx.crush] } };

/** Each figure's own attacks. */
export const attacks: Readonly<Record<string, Attacks | undefined>> = {
  herder: {
    1: shoot('SKILL_THROW_01'),
    2: { sound: 'SKILL_THROW_02', cast: [fx.venomCloud], hit: [fx.hitPoison] },
    3: { clip: 'Rally', cast: [fx.brambles], hit: [fx.claw] },
  },
  militia: {
    1: swing(fx.stab),
    2: { clip: 'Sweep', cast: [fx.sweep], hit: [fx.cut] },
    3: { clip: 'Leap', sound: 'SKILL_JUMP_01', cast: [fx.slam], hit: [fx.thump] },
  },
  miner: {
    1: swing(fx.thump, 'SKILL_SWING_03'),
    2: { clip: 'Bash', sound: 'SKILL_DASH_02', hit: [fx.crush] },
    3: { clip: 'Leap', sound: 'SKILL_JUMP_01', cast: [fx.quake], hit: [fx.thump] },
  },
  archer: {
    1: shoot('SKILL_SHOOT_01'),
    2: { sound: 'SKILL_SHOOT_04' },
    3: { clip: 'Aim', sound: 'SKILL_SHOOT_05', windUp: [fx.windCircle] },
  },
  knight: {
    1: swing(fx.cut),
    2: { clip: 'Bash', sound: 'SKILL_DASH_01', cast: [fx.holyRing], hit: [fx.hitHoly] },
    3: { clip: 'Leap', sound: 'SKILL_JUMP_01', windUp: [fx.holyCircle], cast: [fx.judgement], hit: [fx.crossHoly] },
  },
  mage: {
    1: shoot('SKILL_SHOOT_03'),
    2: { windUp: [fx.fireCircle], hit: [fx.hitFire] },
    3: { clip: 'Invoke', windUp: [fx.fireCircle], cast: [fx.blast], hit: [fx.hitFire] },
  },
  priest: {
    1: shoot('SKILL_SHOOT_10'),
    2: { clip: 'Rally', windUp: [fx.holyCircle], hit: [fx.healed] },
    3: { clip: 'Invoke', windUp: [fx.holyCircle], cast: [fx.lifeRing], hit: [fx.cleansed] },
  },
  rogue: {
    1: swing(fx.cutDark, 'SKILL_SWING_04'),
    2: { clip: 'Throw', sound: 'SKILL_THROW_02' },
    3: { clip: 'Dash', sound: 'SKILL_DASH_02', windUp: [fx.smoke], hit: [fx.crossDark] },
  },
  berserker: {
    1: swing(fx.cutBlood, 'SKILL_SWING_05'),
    2: { clip: 'Rally', cast: [fx.bloodRing], hit: [fx.hitBlood] },
    3: { clip: 'Whirl', sound: 'SKILL_WHIRL_01', channel: true, cast: [fx.cyclone], hit: [fx.cutBlood] },
  },
  'frost-queen': {
    1: shoot('SKILL_SHOOT_02'),
    2: { windUp: [fx.frostCircle], cast: [fx.frostNova], hit: [fx.hitFrost] },
    3: { clip: 'Invoke', windUp: [fx.frostCircle], hit: [fx.hitFrost] },
  },
  'storm-sage': {
    1: shoot('SKILL_LASER_01'),
    2: { sound: 'SKILL_SHOCK_04', windUp: [fx.stormCircle], channel: true },
    3: { clip: 'Invoke', windUp: [fx.stormCircle], hit: [fx.hitStorm] },
  },
  'dragon-king': {
    1: swing(fx.cutFire, 'SKILL_SWING_03'),
    2: { clip: 'Thrust', windUp: [fx.fireCircle], cast: [fx.pierceFire], hit: [fx.crossFire] },
    3: { clip: 'Rally', cast: [fx.dragonPillar, fx.fireRing], hit: [fx.hitFire] },
  },
  // The dragon king's second stage. These are his attacks 11 to 13.
  'dragon-king-awake': {
    1: { sound: 'SKILL_FIRE_02', cast: [fx.sweepFire], hit: [lightly(fx.cutFire)] },
    2: { clip: 'Thrust', cast: [fx.pierceFire], hit: [fx.crossFire] },
  },
  'moon-goddess': {
    1: shoot('SKILL_SHOOT_06'),
    2: { windUp: [fx.moonCircle], cast: [fx.moonfall], hit: [fx.hitMoon] },
    3: { clip: 'Invoke', windUp: [fx.moonCircle], cast: [fx.moonRing], hit: [fx.moonBlessed] },
  },

  slime: { 1: swing(fx.splat, 'SKILL_JUMP_01') },
  wolf: { 1: swing(fx.bite) },
  'wolf-red': { 1: swing(fx.bite), 2: swing(fx.biteFire, 'SKILL_FIRE_02') },
  'wolf-snow': { 1: swing(fx.bite) },
  bat: { 1: { sound: 'SKILL_SHOOT_08', hit: [fx.hitPoison] }, 2: { sound: 'SKILL_SHOOT_08', hit: [fx.hitPoison] } },
  'bat-frost': { 1: { sound: 'SKILL_SHOOT_08', hit: [fx.hitFrost] } },
  goblin: { 1: swing(fx.hit) },
  skeleton: { 1: swing(fx.cut) },
  golem,
  'golem-ice': golem,
  spider: { 1: swing(fx.bite) },
  treant: { 1: swing(fx.thump, 'SKILL_SWING_05') },
  ghost: { 1: swing(fx.cutDark, 'SKILL_FADE_01') },
  serpent: { 1: swing(fx.bite, 'SKILL_SCRATCH_02') },
  demon: { 1: swing(fx.cutFire) },
  'slime-blue': { 1: swing(fx.splash, 'SKILL_JUMP_01'), 2: { clip: 'Leap', sound: 'SKILL_JUMP_01', cast: [fx.waterRing] } },
  'goblin-chief': {
    1: swing(fx.cutBlood, 'SKILL_SWING_05'),
    2: { clip: 'Bash', charge: true, cast: [fx.rush], hit: [fx.crush] },
    3: { clip: 'Rally', cast: [fx.bloodRing] },
  },
  'skeleton-captain': {
    1: swing(fx.cutDark),
    2: { clip: 'Rally', windUp: [fx.darkCircle], cast: [fx.darkRing], channel: true },
    3: { clip: 'Bash', sound: 'SKILL_SHIELD_01', hit: [fx.hitDark] },
  },
  'elder-tree': {
    1: swing(fx.crush, 'SKILL_SWING_05'),
    2: { clip: 'Leap', charge: true, cast: [fx.brambles], hit: [fx.thump] },
    3: { clip: 'Rally', cast: [fx.lifeRing] },
  },
  'spider-queen': {
    1: swing(fx.bite),
    2: { clip: 'Leap', charge: true, cast: [fx.venomBurst], hit: [fx.hitPoison] },
    3: { clip: 'Rally', sound: 'SKILL_SHOOT_08' },
  },
  'demon-lord': {
    1: swing(fx.cutFire, 'SKILL_SWING_03'),
    2: { clip: 'Thrust', charge: true, cast: [fx.pierceFire], hit: [fx.crossFire] },
    3: { clip: 'Rally', cast: [fx.fireRing], hit: [fx.eruption] },
  },
  'stone-king': {
    1: swing(fx.crush, 'SKILL_SWING_05'),
    // A fainter effect, since this attack strikes the whole team at once.
    2: { charge: true, cast: [fx.sweepLava], hit: [lightly(fx.hitFire)] },
    3: { clip: 'Rally', cast: [fx.fireRing], hit: [fx.eruption] },
  },
  'wolf-lord': {
    1: swing(fx.biteFrost),
    2: { clip: 'Leap', cast: [fx.frostRing], hit: [fx.iceSpikes] },
    3: { clip: 'Rally', cast: [fx.frostRing] },
    4: { windUp: [fx.frostCircle], hit: [fx.biteFrost] },
  },
  dragon: { ...dragon(fx.biteFire, fx.eruption, fx.fireRing), 21: fireBreath, 22: fireBreath },
  'dragon-frost': { ...dragon(fx.biteFrost, fx.iceSpikes, fx.frostRing), 21: frostBreath, 22: frostBreath, 23: frostBreath },
  'dragon-venom': dragon(fx.hitPoison, fx.venomBurst, fx.venomBurst),
  titan: {
    // Rocks break out at the target, since the titan reaches far.
    1: { sound: 'SKILL_SWING_05', cast: [fx.rockStrike], hit: [fx.crush] },
    2: { clip: 'Leap', cast: [fx.lavaQuake], special: true },
    3: { clip: 'Rally', cast: [fx.fireRing], hit: [fx.rockSpikes] },
  },
};

/** The figures that a figure turns into, stage by stage. Each stage's clips are numbered ten higher. */
export const stages: Readonly<Record<string, readonly string[] | undefined>> = { 'dragon-king': ['dragon-king-awake'] };

/** Figures that are skeletons when they fight. They never turn. */
export const skeletalFigures: readonly string[] = ['dragon', 'dragon-frost', 'dragon-venom', 'titan'];
