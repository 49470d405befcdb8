/*
 * Writes the skill rows of the monsters while the module loads, then answers by monster id which
 * skills a monster has and which monsters it summons. Small factories return makers, which do
 * nothing until they get a Book. The kits list these makers for each monster, and the map near the
 * end hands each one a Book with an id of its own, runs it and keeps the skill id it returns. The
 * summoned ids are collected from the same Book. The rows are a side effect, so this module must
 * have run before the tables are built.
 */
import { type Area, areas } from '#content/battle/looks/areas';
import { type Bullet, bullets } from '#content/battle/looks/bullets';
import { effects } from '#content/battle/looks/effects';
import { monsterSkills } from '#content/formulas';
import { monsters } from '#content/world';
import { pb } from '#protocol/pb';
import { Book, type SkillOptions, write } from '../Book';
import {
  aroundFoe,
  aroundSelf,
  atPoints,
  attribute,
  CONTROL,
  change,
  create,
  direction,
  dispel,
  type Effect,
  fan,
  foe,
  give,
  ground,
  groundRing,
  hit,
  inCircle,
  inEllipse,
  type Layout,
  lane,
  ms,
  on,
  oncePlaced,
  rate,
  repeated,
  scattered,
  self,
  shield,
  spot,
  state,
  touched,
} from '../parts';
import { burn, chill, poison, slow } from './common';

export interface MonsterKit {
  /** Skill ids, with the plain blow first. Of the skills that are ready, the last one is cast. */
  SkillIDs: number[];
  /**
   * Empty for a monster whose kit names no passives, and for the plain kit.
   */
  PassiveSkillIDs: number[];
}

/**
 * Writes a skill's rows through the given Book and returns the skill's id. One maker can serve
 * several monsters, since the ids come from the Book and not from the maker.
 */
type Maker = (book: Book) => number;

/** A plain blow. Its cool-down starts at the hit, so the time to find the target and to strike is subtracted. */
const BLOW = { reach: 60, coolDown: monsterSkills.blow.seconds - 0.4 };
/**
 * Spread this first and let a skill's own options follow: the later key wins, which is how `rage`
 * replaces the kind but keeps the warning.
 */
const CHARGE = { kind: 'CHARGE', warning: monsterSkills.charge.warning } as const;
/**
 * Brought down to percent because `hit` takes percent and multiplies by 100 again for the row.
 */
const CHARGED = monsterSkills.charge.rate / 100;
/** A reach of the whole map, in pixels, for monsters that never move. */
const FAR = 1200;

/**
 * The effects are built only when the maker runs. They are evaluated before `book.skill` is
 * called, so bullets, areas and helpers made in `effectsOf` already have their ids when the
 * skill's own row refers to them.
 */
const skill =
  (options: SkillOptions, effectsOf: (book: Book) => Effect[]): Maker =>
  book =>
    book.skill(effectsOf(book), options);

const blow = (reach = BLOW.reach) => skill({ ...BLOW, reach }, () => [hit(foe, 100)]);
const spit = (look: { id: number }) =>
  skill({ ...BLOW, reach: FAR }, book => [create(foe, book.bullet('TRACKING', look, [hit(touched(), 100)]))]);

/** The summoning of a monster. `hp` and `attack` are percent of the summoner's. */
const minion = (monster: { id: number }, Position: Layout, hp: number, attack: number) => ({
  SummonUnitID: monster.id,
  SummonType: pb.SUMMON_UNIT_TYPE.SUMMON_UNIT_TYPE_NORMAL_MONSTER,
  Position,
  Duration: ms(20),
  AppearIdleDuration: ms(0.6),
  AppearEffectResIDs: [effects.summoned.id],
  SearchRangeRate: rate(200),
  AttrSpecialRates: [
    { AttrType: attribute('HP_VALUE'), Rate: rate(hp) },
    { AttrType: attribute('ATK_VALUE'), Rate: rate(attack) },
  ],
});

