/*
 * Describes the kits of close-combat heroes, from which heroes.ts writes one attack and four
 * levels of each other skill. The kits spread `melee` first, which gives them a reach of 60 and a
 * plain 100% hit, and then add their three slots. Active slots return effects for the skill being
 * written, while passives return the ID of a trait or passive that points to helper skills and
 * buffs. Those helpers and buffs must be made first, since the states refer to them by ID.
 * `dragonKing` is a function because his kit needs skill IDs that heroes.ts computes.
 */
import { areas } from '#content/battle/looks/areas';
import { bullets } from '#content/battle/looks/bullets';
import { effects } from '#content/battle/looks/effects';
import {
  aroundFoe,
  aroundSelf,
  change,
  create,
  dispel,
  everySpot,
  fan,
  foe,
  give,
  goesWith,
  ground,
  heal,
  healsEachSecond,
  hit,
  levelFan,
  ms,
  on,
  rate,
  repeated,
  self,
  shield,
  spot,
  state,
  touched,
} from '../parts';
import { bleed, burn, silence, stun } from './common';
import { type HeroKit, MELEE, slot } from './heroKit';

/** The kits of heroes who fight hand to hand. */

const melee = { reach: MELEE, attack: () => [hit(foe, 100)] };

export const militia: HeroKit = {
  ...melee,
  one: slot('横扫', '横扫千军', (_, of) => ({
    effects: [hit(fan(170, 140, 5), of(300))],
    text: `抡起长矛横扫身前，对至多5名敌人造成${of(300)}%攻击的伤害。`,
  })),
  two: slot('奋力一击', '破阵一击', (_, of) => ({
    effects: [hit(foe, of(500))],
    text: `跃起全力刺下，对目标造成${of(500)}%攻击的伤害。`,
  })),
  passive: slot('越战越勇', '一往无前', (book, of) => {
    // The buff lasts 4 seconds and comes at most every 12, so it is active a third of the time at
    // best.
    const haste = book.buff([change('ASPD_PERCENT', of(30))], { seconds: 4, shows: effects.hasted });
    return { id: book.passive('AUTO_BUFF', [haste], { CD: ms(12) }), text: `出手时攻速提高${of(30)}%，持续4秒；每12秒一次。` };
  }),
};

/**
 * The stun comes from common.ts, but its 1.5 seconds are typed into the text by hand, so a change
 * there needs one here. Skill two hits three times: 3 × 170% = 510% at level 1.
 */
export const miner: HeroKit = {
  ...melee,
  one: slot('当头一锤', '开山一锤', (_, of) => ({
    effects: [hit(foe, of(300), { BuffIDs: [stun] })],
    text: `一锤砸下，造成${of(300)}%攻击的伤害，并使目标眩晕1.5秒。`,
  })),
  two: slot('地动', '地动山摇', (_, of) => ({
    effects: [repeated(3, 0.35, hit(ground(200), of(170)))],
    text: `猛击地面，连震3次，每次对周围的敌人造成${of(170)}%攻击的伤害。`,
  })),
  passive: slot('硬骨头', '铁骨铮铮', (book, of) => {
    // `everySpot` below lets any kind of skill provoke this. The cool-down caps it at one answer
    // in 2 seconds, however many hits pass the 50% roll.
    const retort = book.helper([hit(foe, of(80))], { coolDown: 2 });
    return {
      id: book.trait(
        state('BE_HIT_SKILL', {
          SkillIDList: [retort],
          SkillSpotTypeList: everySpot,
          Probability: rate(50),
          ResIDs: [effects.rockStrike.id],
        }),
      ),
      text: `受到攻击时有50%概率还以颜色，造成${of(80)}%攻击的伤害；间隔2秒。`,
    };
  }),
};

