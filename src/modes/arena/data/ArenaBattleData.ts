import type { HeroData } from '#heroes/team/HeroData';
import type { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';

/** The fight that is going on, or the last one. */
export class ArenaBattleData {
  currentArenaType: pb.ARENA_TYPE = pb.ARENA_TYPE.ARENA_TYPE_INIT;
  currentTargetUserData: UserData | undefined;
  currentTargetRankPoint = 0;
  currentTargetPower = 0;
  /** The opponent's heroes. Place p of the map takes hero p - 1. */
  currentTargetHeroDatas: readonly HeroData[] = [];
  currentMinePower = 0;
  /** Seconds. */
  currentTotalBattleTime = 0;
  currentLeaveBattleTime = 0;

  init(type: pb.ARENA_TYPE, totalTime: number, minePower: number): void {
    this.currentArenaType = type;
    this.currentTotalBattleTime = this.currentLeaveBattleTime = totalTime;
    this.currentMinePower = minePower;
  }

  getTargetRoleID(): string | undefined {
    return this.currentTargetUserData?.RoleID;
  }
}
