import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { heroes, monsters, type WorldHero, type WorldMonster } from '#content/world';
import { pb } from '#protocol/pb';
import type { Sandbox } from './Sandbox';
import { trained } from './trained';

export type Fighter = WorldHero | WorldMonster;

const A = pb.ATTR_TYPE;
const TOUGH = 1_000_000;
/** The dummies' positions relative to the unit that shows its skills. */
const places = [
  [130, 0],
  [220, 70],
  [230, -80],
] as const;
const dummyHeroes = [heroes.militia, heroes.miner, heroes.knight];

/** Shows one hero or monster in a fight against three nearly invincible dummies that don't move. */
export class Showcase {
  private readonly sandbox: Sandbox;
  private shownUnit: BattleUnit | null = null;

  constructor(sandbox: Sandbox) {
    this.sandbox = sandbox;
  }

  show(fighter: Fighter): void {
    this.sandbox.clear();
    this.shownUnit = 'role' in fighter ? this.showHero(fighter) : this.showMonster(fighter);
  }

  /** Casts a skill immediately. `place` is the skill's index; 0 is the normal attack. */
  cast(place: number): void {
    const skill = this.shownUnit?.Attribute.AtkSkillAry[place];
    if (skill) this.shownUnit?.getUnitAi().forceUseSkill(skill);
  }

  /** Shows a hero. The dummies do a little damage, so that skills which react to hits are triggered. */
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