export const knight: HeroKit = {
  ...melee,
  one: slot('晨星之盾', '晨星壁垒', (book, of) => {
    // The 50 isn't scaled, and the text prints it as a plain number too. The shield holds this
    // skill's ID and casts it when broken.
    const shatter = book.helper([hit(aroundSelf(120), 50)]);
    // The shield is a share of maximum life: 1000 life gives 120 at level 1. At level 4, 12 × 1.6
    // = 19.2 is rounded to 19, which gives 190.
    const guard = book.buff([shield(of(12), { SkillIDList: [shatter] })], { seconds: 6, shows: effects.shielded });
    return {
      effects: [hit(foe, of(300)), give(self, guard)],
      text: `盾击目标，造成${of(300)}%攻击的伤害，并获得${of(12)}%最大生命的护盾，持续6秒。护盾被击破时对周围造成50%攻击的伤害。`,
    };
  }),
  two: slot('破晓斩', '破晓圣裁', (book, of) => {
    // Immunity only stops new debuffs, so the effect pairs it with `dispel`, which removes those
    // already there.
    const pure = book.buff([state('IMMUNITY_DEBUFF')], { seconds: 6, shows: effects.immune });
    return {
      effects: [hit(foe, of(500)), on(self, { BuffIDs: [pure], ExtraEffects: [dispel('DEBUFF')] })],
      text: `挥出圣光之剑，造成${of(500)}%攻击的伤害；清除自身的减益，并在6秒内免疫减益。`,
    };
  }),
  passive: slot('不灭誓言', '永恒誓言', (book, of) => {
    // Holds the knight at 1 life at worst. Its 3 seconds match those of `mending`, so the healing
    // runs while he can't fall and he isn't left at 1 life when it ends.
    const undying = book.buff([state('UNDYING', { Hp: 1, ResIDs: [effects.undying.id] })], { seconds: 3 });
    const mending = book.buff([healsEachSecond(of(100))], { seconds: 3, shows: effects.regenerating });
    return {
      id: book.passive('UNDYING', [undying, mending], { CD: ms(90) }),
      text: `受到致命伤害时3秒内不会倒下，且每秒恢复${of(100)}%攻击的生命；每90秒一次。`,
    };
  }),
};

/**
 * The execution in skill two needs both limits to hold. With 100 attack at level 1, the target
 * must have less than 1500 life as well as less than 35% of its maximum: one with 3000 of 10,000
 * life is at 30% but survives the check. The second limit rises to 2400% at level 4, the first
 * doesn't move.
 */
export const rogue: HeroKit = {
  ...melee,
  one: slot('回旋暗刃', '噤声暗刃', (book, of) => ({
    effects: [
      create(
        foe,
        book.bullet('CYCLE', bullets.dagger, [hit(touched(6), of(300), { BuffIDs: [silence] })], { Mspd: 620, MaxMoveDistance: 220 }),
      ),
    ],
    text: `掷出去而复返的匕首，对沿途至多6名敌人造成${of(300)}%攻击的伤害，并使其沉默2秒。`,
  })),
  two: slot('断魂', '一刃断魂', (book, of) => ({
    effects: [on(foe, { Hitting: { CoefDamage: rate(of(500)), BeheadConfigID: book.behead(35, of(1500)) } })],
    text: `直取要害，造成${of(500)}%攻击的伤害。目标生命低于35%且不足${of(1500)}%攻击时，直接将其斩杀。`,
  })),
  passive: slot('影步', '如影随形', (book, of) => {
    const riposte = book.helper([hit(foe, of(120))], { coolDown: 1 });
    // The chain state takes skill IDs, not buff IDs, so the buff is wrapped in a helper skill that
    // gives it to the rogue.
    const thrill = book.helper([give(self, book.buff([change('ATK_PERCENT', of(30))], { seconds: 6, shows: effects.empowered }))]);
    return {
      id: book.trait(
        change('EVA_RATE', 25),
        state('EVA_CHAIN_SKILL', { SkillIDList: [riposte], SkillSpotTypeList: everySpot, ResIDs: [effects.shadowStrike.id] }),
        state('BEHEAD_CHAIN_SKILL', { SkillIDList: [thrill] }),
      ),
      text: `闪避提高25%，闪避后反击，造成${of(120)}%攻击的伤害。斩杀敌人后攻击提高${of(30)}%，持续6秒。`,
    };
  }),
};

/**
 * The mist ticks 4 times, so a foe who stays in it reaches the bleed's limit of 3 stacks on the
 * third tick. In skill two, five cuts 0.3 seconds apart span 1.2 seconds, which fits the channel
 * of 1.3, and the damage reduction of 1.5 seconds covers it all.
 */
