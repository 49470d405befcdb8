/*
 * Describes each ranged hero as a record of functions that build skill rows on demand. `writeKit`
 * in heroes.ts calls `attack` once and each slot's `make` four times, each time with a fresh
 * `Book` for that level's skill ID and a scale of 1, 1.15, 1.3 or 1.6. Bullets, areas, buffs and
 * helper skills are made through that book first, and what it returns goes into the effects or the
 * trait. Percentages passed through `of` grow with the level, so `of(200)` gives 200, 230, 260 and
 * 320, while bare numbers stay fixed. The export names must match the keys of `heroes`, which look
 * the kits up.
 */
import { areas } from '#content/battle/looks/areas';
import { bullets } from '#content/battle/looks/bullets';
import { effects } from '#content/battle/looks/effects';
import { pb } from '#protocol/pb';
import {
  aroundFoe,
  besideFoe,
  change,
  create,
  direction,
  dispel,
  element,
  foe,
  friends,
  give,
  ground,
  heal,
  healsEachSecond,
  hit,
  on,
  rate,
  repeated,
  spot,
  state,
  touched,
} from '../parts';
import { bleed, burn, chill, freeze, poison, slow } from './common';
import { type HeroKit, RANGED, slot } from './heroKit';

/** The kits of heroes who fight from afar. */

export const herder: HeroKit = {
  reach: RANGED,
  // An attack receives no scale, so its 100% is the same whatever the levels of the other skills.
  attack: book => [create(foe, book.bullet('PARABOLIC', bullets.stone, [hit(touched(), 100)], { Mspd: 700 }))],
  one: slot('毒草包', '百毒草包', (_, of) => ({
    effects: [hit(aroundFoe(100, 4), of(200), { BuffIDs: [poison.id] })],
    text: `撒出毒草，对至多4名敌人造成${of(200)}%攻击的伤害并使其中毒：${poison.text}。`,
  })),
  two: slot('绊脚藤', '漫野藤蔓', (_, of) => ({
    effects: [hit(aroundFoe(140, 5), of(500), { BuffIDs: [slow] })],
    text: `唤出藤蔓，对至多5名敌人造成${of(500)}%攻击的伤害，并使其移速降低40%、攻速降低20%，持续4秒。`,
  })),
  passive: slot('飞孢', '漫天飞孢', (book, of) => ({
    id: book.trait(
      state('DOT_CHAIN_SKILL', {
        SkillIDList: [book.helper([hit(aroundFoe(90, 3), of(60))], { coolDown: 2 })],
        ElementalTypeList: [element('POISON')],
        Probability: rate(40),
        ResIDs: [effects.poisonStrike.id],
      }),
    ),
    text: `中毒每次发作有40%概率炸开孢子，对至多3名敌人造成${of(60)}%攻击的伤害；间隔2秒。`,
  })),
};

/**
 * Targets may be 310 pixels away, 30 more than for most kits here. In the passive, the critical
 * chance stays at 15% on each level and just the extra arrow grows, from 60% to 96%. That arrow is
 * a helper skill with its own cool-down of 1, which limits how often critical hits can add one.
 */
