import type { HeroData } from '#heroes/team/HeroData';
import type { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';

/** The fight that is going on, or the last one. */
export class ArenaBattleData {
  currentArenaType: pb.ARENA_TYPE = pb.ARENA_TYPE.ARENA_TYPE_INIT;
  currentTargetUserData: UserData | undefined;
  currentTargetRankPoint = 0;
  currentTargetPower = 0;
  /** The opponent's heroes. The hero at index 0 stands at the map's place 1. */
  currentTargetHeroDatas: readonly HeroData[] = [];
  /** The ids of the opponent's heroes whom this client doesn't know. They can't fight, and count as struck down. */
  absentHeroIDs: readonly number[] = [];
  /** The power of the player's line-up. */
  currentMinePower = 0;
  /** The fight's time limit in seconds. */
  currentTotalBattleTime = 0;
  /** Seconds that are left. The map counts them down. */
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