/** Waves of warnings, each given by its delay, its count and its layout. */
const waves =
  (
    options: SkillOptions,
    look: { id: number },
    landing: (book: Book) => Effect,
    ...groups: [delay: number, count: number, Layout][]
  ): Maker =>
  book => {
    // All the groups share this one helper. It has to be a charge, because `ChargeSkillID` refers
    // to the table of charges.
    const ChargeSkillID = book.helper([landing(book)], CHARGE, { SkillSpotType: spot('ONE') });
    for (const [delay, Count, Position] of groups) {
      // One row for each group, all under the same skill id. The wolf lord's two groups give a row
      // with delay 0 and count 1, and a row with delay 700 and count 6.
      write('UnitSkillMultipleCharge', { SkillID: book.id, ChargeSkillID, Delay: ms(delay), Count, Position, EffectResIDs: [look.id] });
    }
    // The skill has no effects of its own, because the damage comes from the helper's landing.
    return book.skill([], { kind: 'MULTIPLE_CHARGE', ...options });
  };

/**
 * Two rings of orbs turn in opposite directions around the caster: four at a range of 230 and two
 * at 110. Both rows carry the same skill id.
 */
const frostRings: Maker = book => {
  write('UnitSkillCircleRotation', { SkillID: book.id, UnitCount: 4, RotationSpeed: 70, Range: 230 });
  write('UnitSkillCircleRotation', { SkillID: book.id, UnitCount: 2, RotationSpeed: -100, Range: 110 });
  const bite = hit(aroundSelf(areas.frostOrb.radius), 40, { BuffIDs: [chill] });
  // `oncePlaced` must wrap `repeated` and not the other way round, because `repeated` replaces the
  // whole trigger and would drop the flag. Twelve bites, 0.5 seconds apart, make a channel of 6000
  // ms.
  const orb = book.area('POINTING', areas.frostOrb, oncePlaced(repeated(12, 0.5, bite)));
  return book.skill([create(self, orb)], { kind: 'CIRCLE_ROTATION', reach: 400, coolDown: 20, after: 9 });
};

/**
 * The copy hangs on the blow's own effect, so one effect both strikes the foe for 100 percent and
 * brings the phantasm.
 */
const mirrorImage = skill({ reach: 120, coolDown: 24, after: 14 }, book => {
  const copy = book.summon({
    SummonType: pb.SUMMON_UNIT_TYPE.SUMMON_UNIT_TYPE_ENEMY_HERO_PHANTASM,
    Position: scattered('SELF', 120, 160),
    Duration: ms(10),
    AppearIdleDuration: ms(0.8),
    AppearEffectResIDs: [effects.mirrored.id],
    AttrDefaultRate: rate(100),
    AttrSpecialRates: [
      { AttrType: attribute('HP_VALUE'), Rate: rate(60) },
      { AttrType: attribute('ATK_VALUE'), Rate: rate(35) },
    ],
  });
  return [hit(foe, 100, { CreatureUnits: [copy] })];
});

/**
 * Puts the titan into one of two stances, each with its own pool. The pool lands on the side where the team isn't. The titan's own AI
 * handles the first effect.
 */
const titanStance = skill({ reach: FAR, coolDown: 12, after: 4 }, book => {
  // Two places, 260 to the left and to the right of the titan, both at a height of -170.
  const sides = atPoints('SELF', [-260, -170], [260, -170]);
  const pool = (look: Area, ailment: number) =>
    book.area('POINTING', look, oncePlaced(repeated(6, 1, hit(ground(look.radius), 50, { BuffIDs: [ailment] }))), sides);
  // The stances stand in the same order as the pools below: the damage bonus with lava and
  // burning, the damage reduction with hail and chill. Reorder both lists together.
  const stances = [
    book.buff([change('DMG_INCR_RATE', 20)], { seconds: 8, shows: effects.enraged }),
    book.buff([change('DMG_REDU_RATE', 20)], { seconds: 8, shows: effects.immune }),
  ];
  // The stance effect must stay first, since the titan's AI looks for it there. The ring begins at
  // 45 percent of 700, which is 315, just outside the inner blow's 300. So a unit takes either 120
  // or 60 percent, not both.
  return [
    on(self, { BuffIDs: stances, CreatureUnits: [pool(areas.lavaPool, burn.id), pool(areas.hail, chill)] }),
    hit(ground(300), 120),
    hit(groundRing(700, 45), 60),
    give(ground(300), slow),
    on(self, { ExtraEffects: [dispel('DEBUFF')] }),
  ];
});

/**
 * The shot may fly 420, although it is cast from 240 at most, so it can still touch a target that
 * steps back. `touched()` lets it strike one unit.
 */
const wobblingShot = (look: Bullet, share: number, BuffIDs: number[] = []) =>
  skill({ ...BLOW, reach: 240 }, book => {
    const wobble = { DirectionType: direction('TARGET_RANDOM'), Degree: 12, Mspd: 480, MaxMoveDistance: 420 };
    return [create(foe, book.bullet('STRAIGHT_LINE', look, [hit(touched(), share, { BuffIDs })], wobble))];
  });