export const archer: HeroKit = {
  reach: RANGED + 30,
  attack: book => [create(foe, book.bullet('STRAIGHT_LINE', bullets.arrow, [hit(touched(), 100)]))],
  one: slot('散射', '千叶散射', (book, of) => {
    // The arrows may fly 520, well past the hero's reach of 310, so those that miss the target can
    // still strike enemies behind it.
    const spread = {
      DirectionType: direction('EQUAL_DEGREE'),
      EqualDegreeType: pb.BULLET_EQUAL_DEGREE_TYPE.BULLET_EQUAL_DEGREE_TYPE_TARGET_CENTER,
      Degree: 36,
      MaxMoveDistance: 520,
    };
    // The last argument is the number of arrows, which the text repeats by hand, so change both
    // together. Each arrow has its own hit and its own bleed: at level 1 five hits of 80% add up
    // to 400%, but the bleed stops at 3 stacks.
    return {
      effects: [create(foe, book.bullet('STRAIGHT_LINE', bullets.fanArrow, [hit(touched(), of(80), { BuffIDs: [bleed.id] })], spread, 5))],
      text: `扇形射出5支箭，每支造成${of(80)}%攻击的伤害并使目标流血：${bleed.text}，可叠3层。`,
    };
  }),
  two: slot('穿林箭', '穿云贯林', (book, of) => ({
    effects: [
      create(foe, book.bullet('PIERCING', bullets.piercingArrow, [hit(touched(10), of(500))], { Mspd: 900, MaxMoveDistance: 500 })),
    ],
    text: `射出贯穿一切的一箭，对直线上至多10名敌人造成${of(500)}%攻击的伤害。`,
  })),
  passive: slot('连珠', '连珠不绝', (book, of) => ({
    id: book.trait(
      change('CRIT_RATE', 15),
      state('CRIT_CHAIN_SKILL', {
        SkillIDList: [book.helper([create(foe, book.bullet('STRAIGHT_LINE', bullets.arrow, [hit(touched(), of(60))]))], { coolDown: 1 })],
        SkillSpotTypeList: [spot('NORMAL')],
      }),
    ),
    text: `暴击率提高15%。普攻暴击后追加一箭，造成${of(60)}%攻击的伤害。`,
  })),
};

/**
 * The skills revolve around the shared burn. The pool applies it on each of its 4 ticks (4 × 45% =
 * 180% at level 1), the blast deals a fixed 25% more to foes who already burn, and the passive
 * goes off for every 3 stacks. The pool's hits take their radius from the same `areas` entry that
 * draws it, so the picture and the damage stay in step.
 */
export const mage: HeroKit = {
  reach: RANGED,
  // The fireball carries no buff, so plain attacks don't build up burn for the passive.
  attack: book => [create(foe, book.bullet('TRACKING', bullets.fireball, [hit(touched(), 100)], { Mspd: 620 }))],
  one: slot('火池', '不熄火海', (book, of) => ({
    effects: [
      create(
        foe,
        book.area('POINTING', areas.firePool, repeated(4, 1, hit(ground(areas.firePool.radius), of(45), { BuffIDs: [burn.id] }))),
      ),
    ],
    text: `点燃目标脚下的地面4秒，每秒造成${of(45)}%攻击的伤害并附加灼烧：${burn.text}，可叠4层。`,
  })),
  two: slot('炎爆', '绯色炎爆', (book, of) => ({
    effects: [hit(aroundFoe(150), of(450), { BuffIDs: [burn.id], ExtraAttrIDs: [book.bonusAgainst('FIRE', 'DMG_INCR_RATE', 25)] })],
    text: `引爆目标周围，造成${of(450)}%攻击的伤害并附加灼烧；对已被灼烧的敌人伤害提高25%。`,
  })),
  passive: slot('引燃', '星火燎原', (book, of) => ({
    id: book.trait(
      state('ELEMENTAL_TRIGGER', {
        SkillIDList: [book.helper([hit(aroundFoe(70, 3), of(80))])],
        ElementalTypeList: [element('FIRE')],
        Count: 3,
        ResIDs: [effects.fireStrike.id],
      }),
    ),
    text: `敌人身上的灼烧每满3层便会爆燃，对至多3名敌人造成${of(80)}%攻击的伤害。`,
  })),
};

