/*
 * Supplies the trial tower's texts, currency name and type constants to the code shared by all
 * towers, and takes over the floor state that a reply carries. Both update methods hand the reply
 * and its FloorConfig to the base class and then copy DirectFloor. A null reply changes nothing,
 * so the last known state stays in place.
 */
import { ConfigModule } from '#framework/config/ConfigModule';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { languages } from '#framework/text/languages';
import type { Rewards } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { BaseTowerData } from './BaseTowerData';
import { TrialTowerDailyRewardData } from './TrialTowerDailyRewardData';

export interface DirectPass {
  readonly from: number;
  readonly to: number;
  readonly rewards: Rewards;
}

export class TrialTowerData extends BaseTowerData {
  readonly currentTowerType = pb.TOWER_TYPE.TOWER_TYPE_TRIAL;
  readonly mapType = pb.MAP_TYPE.MAP_TYPE_TOWER;
  /** The floor up to which the player may skip fights; 0 without such an offer. */
  directFloor = 0;
  readonly currentDailyRewardData = new TrialTowerDailyRewardData();

  getQuitTowerContent(): string {
    return languages.trial_tower_quit_battle_tip;
  }

  getTowerSetTeamTittleName(): string {
    return languages.trial_tower_select_team_tittle;
  }

  getCurrencyName(): string {
    return 'TrialTower';
  }

  /** The floor of this tower that opens the element tower. */
  getPreTrialTowerFloor(): number {
    // Falls back to 0 when the constants table or its entry is missing.
    return ConfigModule.Instance.getConfigObj(ConfigTables.ElementTowerConst)?.PreTrialTowerFloor ?? 0;
  }

  initData(info: pb.TrialTowerInfo | null): void {
    if (!info) return;
    this.takeTower(info, info.FloorConfig);
    this.directFloor = info.DirectFloor;
  }

  /**
   * Differs from initData in going through takeOpenedBox; directFloor is copied here too, so it
   * follows a reply to an opened box.
   */
  updateOpenRewardBoxData(info: pb.TrialTowerInfo | null): void {
    if (!info) return;
    this.takeOpenedBox(info, info.FloorConfig);
    this.directFloor = info.DirectFloor;
  }
}
