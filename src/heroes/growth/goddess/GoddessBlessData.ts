import { BaseData } from '#framework/base/BaseData';
import type { pb } from '#protocol/pb';

/** Stand-in until the goddess gives her blessings: she has none. */
export class GoddessBlessData extends BaseData {
  private blessPower = 0;

  init(_info: pb.UserGoddessBlessingInfo | null): void {}
  initConfigs(_configs: readonly pb.GoddessBlessingConfig[]): void {}
  activeBlessData(_id: number, _config: pb.GoddessBlessingConfig | null): void {}
  updateBlessData(_config: pb.GoddessBlessingConfig | null): void {}
  setEquipBlessID(_id: number): void {}
  getBlessMaps(): ReadonlyMap<number, never> | undefined {
    return undefined;
  }
  getBlessItemData(id: number): undefined {
    return this.getBlessMaps()?.get(id);
  }
  getBlessPower(): number {
    return this.blessPower;
  }
  setBlessPower(power: number): void {
    this.blessPower = power;
  }
}