export const priest: HeroKit = {
  reach: RANGED,
  attack: book => [create(foe, book.bullet('INSTANT', bullets.light, [hit(touched(), 100)]))],
  one: slot('甘泉', '不竭甘泉', (_, of) => ({
    effects: [heal(friends(1), of(300))],
    text: `为伤势最重的同伴恢复${of(300)}%攻击的生命。`,
  })),
  two: slot('净雨', '万物净雨', (book, of) => {
    // Heals five times over its 5 seconds: 5 × 40% = 200% of attack at level 1, and 5 × 64% = 320%
    // at level 4. It comes along with the removal of debuffs in one effect on the whole team.
    const mending = book.buff([healsEachSecond(of(40))], { seconds: 5, shows: effects.regenerating });
    return {
      effects: [on(friends(), { BuffIDs: [mending], ExtraEffects: [dispel('DEBUFF')] })],
      text: `降下净雨，清除全队的减益，并在5秒内每秒恢复${of(40)}%攻击的生命。`,
    };
  }),
  passive: slot('泉佑', '圣泉庇佑', (book, of) => {
    // The trait answers healing from spot `ONE` alone, so the regeneration of skill two doesn't
    // grant this. Within the helper, `foe` means the target of the heal that set it off, which is
    // a friend here.
    const blessed = book.buff([change('DMG_REDU_RATE', of(10))], { seconds: 4, shows: effects.immune });
    return {
      id: book.trait(state('HEALING_CHAIN_SKILL', { SkillIDList: [book.helper([give(foe, blessed)])], SkillSpotTypeList: [spot('ONE')] })),
      text: `受到甘泉治疗的同伴，4秒内受到的伤害降低${of(10)}%。`,
    };
  }),
};

/**
 * Both `freeze` and `chill` carry the element `FROZEN`, which the passive's second chain listens
 * for; `slow` has the same strength as `chill` but no element and wouldn't set it off. The
 * cool-down of 3 keeps the five rounds of hail from triggering that chain each time. Rounds come
 * 0.8 seconds apart and `chill` lasts 2, so foes who stay in the hail remain slowed between
 * rounds.
 */
export const frostQueen: HeroKit = {
  reach: RANGED,
  // This icicle is what the passive's 35% chance depends on: `writeKit` gives the attack's book
  // the `NORMAL` spot, which that chain lists.
  attack: book => [create(foe, book.bullet('STRAIGHT_LINE', bullets.icicle, [hit(touched(), 100)]))],
  one: slot('冰封', '永冻冰封', (_, of) => ({
    effects: [hit(aroundFoe(80, 3), of(300), { BuffIDs: [freeze] })],
    text: `寒冰破土而出，对至多3名敌人造成${of(300)}%攻击的伤害，并将其冰冻2秒。`,
  })),
  two: slot('冰雹', '极夜冰雹', (book, of) => ({
    effects: [
      create(foe, book.area('POINTING', areas.hail, repeated(5, 0.8, hit(ground(areas.hail.radius), of(100), { BuffIDs: [chill] })))),
    ],
    text: `降下冰雹，连砸5轮，每轮造成${of(100)}%攻击的伤害，并使敌人移速降低40%、攻速降低20%。`,
  })),
  passive: slot('碎冰', '万里碎冰', (book, of) => ({
    id: book.trait(
      state('BULLET_CHAIN_SKILL', {
        SkillIDList: [book.helper([hit(aroundFoe(100, 3), of(40))])],
        SkillSpotTypeList: [spot('NORMAL')],
        Probability: rate(35),
        ResIDs: [effects.frostStrike.id],
      }),
      state('BUFF_CHAIN_SKILL', {
        SkillIDList: [book.helper([hit(foe, of(60))], { coolDown: 3 })],
        ElementalTypeList: [element('FROZEN')],
        ResIDs: [effects.frostStrike.id],
      }),
    ),
    text: `冰锥命中时有35%概率碎裂，对至多3名敌人造成${of(40)}%攻击的伤害。冰冻或冰缓敌人时追加${of(60)}%攻击的伤害；间隔3秒。`,
  })),
};

