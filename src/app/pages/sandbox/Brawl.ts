import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import type { MonsterUnit } from '#battle/units/monster/MonsterUnit';
import { heroes, monsters } from '#content/world';
import { MapRunningTime } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import { Sandbox } from './Sandbox';
import { trained } from './trained';

const kinds = [monsters.slime, monsters.wolf, monsters.goblin, monsters.bat, monsters.skeleton, monsters.golem, monsters.redWolf];
const aggressive = { Hp: 2000, SearchRange: 900, EnmityRange: 900, ActiveRange: 2000 };
const LEASH = 100;
/** The angle between two consecutive points, in radians. It spreads any number of points evenly around a circle. */
const GOLDEN_ANGLE = 2.39996;
/** A position relative to the team. `far` is 1 at the edge of a phone's screen. */
const placeOf = (number: number, far: number): [number, number] => [
  Math.cos(number * GOLDEN_ANGLE) * far * 340,
  Math.sin(number * GOLDEN_ANGLE) * far * 600,
];

const hasFaded = (monster: MonsterUnit): boolean => monster.isDeathState() && MapRunningTime - monster.getUnitAi().getDieTime() > 3000;

/** A fight for the benchmark, with ten nearly invincible heroes against a constant number of monsters. */
export class Brawl {
  /** Number of monsters, including defeated ones that are still visible. */
  size = 0;
  private readonly sandbox: Sandbox;
  private readonly horde: MonsterUnit[] = [];
  private readonly startPlaces: readonly { hero: HeroUnit; x: number; y: number }[];
  private spawned = 0;

  private constructor(sandbox: Sandbox) {
    this.sandbox = sandbox;
    this.startPlaces = sandbox.getAllHeroUnitList().map(hero => ({ hero, x: hero.node.x, y: hero.node.y }));
  }

  static async open(): Promise<Brawl> {
    const values = [[pb.ATTR_TYPE.ATTR_TYPE_HP_VALUE, 1e9]] as const;
    const sandbox = await Sandbox.enter();
    for (const [i, hero] of Object.values(heroes).slice(-10).entries()) {
      sandbox.join(trained(hero, { level: 10, values }), ...placeOf(i, 0.5));
    }
    return new Brawl(sandbox);
  }

  /** Adds monsters up to `size`, and replaces those that have faded. Called in every frame. */
  replenish(): void {
    const { horde } = this;
    // Returns heroes to their places if the crowd has pushed them away.
    for (const { hero, x, y } of this.startPlaces) if (Math.hypot(hero.node.x - x, hero.node.y - y) > LEASH) hero.teleportToLocalPos(x, y);
    for (let i = 0; i < this.size; i++) {
      if (horde[i] && !hasFaded(horde[i])) continue;
      if (horde[i]) this.sandbox.releaseUnit(horde[i]);
      const number = this.spawned++;
      horde[i] = this.sandbox.spawn(kinds[number % kinds.length].id, ...placeOf(number, 0.5 + ((number * 0.37) % 0.5)), aggressive);
    }
  }
}