/**
 * The circle lies around the current target and not around the monster, and it strikes at most 8
 * units.
 */
const stomp = (BuffIDs: number[] = []) =>
  skill({ ...CHARGE, reach: 120, coolDown: 10, after: 4 }, () => [hit(aroundFoe(110), CHARGED, { BuffIDs })]);

/** Ten shots in all directions. */
const burst = (look: Bullet, ailment: number) =>
  skill({ reach: 300, coolDown: 7, after: 2 }, book => {
    // Each of the ten shots carries its own hit of 60 percent on one unit.
    const anywhere = { DirectionType: direction('RANDOM'), Degree: 360, EndDegree: 359, Mspd: 320, MaxMoveDistance: 420 };
    return [create(foe, book.bullet('STRAIGHT_LINE', look, [hit(touched(), 60, { BuffIDs: [ailment] })], anywhere, 10))];
  });
/** A boss's rage: three blows around him, one after the other. */
const rage = skill({ ...CHARGE, kind: 'CONTINUOUS_CHARGE', reach: 500, coolDown: 18, after: 10 }, () => [
  repeated(3, 1.2, hit(aroundSelf(100, 10), 150)),
]);
/** A boss's passive skill that frees him from control buffs. */
const unshackled: Maker = book => {
  // The immunity lasts 10 seconds and the passive's cool-down 15, so at least 5 seconds remain in
  // which control can hold the boss.
  const unstoppable = book.buff([state('IMMUNITY_BUFF', { BuffSubTypeList: [CONTROL] })], { seconds: 10, shows: effects.immune });
  return book.passive('CTRL_CHAIN_LIMIT', [unstoppable], { BuffSubTypes: [CONTROL], Duration: ms(1), CD: ms(15) });
};

/**
 * The order within `skills` matters: it sets the skill's id, its spot and which ready skill wins.
 * Keep the blow first and the skill that should be preferred last. A monster without an entry gets
 * the plain kit.
 */
