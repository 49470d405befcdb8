import { services } from '#framework/services';
import type { BasePropData } from '#items/records/BasePropData';
import type { HeroUnit } from '#map/contracts';
import { pb } from '#protocol/pb';

const { PRIVILEGE_TYPE_WORLD_DROP_BONUS: DROP_BONUS, PRIVILEGE_TYPE_WORLD_BUFF: WORLD_BUFF } = pb.PRIVILEGE_TYPE;

/** The two privileges with an effect on world maps: additional drops, and buffs for the heroes. */
export class WorldMapPrivilegeManager {
  /** The indices of the buffs that each hero has from the buff privilege. */
  private readonly buffs = new WeakMap<HeroUnit, number[]>();

  /** Returns how many more of a dropped prop the player gets, and deducts them from the drop privilege's allowance. */
  getPrivilegeBonus(prop: BasePropData | null | undefined): number {
    const privileges = services.PrivilegeModule;
    const id = prop?.getPropID() ?? 0;
    const rate = privileges.tryActivePrivilege(DROP_BONUS)?.get(id);
    if (!prop || !rate) return 0;
    const allowance = privileges.Data.getAvailablePropCount(DROP_BONUS, id);
    const bonus = Math.floor(Math.min(prop.getPropCount() * rate, allowance < 0 ? Number.POSITIVE_INFINITY : allowance));
    if (bonus > 0) privileges.Data.updateAvailablePropCount(DROP_BONUS, id, bonus);
    return Math.max(0, bonus);
  }

  /** Gives the heroes the buffs of the buff privilege, in addition to those that they have. */
  tryExecuteHeroBuffPrivilege(heroes: readonly HeroUnit[]): void {
    const buffIDs = services.PrivilegeModule.tryActivePrivilege(WORLD_BUFF) ?? [];
    for (const hero of heroes) {
      const given = buffIDs.flatMap(id => services.BattleSettlement.onSettleUnitBuff(hero, hero, id)?.getBuffIndex() ?? []);
      this.buffs.set(hero, [...(this.buffs.get(hero) ?? []), ...given]);
    }
  }
  tryDeleteHeroBuffPrivilege(heroes: readonly HeroUnit[]): void {
    for (const hero of heroes) {
      for (const index of this.buffs.get(hero) ?? []) hero.removeBuff(index);
      this.buffs.delete(hero);
    }
  }
  /** Replaces the heroes' buffs from the buff privilege by those that it gives now. */
  tryExecuteUpdateHeroBuffPrivilege(heroes: readonly HeroUnit[]): void {
    this.tryDeleteHeroBuffPrivilege(heroes);
    this.tryExecuteHeroBuffPrivilege(heroes);
  }
}
