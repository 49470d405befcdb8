import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { PrivilegeData } from './PrivilegeData';

declare module '#framework/services' {
  interface Services {
    PrivilegeModule: PrivilegeModule;
  }
}

type Items = readonly pb.PrivilegeItem[];

const P = pb.PRIVILEGE_TYPE;
const rateOf = ({ Value }: pb.PrivilegeItem): number => Value / 10_000;
const priceFactor = ([first]: Items): number => rateOf(first);

const effects = {
  /** The bonus share of each item, by item id. */
  [P.PRIVILEGE_TYPE_WORLD_DROP_BONUS]: (items: Items) => new Map(items.map(item => [item.ExtraParam[0], rateOf(item)])),
  /** The ids of the buffs. */
  [P.PRIVILEGE_TYPE_WORLD_BUFF]: (items: Items) => items.map(({ Value }) => Value),
  [P.PRIVILEGE_TYPE_HERO_RECRUIT_COIN_REDUCE]: priceFactor,
  [P.PRIVILEGE_TYPE_DEAMON_BATCH_RECRUIT_REDUCE]: priceFactor,
  /** Number of automatic recruits per day. */
  [P.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT]: (items: Items) => Math.max(0, ...items.map(({ Value }) => Value)),
  [P.PRIVILEGE_TYPE_NO_AD]: () => true,
};
const effectByType: { readonly [type: number]: ((items: Items) => unknown) | undefined } = effects;

type EffectOf<Type> = Type extends keyof typeof effects ? ReturnType<(typeof effects)[Type]> : never;

/** Fetches the player's privileges, and returns the effect of each. */
export class PrivilegeModule extends BaseModule<PrivilegeModule>() {
  readonly Data = new PrivilegeData();

  onLoginSuccess(): void {
    void this.reqPrivilegeInfo();
    for (const event of [EventEnum.TEAM_LEVEL_CHANGED, EventEnum.PERMANENT_CARD_PAY_COMPLETE_REFRESH, EventEnum.VIP_LEVEL_UP])
      EventManager.Instance.on(event, this.reqPrivilegeInfo, this);
  }

  /** Fetches the privileges. If the request fails, the old ones are kept. */
  async reqPrivilegeInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetPrivilegeInfoReq());
    if (reply) this.Data.parseInfo(reply.PrivilegeInfo);
  }

  /** The effect of a privilege; undefined if the player doesn't have it. */
  tryActivePrivilege<Type extends pb.PRIVILEGE_TYPE>(type: Type): EffectOf<Type> | undefined;
  tryActivePrivilege(type: pb.PRIVILEGE_TYPE): unknown {
    const items = this.Data.getPrivilegeItems(type);
    return items && effectByType[type]?.(items);
  }
}
provide('PrivilegeModule', () => PrivilegeModule.Instance);
