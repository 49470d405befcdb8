/*
 * Decides which pieces can be enchanted and with what, and exchanges enchanting with the server.
 * The rules combine the config tables with the player's filter in `data`, which is applied for
 * quick adding but not for a plain list of materials. Requests that an undecided result can block
 * return a pair, so callers can tell an accepted request from a waiting result. An accepted
 * enchantment removes its materials locally at once, while the new affix is applied separately
 * through `handleEquipEnchantSuccess`, since the player may first have to decide on it.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import { isSpare } from '#items/contracts';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameMapManager } from '#map/GameMapManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { EquipmentModule } from '../gear/EquipmentModule';
import type { EquipPropData } from '../gear/EquipPropData';
import { weakestFirst } from '../gear/order';
import { EquipEnchantConfigManager } from './EquipEnchantConfigManager';
import { EquipEnchantData } from './EquipEnchantData';

/** An affix that the server has added to a piece. */
export interface EnchantChange {
  /** The goddess's new power. */
  power: number;
  changeHeroInfo: pb.ChangeHeroInfo | null;
  equipInfo: pb.EquipmentPropInfo | null;
  goddessInfo: pb.GoddessBuildingInfo | null;
  /** Index of the changed enchant slot. */
  replaceIndex: number;
}
/**
 * The slot index is passed separately, so that replies to enchanting and to a decision can share
 * this conversion.
 */
export const changeOf = (reply: pb.EquipEnchantRsp | pb.EquipEnchantSubmitRsp, replaceIndex: number): EnchantChange => ({
  power: reply.Power,
  changeHeroInfo: reply.ChangeHeroInfo,
  equipInfo: reply.EquipInfo,
  goddessInfo: reply.GoddessInfo,
  replaceIndex,
});

/** A reply. `isWaiting` is true if the server refused the request because the player still has to decide on the result in `LastEnchant`. */
type EnchantReply<Reply> = [reply: Reply, isWaiting: boolean] | undefined;
type Pieces = readonly EquipPropData[];

/**
 * Code 0 gives `[reply, false]`, and the code for an undecided result gives `[reply, true]`. A
 * missing reply or another code gives undefined.
 */
function readReply<Reply extends { Head: pb.RspHead | null }>(reply: Reply | null): EnchantReply<Reply> {
  const isWaiting = reply?.Head?.Code === pb.ERR_CODE.ERR_CODE_EQUIP_ENCHANT_LAST_NO_SUBMIT;
  return reply && (isWaiting || reply.Head?.Code === 0) ? [reply, isWaiting] : undefined;
}

/** Adds affixes to a piece of equipment. This uses up other pieces as materials. */
export class EquipEnchantModule extends BaseModule<EquipEnchantModule>() {
  readonly data = new EquipEnchantData();

  /**
   * Must run before any rule below is asked, as the config manager starts with empty tables.
   */
  onLoginSuccess(): void {
    EquipEnchantConfigManager.Instance.initConfig();
  }
  onGameStart(): void {}

  // --- rules