const kits: Partial<Record<keyof typeof monsters, { skills: Maker[]; passives?: Maker[] }>> = {
  bat: { skills: [wobblingShot(bullets.spit, 40, [poison.id])] },
  frostBat: { skills: [wobblingShot(bullets.iceShard, 80)] },
  golem: { skills: [blow(), stomp()] },
  iceGolem: { skills: [blow(), stomp([chill])] },
  redWolf: { skills: [skill(BLOW, () => [hit(foe, 80, { BuffIDs: [burn.id] })])] },

  chief: {
    skills: [
      blow(),
      skill({ ...CHARGE, reach: 260, coolDown: 9, after: 3 }, () => [hit(lane(420, 130), CHARGED)]),
      skill({ reach: 400, coolDown: 18, after: 6 }, book => [
        create(self, book.summon(minion(monsters.goblin, inCircle('SELF', 110), 6, 20), 2)),
      ]),
    ],
  },
  slimeKing: {
    skills: [blow(), burst(bullets.slimeBall, slow)],
    passives: [
      book => {
        // The three slimes belong to a helper skill, which the death trait casts by its id. They
        // are summoned through the passive's Book, so they count among the king's minions too.
        const split = book.helper([create(self, book.summon(minion(monsters.slime, inEllipse('SELF', 100, 70), 6, 20), 3))]);
        return book.trait(state('DEATH_SKILL', { SkillIDList: [split] }));
      },
    ],
  },
  elderTree: {
    skills: [
      blow(),
      stomp([slow]),
      // Summons the boss's seedlings.
      skill({ reach: 400, coolDown: 18, after: 6 }, book => [
        create(self, book.summon(minion(monsters.slime, inCircle('SELF', 110), 6, 20), 2)),
      ]),
    ],
  },
  spiderQueen: { skills: [blow(), stomp([poison.id]), burst(bullets.spit, slow)] },
  captain: {
    skills: [
      blow(),
      skill({ kind: 'CONTINUOUS_SUMMON', channel: 2, reach: 400, coolDown: 20, after: 2 }, book => [
        repeated(3, 1, create(self, book.summon(minion(monsters.skeleton, scattered('SELF', 90, 150), 4, 18)))),
      ]),
      skill({ reach: 400, coolDown: 14, after: 6 }, book => [
        give(self, book.buff([shield(10)], { seconds: 8, shows: effects.boneShielded })),
      ]),
    ],
  },

  stoneKing: {
    skills: [blow(90), skill({ ...CHARGE, reach: 200, coolDown: 10, after: 4 }, () => [hit(fan(360, 90, 10), CHARGED)]), rage],
    passives: [unshackled],
  },
  demonLord: {
    skills: [blow(90), skill({ ...CHARGE, reach: 260, coolDown: 10, after: 4 }, () => [hit(lane(420, 130), CHARGED)]), rage],
    passives: [unshackled],
  },
  wolfLord: {
    skills: [
      blow(90),
      waves(
        { reach: 500, coolDown: 13, after: 4 },
        effects.iceSpikes,
        () => hit(aroundSelf(90, 10), 200, { BuffIDs: [chill] }),
        [0, 1, atPoints('CURRENT', [0, 0])],
        [0.7, 6, inEllipse('CURRENT', 240, 180)],
      ),
      frostRings,
      mirrorImage,
    ],
  },

  fireDragon: {
    skills: [
      spit(bullets.lavaBall),
      skill({ reach: FAR, coolDown: 9, after: 3, clip: 21 }, () => [hit(lane(900, 130), 90, { BuffIDs: [burn.id] })]),
      skill({ ...CHARGE, reach: FAR, coolDown: 14, after: 7 }, () => [hit(aroundFoe(130), CHARGED)]),
    ],
  },
  frostDragon: {
    skills: [
      spit(bullets.frostBall),
      // The breath starts far to the dragon's left. If it were narrow, it would miss the units at his feet.
      skill({ reach: FAR, coolDown: 9, after: 3, clip: 21 }, () => [hit(fan(900, 130, 10), 160, { BuffIDs: [chill] })]),
      skill({ ...CHARGE, reach: FAR, coolDown: 14, after: 7 }, () => [hit(lane(620, 170), CHARGED)]),
    ],
  },
  venomDragon: {
    skills: [
      spit(bullets.venomPot),
      waves(
        { reach: FAR, coolDown: 11, after: 3 },
        effects.venomBurst,
        book =>
          hit(aroundSelf(100, 10), 150, {
            CreatureUnits: [book.area('POINTING', areas.poisonPool, repeated(6, 1, give(ground(areas.poisonPool.radius), poison.id)))],
          }),
        [0, 1, atPoints('TEAM', [0, 0])],
        [0.8, 3, scattered('TEAM', 160, 320)],
      ),
    ],
  },
  guildBoss: { skills: [blow(FAR), titanStance] },
};

/**
 * The spot of a skill by its place in the kit. A kit can hold four active skills at most, since a
 * fifth would find no spot here.
 */
const spots = ['NORMAL', 'ONE', 'TWO', 'TWO'] as const;
/**
 * One skill shared by all monsters without a kit. The id 10 stays free, because the ids given out
 * below end in 1 to 9.
 */
const plain: MonsterKit = { SkillIDs: [blow()(new Book(10, { SkillSpotType: spot('NORMAL') }))], PassiveSkillIDs: [] };

/**
 * Built once at load, and this is what writes the rows of every kit.
 */
const byMonster = new Map<number, { kit: MonsterKit; minions: number[] }>(
  Object.entries(kits).map(([key, { skills, passives = [] }]) => {
    const { id } = monsters[key as keyof typeof monsters];
    // These ids, and those of their parts with two more digits, lie below the ids of heroes' skills.
    const first = (id % 10000) * 10;
    const minions: number[] = [];
    const written = (make: Maker, book: Book): number => {
      const skillID = make(book);
      // Read only after the maker has run, because the maker's summons fill this list.
      minions.push(...book.summoned);
      return skillID;
    };
    const SkillIDs = skills.map((make, place) => written(make, new Book(first + place + 1, { SkillSpotType: spot(spots[place]) })));
    const PassiveSkillIDs = passives.map((make, place) => written(make, new Book(first + 9 - place)));
    return [id, { kit: { SkillIDs, PassiveSkillIDs }, minions }];
  }),
);

/**
 * An unknown id doesn't throw. It gets the plain blow.
 */
export const kitOfMonster = (id: number): MonsterKit => byMonster.get(id)?.kit ?? plain;
/** The ids of the monsters that a monster summons. */
export const minionsOf = (id: number): readonly number[] => byMonster.get(id)?.minions ?? [];