export const stormSage: HeroKit = {
  reach: RANGED,
  // The beam may strike up to 3 enemies, unlike the single-target attacks of the other kits here.
  attack: book => [create(foe, book.bullet('LASER', bullets.laser, [hit(touched(3), 100)]))],
  one: slot('连环雷珠', '九转雷珠', (book, of) => {
    // A negative damage reduction makes the bearer take 10% more damage. It belongs to the casting
    // effect rather than to the orb's hit, so it doesn't wait for an orb to arrive.
    const numb = book.buff([change('DMG_REDU_RATE', -10)], { seconds: 5, kind: 'harm', element: 'ELEC', shows: effects.shocked });
    // One bullet row serves all five launches, because `repeated` wraps the effect that creates
    // it. Five hits of 60% make 300% at level 1 and 480% at level 4.
    const orb = book.bullet('TRACKING', bullets.spark, [hit(touched(), of(60))], { Mspd: 560 });
    return {
      effects: [repeated(5, 0.2, on(foe, { CreatureUnits: [orb], BuffIDs: [numb] }))],
      options: { kind: 'CONTINUOUS_BULLET', channel: 0.7 },
      text: `连发5颗追踪雷珠，每颗造成${of(60)}%攻击的伤害；期间目标麻痹，受到的伤害提高10%。`,
    };
  }),
  two: slot('天雷', '九霄天雷', (book, of) => {
    // Both effects below share this strike, so the target and up to 3 others each take the full
    // 500%, not a split of it.
    const bolt = book.strike(effects.thunderbolt, [hit(foe, of(500))], 0.5);
    return {
      effects: [create(foe, bolt), create(besideFoe(240, 3), bolt)],
      text: `引下天雷，劈向目标及其附近至多3名敌人，各造成${of(500)}%攻击的伤害。`,
    };
  }),
  passive: slot('余电', '余电不息', (book, of) => ({
    id: book.trait(
      state('CONTINUOUS_CHAIN_SKILL', {
        SkillIDList: [book.helper([hit(foe, of(40))])],
        SkillSpotTypeList: [spot('ONE'), spot('TWO')],
        Times: 3,
        Interval: 500,
        ResIDs: [effects.stormStrike.id],
      }),
    ),
    text: `施放技能后，余电再击目标3次，每次造成${of(40)}%攻击的伤害。`,
  })),
};

/**
 * Skill one adds 8% of the target's maximum life, capped by attack. With 200 attack at level 1, a
 * target with 10,000 life would lose 800 to that part, but the cap of 300% makes it 600. The 8% is
 * written in raw units and doesn't scale; the cap does. The awakened passive also has a
 * `UnitSkillInspire` row in heroes.ts, tied to its skill ID.
 */
export const moonGoddess: HeroKit = {
  reach: RANGED + 30,
  attack: book => [create(foe, book.bullet('TRACKING', bullets.moonbeam, [hit(touched(), 100)], { Mspd: 700 }))],
  one: slot('月蚀', '血月之蚀', (_, of) => ({
    effects: [
      on(foe, {
        Hitting: {
          CoefDamage: rate(of(100)),
          HpProportion: 8_000_000,
          HpProportionType: pb.HP_PROPORTION_TYPE.HP_PROPORTION_TYPE_MAX,
          HpProportionAtkLimit: rate(of(300)),
        },
        ExtraEffects: [dispel('BUFF')],
      }),
    ],
    text: `造成${of(100)}%攻击外加目标8%最大生命的伤害（后者至多${of(300)}%攻击），并驱散其增益。`,
  })),
  two: slot('月佑', '皓月永佑', (book, of) => {
    // Must exist before `watch`, which refers to it by ID. It keeps the bearer at 1 life for 2
    // seconds.
    const undying = book.buff([state('UNDYING', { Hp: 1, ResIDs: [effects.undying.id] })], { seconds: 2 });
    // Does nothing by itself for 8 seconds but wait for a fatal blow, and then hands out
    // `undying`.
    const watch = book.buff([state('PASSIVE_UNDYING', { BuffIDList: [undying] })], { seconds: 8, shows: effects.moonGuarded });
    return {
      effects: [heal(friends(), of(200), { BuffIDs: [watch] })],
      text: `月光洒向全队，恢复${of(200)}%攻击的生命。8秒内首次受到致命伤害的同伴，2秒内不会倒下。`,
    };
  }),
  passive: slot('月华', '月华满天', (book, of) => ({
    id: book.trait(change('HEALING_EXTRA_RATE', of(20))),
    text: `造成的治疗提高${of(20)}%。`,
  })),
};
