import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { heroes, monsters, type WorldHero, type WorldMonster } from '#content/world';
import { pb } from '#protocol/pb';
import type { Sandbox } from './Sandbox';
import { trained } from './trained';

export type Fighter = WorldHero | WorldMonster;

const A = pb.ATTR_TYPE;
const TOUGH = 1_000_000;
/** The places of the dummies, relative to the unit that shows its skills. */
const places = [
  [130, 0],
  [220, 70],
  [230, -80],
] as const;
const dummyHeroes = [heroes.militia, heroes.miner, heroes.knight];

/** Shows one hero or monster against three dummies, who neither fall nor flee. */
export class Showcase {
  private readonly sandbox: Sandbox;
  private star: BattleUnit | null = null;

  constructor(sandbox: Sandbox) {
    this.sandbox = sandbox;
  }

  show(fighter: Fighter): void {
    this.sandbox.clear();
    this.star = 'role' in fighter ? this.showHero(fighter) : this.showMonster(fighter);
  }

  /** Casts a skill at once; 0 is the basic attack. */
  cast(place: number): void {
    const skill = this.star?.Attribute.AtkSkillAry[place];
    if (skill) this.star?.getUnitAi().forceUseSkill(skill);
  }

  /** Shows a hero. The dummies hit back a little, so that skills which react to hits can be seen. */
  private showHero(hero: WorldHero): BattleUnit {
    for (const [x, y] of places) this.sandbox.spawn(monsters.goblin.id, x - 60, y, { Hp: TOUGH, Atk: 5, DisableMove: true });
    return this.sandbox.join(trained(hero, { level: 10, values: [[A.ATTR_TYPE_HP_VALUE, TOUGH]] }), hero.role === 'tank' ? -40 : -160);
  }

  private showMonster(monster: WorldMonster): BattleUnit {
    const values = [
      [A.ATTR_TYPE_HP_VALUE, TOUGH],
      [A.ATTR_TYPE_ATK_VALUE, 1],
      [A.ATTR_TYPE_MSPD_VALUE, 0],
    ] as const;
    for (const [i, [x, y]] of places.entries()) this.sandbox.join(trained(dummyHeroes[i], { values }), 40 - x, y);
    return this.sandbox.spawn(monster.id, 150, 0, { Hp: TOUGH });
  }
}