  isEquipEnchantBuildingUnlock(): boolean {
    // Counts as locked while there is no world map manager.
    return !!GameMapManager.Instance.WorldMapManager?.isBuildingTypeUnlock(pb.FUNCTION_BUILDING_TYPE.FUNCTION_BUILDING_TYPE_EQUIP_ENCHANT);
  }
  isAbleToEnchant(piece: EquipPropData): boolean {
    return piece.canEnchant() && piece.getIsIdentify() && !!this.getEquipEnchantCost(piece);
  }
  getEquipEnchantCost(piece: EquipPropData): readonly pb.Cost[] | undefined {
    return EquipEnchantConfigManager.Instance.getEquipEnchantConfig(piece)?.Costs;
  }
  /**
   * Checks a candidate against the piece, the materials already chosen and the piece's config row.
   * `ignoreFilter` is true by default, so the player's filter counts just where it is asked for.
   */
  canBeEnchantMaterial(piece: EquipPropData, chosen: Pieces, candidate: EquipPropData, ignoreFilter = true): boolean {
    // Compares ids, so the same piece is recognised even in another object.
    if ([piece, ...chosen].some(other => other.getPID() === candidate.getPID())) return false;
    if (candidate.hasEnchanted() || !isSpare(candidate)) return false;
    const row = EquipEnchantConfigManager.Instance.getEquipEnchantConfig(piece);
    if (!row?.CostQualities.includes(candidate.getQuailty()) || !row.CostLevels.includes(candidate.getEquipmentLevel())) return false;
    return ignoreFilter || this.passesFilter(candidate);
  }
  /** The weakest materials that match the filter. */
  async getQuickEquipMaterials(piece: EquipPropData, count: number, chosen: Pieces): Promise<EquipPropData[]> {
    // May return fewer than `count`. With three matches and a count of 5, the result is those
    // three.
    return (await this.getMaterials(piece, chosen, false)).slice(0, count);
  }
  /** The pieces that can be used as materials, sorted from the weakest. */
  async getMaterials(piece: EquipPropData, chosen: Pieces, ignoreFilter = true): Promise<EquipPropData[]> {
    const candidates = (await EquipmentModule.Instance.getEquipData(piece.getPropType())) ?? [];
    // `filter` creates a new array, so sorting it leaves the order of the equipment module's list
    // alone.
    return candidates.filter(candidate => this.canBeEnchantMaterial(piece, chosen, candidate, ignoreFilter)).sort(weakestFirst);
  }
  /** Whether a piece has the affixes that the filter requires. The first affix is ignored. */
  private passesFilter(candidate: EquipPropData): boolean {
    const tier = EquipEnchantConfigManager.Instance.getQualityByIndex(this.data.getFilterQualityIndex());
    // With a tier of 4 and affix qualities 5, 4, 3, the 5 is skipped as the first affix and the 3
    // is too low, which leaves the 4.
    const good = candidate.getAffixAttributeDatas().filter((affix, i) => i > 0 && affix.getQuality() >= tier);
    // At least one good affix is needed even if no type is chosen. Each chosen type must appear
    // among the good affixes, so two chosen types need two of them.
    return good.length > 0 && this.data.getFilterAttrTypeList().every(type => good.some(affix => affix.getAttrType() === type));
  }

  // --- requests

  override readAnew(): Promise<void> {
    return EquipmentModule.Instance.readAnew();
  }
  getEnchantEquipInfo(): Promise<pb.GetEnchantEquipInfoRsp | undefined> {
    return this.ask(new pb.GetEnchantEquipInfoReq());
  }
  async reqEquipEnchant(PID: number, CostEquipIDList: number[]): Promise<EnchantReply<pb.EquipEnchantRsp>> {
    const equipment = EquipmentModule.Instance;
    const answer = readReply(await this.sendReq(new pb.EquipEnchantReq({ PID, CostEquipIDList })));
    // A waiting result means that nothing was used up, so rewards, materials and the task count
    // stay untouched.
    if (answer && !answer[1]) {
      RewardManager.Instance.onProcessRewards(answer[0].Rewards, { banDisplayView: true });
      // The server has consumed these pieces. Removing them here keeps them from being offered
      // again as materials.
      for (const pid of CostEquipIDList) equipment.subEquipment(pid);
      TaskCenterModule.Instance.updateEnchantEquipTimes();
    }
    return answer;
  }
  async reqEquipEnchantAffixList(PID: number, CostEquipIDList: number[]): Promise<EnchantReply<pb.EquipEnchantAffixListRsp>> {
    return readReply(await this.sendReq(new pb.EquipEnchantAffixListReq({ PID, CostEquipIDList })));
  }
  /** Sends the player's decision on a new affix. Without `Replace`, the old affix stays. */
  submitEquipEnchant(PID: number, Replace: boolean): Promise<pb.EquipEnchantSubmitRsp | undefined> {
    return this.ask(new pb.EquipEnchantSubmitReq({ PID, Replace }));
  }

  /**
   * Brings the local data in line with a change made by the server. A power of 0 and missing
   * goddess data are skipped, so they don't overwrite known values.
   */
  handleEquipEnchantSuccess({ power, changeHeroInfo, equipInfo, goddessInfo }: EnchantChange): void {
    const { EquipData } = GoddessModule.Instance;
    if (power > 0) EquipData.setGoddessPower(power);
    EventManager.Instance.emit(EventEnum.TEAM_POWER_CHANGE, changeHeroInfo);
    EquipmentModule.Instance.Data.updateEquipmentPropData(equipInfo);
    if (goddessInfo) EquipData.init(goddessInfo);
  }
}
