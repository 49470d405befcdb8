import { afterEach, beforeAll, vi } from 'vitest';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { Book, type BuffOptions, rowsOf, type SkillOptions } from '#content/skills/Book';
import { attribute, type BuffEffect, type Effect, type Name, spot } from '#content/skills/parts';
import { heroes, monsters } from '#content/world';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { enterRing } from './ring';

export type Values = Partial<Record<Name<typeof attribute>, number>>;

/** The last id that a test's row has got, far beyond the ids of the game's own rows. */
let lastID = 20_000_000;

// Rows are written while the test file loads, before the game starts.
export const book = (): Book => new Book(++lastID);
export const skillOf = (effects: Effect[], options?: SkillOptions, slot?: Name<typeof spot>): number =>
  new Book(++lastID, { SkillSpotType: slot && spot(slot) }).skill(effects, options);
export const buffOf = (effects: BuffEffect[], options: BuffOptions = { seconds: 10 }): number => book().buff(effects, options);

async function addWrittenRows(): Promise<void> {
  const { ConfigModule } = await import('#framework/config/ConfigModule');
  const ownRows = ConfigModule.getConfigAry.bind(ConfigModule);
  ConfigModule.getConfigAry = key => {
    const written = rowsOf(key as Parameters<typeof rowsOf>[0]);
    if (!written.length) return ownRows(key);
    const table: MessageClass<{ Ary: never[] }> = pb[key] as never;
    return [...(ownRows(key) ?? []), ...table.decode(table.encode({ Ary: written as never[] }).finish()).Ary];
  };
}

async function enterDojo() {
  const ring = await enterRing({ prepare: addWrittenRows });
  const { BattleTestConst } = await import('#framework/lists/MainConst');
  Object.assign(BattleTestConst, { HeroNotAttack: true, MonsterNotAttack: true });
  const { BattleSettlement: settlement, SkillFactory } = ring.game.client.services;
  const { constants } = settlement;

  /** Sets a unit's attributes: 1000 attack and 10000 HP unless said. */
  const ready = <Unit extends BattleUnit>(unit: Unit, values: Values = {}): Unit => {
    const all: Values = { ATK_VALUE: 1000, HP_VALUE: 10_000, ...values };
    for (const [name, value] of Object.entries(all)) unit.Attribute.setAttrItemValue(attribute(name as keyof Values), value);
    unit.Attribute.setFullHp();
    return unit;
  };
  const dummy = (x: number, y = 0, values?: Values) => ready(ring.sandbox.spawn(monsters.slime.id, x, y, { DisableMove: true }), values);
  return {
    ...ring,
    settlement,
    switches: BattleTestConst,
    dummy,
    /** Adds a hero, and a monster 200 pixels to his right. */
    async pair(ofHero?: Values, ofFoe?: Values) {
      const units = { hero: ready(ring.join(heroes.militia), ofHero), foe: dummy(200, 0, ofFoe) };
      await ring.game.run(0.2);
      return units;
    },
    /** Settles a skill at once, without an animation. Returns its immediate results. */
    cast(caster: BattleUnit, target: BattleUnit, skillID: number) {
      const known = ring.results.length;
      settlement.settleTriggerSkill(caster, target, SkillFactory.createAtkSkill(caster.Attribute, skillID, 1)!);
      return ring.results.slice(known);
    },
    give: (target: BattleUnit, buffID: number, source = target) => settlement.onSettleUnitBuff(source, target, buffID),
    changeConstants(changes: Partial<pb.UnitConstRow>): void {
      settlement.constants = new pb.UnitConstRow({ ...constants, ...changes });
    },
    async tidy(): Promise<void> {
      ring.view.resume();
      ring.sandbox.clear();
      Object.assign(BattleTestConst, { HeroNotAttack: true, MonsterNotAttack: true });
      settlement.constants = constants;
      await ring.game.run(4);
      ring.results.length = 0;
    },
  };
}

/** The ring with fighters who do only what the test makes them do. One game serves the whole file. */
export let dojo: Awaited<ReturnType<typeof enterDojo>>;

export function useDojo(): void {
  beforeAll(async () => {
    dojo = await enterDojo();
  });
  afterEach(async () => {
    for (const spy of spies.splice(0)) spy.mockRestore();
    await dojo.tidy();
  });
}

const spies: { mockRestore(): void }[] = [];

/** Keeps a spy until the test ends. */
export function briefly<Spy extends { mockRestore(): void }>(spy: Spy): Spy {
  spies.push(spy);
  return spy;
}
/** Makes every draw give this share of the way from 0 to 1. */
export const fixDice = (share: number) => briefly(vi.spyOn(Math, 'random').mockReturnValue(share));
