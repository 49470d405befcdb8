import { BaseData } from '#framework/base/BaseData';
import type { pb } from '#protocol/pb';
import { BuffPropConfigData } from './BuffPropConfigData';
import { BuffPropItemData } from './BuffPropItemData';

export class BuffPropData extends BaseData {
  /** The active buffs, in the server's order. */
  private itemDatas: readonly BuffPropItemData[] = [];
  /** The effects of potions, by item id. */
  private readonly itemConfigMap = new Map<number, BuffPropConfigData>();
  private maxConstBuffCount = 0;

  init(infos: readonly pb.BuffInfo[] | null | undefined): void {
    if (infos) this.itemDatas = infos.map(info => new BuffPropItemData().init(info)).filter(buff => !buff.isLimit());
  }
  getItemDatas(): readonly BuffPropItemData[] {
    return this.itemDatas;
  }
  /** Removes the buffs for which `isOver` is true. Returns whether there were any. */
  remove(isOver: (buff: BuffPropItemData) => boolean): boolean {
    const before = this.itemDatas.length;
    this.itemDatas = this.itemDatas.filter(buff => !isOver(buff));
    return this.itemDatas.length < before;
  }
  /** The active buff of this type, if there is one. */
  getCustomBuffTypeItemData(typeID: number): BuffPropItemData | undefined {
    return this.itemDatas.find(buff => buff.getBuffTypeID() === typeID);
  }
  /** The buff that a new one of this type would replace: one of the same type, or the last one if no more may be active. */
  getReplaced(typeID: number): BuffPropItemData | undefined {
    return this.getCustomBuffTypeItemData(typeID) ?? (this.itemDatas.length >= this.maxConstBuffCount ? this.itemDatas.at(-1) : undefined);
  }

  /** The number of buffs that may be active at once. */
  getMaxConstBuffCount(): number {
    return this.maxConstBuffCount;
  }
  setMaxConstBuffCount(count: number): void {
    this.maxConstBuffCount = count;
  }

  getPropItemConfig(id: number): BuffPropConfigData | undefined {
    return this.itemConfigMap.get(id);
  }
  setPropItemConfig(reply: pb.GetBuffPropInfoRsp): BuffPropConfigData | undefined {
    if (!reply.BuffPropConfig) return undefined;
    const { PropID } = reply.BuffPropConfig;
    const config = this.itemConfigMap.get(PropID) ?? new BuffPropConfigData();
    config.init(reply);
    this.itemConfigMap.set(PropID, config);
    return config;
  }
}