export const berserker: HeroKit = {
  ...melee,
  one: slot('血雾', '血雾漫天', (book, of) => ({
    effects: [
      create(
        self,
        book.area('FOLLOW', areas.bloodWhirl, repeated(4, 1, hit(ground(areas.bloodWhirl.radius), of(50), { BuffIDs: [bleed.id] }))),
      ),
    ],
    text: `血雾随身4秒，每秒对周围的敌人造成${of(50)}%攻击的伤害并使其流血：${bleed.text}，可叠3层。`,
  })),
  two: slot('旋风斩', '狂岚斩', (book, of) => ({
    effects: [
      repeated(5, 0.3, hit(ground(170), of(100))),
      give(self, book.buff([goesWith(book.id), change('DMG_REDU_RATE', 20)], { seconds: 1.5 })),
    ],
    options: { channel: 1.3 },
    text: `抡斧旋转，连斩5次，每次对周围的敌人造成${of(100)}%攻击的伤害；期间受到的伤害降低20%。`,
  })),
  passive: slot('浴血', '浴血不休', (book, of) => {
    // Granted once for each full 15% of life lost: at 50% lost that is three times, or 18% more
    // attack at level 1 and 30% at level 4, where 9.6 rounds to 10.
    const fury = book.buff([change('ATK_PERCENT', of(6))], { stacks: 0, shows: effects.enraged });
    const feast = book.helper([heal(self, of(100))], { coolDown: 1 });
    return {
      id: book.trait(
        state('LOST_HP', { HpPercent: rate(15), BuffIDList: [fury] }),
        state('STRUCK_DOWN_CHAIN_SKILL', { SkillIDList: [feast] }),
      ),
      text: `每损失15%生命，攻击提高${of(6)}%。击倒敌人时恢复${of(100)}%攻击的生命。`,
    };
  }),
};

/** The dragon king. His true form has another attack, and doesn't use the spear. */
export const dragonKing = (attackID: number, spearIDs: number[]): HeroKit => ({
  ...melee,
  one: slot('龙牙', '贯日龙牙', (_, of) => ({
    effects: [on(foe, { Hitting: { RealDamageCoef: rate(of(300)) } })],
    text: `一枪贯穿，造成${of(300)}%攻击的真实伤害，无视护盾与减伤。`,
  })),
  two: slot('龙君真身', '焚天真身', (book, of) => {
    // Marked as a `NORMAL` skill so that it counts as the basic attack; the passive's embers,
    // which listen to that spot, can still fly during the transformation.
    const sweep = book.helper(
      [hit(levelFan(200, 150), of(150), { BuffIDs: [burn.id] })],
      { reach: MELEE, clip: 11 },
      { SkillSpotType: spot('NORMAL') },
    );
    // `SkillIDList` is a flat list of pairs, the old skill and its replacement. The attack becomes
    // `sweep`, and each spear ID is paired with 0, which leaves no skill in its place. All four
    // levels of the spear are listed, because this buff doesn't know which one the hero has
    // learned.
    const form = book.buff(
      [state('TRANSFORM', { Index: 1 }), state('CHANGE_SKILL', { SkillIDList: [attackID, sweep, ...spearIDs.flatMap(id => [id, 0])] })],
      {
        seconds: 7,
        shows: effects.transformed,
      },
    );
    return {
      effects: [hit(ground(200), of(200)), give(self, form)],
      text: `现出真身，对周围造成${of(200)}%攻击的伤害。此后7秒内不再施放龙牙，普攻化为烈焰横扫，造成${of(150)}%攻击的伤害并附加灼烧。`,
    };
  }),
  passive: slot('余烬', '燎原余烬', (book, of) => ({
    id: book.trait(
      state('CHAIN_SKILL', {
        SkillIDList: [book.helper([hit(aroundFoe(90, 3), of(60))], { coolDown: 1 })],
        SkillSpotTypeList: [spot('NORMAL')],
        Probability: rate(30),
        Delay: 200,
        SecondResIDs: [effects.hitFire.id],
      }),
    ),
    text: `普攻有30%概率溅出余烬，对至多3名敌人造成${of(60)}%攻击的伤害。`,
  })),
});
