import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { GameTime } from '#framework/clock/GameTime';
import { Utils } from '#framework/util/Utils';
import { RewardManager, type Rewards } from '#items/rewards/RewardManager';
import type { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { EventMode } from './eventModes';
import type { RunData } from './run/RunData';

export abstract class EventModeData extends BaseActivityData {
  abstract readonly currentBattleData: RunData;
  /** The power of the mode's line-up, as calculated by the server. */
  currentPowerValue = 0;
  currentAttackHeroUnitIDs: readonly number[] = [];

  getCurrentBattleData(): this['currentBattleData'] {
    return this.currentBattleData;
  }

  getCurrentPowerValue(): number {
    return this.currentPowerValue;
  }

  setTeam(unitIDs: readonly number[], power: number): void {
    this.currentAttackHeroUnitIDs = unitIDs;
    this.currentPowerValue = power;
  }
}

/** The fields that both modes' requests for a respawn share. */
type RespawnFields = Pick<pb.RespawnHavocTempleReq, 'LevelIndex' | 'MapToken' | 'MapID' | 'RespawnTimes'>;
export type RespawnReply = Pick<pb.RespawnHavocTempleRsp, 'Head' | 'Rewards' | 'LeaveTime' | 'RespawnInfo'>;

/** Creates a base class for the timed modes' modules, with everything that both share. */
export function EventModeModule<T>() {
  abstract class EventModeModule extends BaseActivityModule<T>() {
    abstract readonly mode: EventMode;
    abstract override get Data(): EventModeData;

    override get dots(): readonly number[] {
      return [this.mode.dayDot];
    }
    /** Opens the lobby, or before the mode's start the preview. `page`: a side activity to open together with the lobby. */
    open(page?: pb.ACTIVITY_TYPE): void {
      if (!this.Data.activityID) return;
      const views = GameViewCtrl.Instance;
      const { name } = this.mode;
      void (GameTime.getGameTime() < this.Data.starTime ? views[`show${name}PlayPreviewView`]() : views[`show${name}PlayMainView`](page));
    }

    markSeenToday(): void {
      RedDotModule.Instance.setRedDotWithTime(this.mode.dayDot, 0, this.mode.dayKey);
    }

    protected lightDayDot(): void {
      RedDotModule.Instance.setRedDotCount(this.mode.dayDot, Utils.isTodayPassedByKey(this.mode.dayKey, false) ? 1 : 0);
    }

    protected linkDots(parent: number, ...children: readonly number[]): void {
      for (const child of children) RedDotModule.Instance.registerWithChild(parent, child);
    }

    /** Books costs and rewards without showing them. The result views show the rewards. */
    protected book(rewards: Rewards): void {
      RewardManager.Instance.onProcessRewards(rewards, { banDisplayView: true });
    }

    protected async respawn(send: (fields: RespawnFields) => Promise<RespawnReply | null>): Promise<RespawnReply | null> {
      const battle = this.Data.currentBattleData;
      const LevelIndex = battle.getCurrentLevelIndex();
      if (!LevelIndex) return null;
      const reply = await send({
        LevelIndex,
        MapToken: battle.mapToken,
        MapID: battle.mapID,
        RespawnTimes: battle.respawnData.respawnTimes,
      });
      if (!this.isValidRsp(reply)) return null;
      this.book(reply.Rewards);
      battle.respawnData.leaveTime = reply.LeaveTime;
      return reply;
    }
  }
  return EventModeModule;
}

export type AnyEventModeModule = InstanceType<ReturnType<typeof EventModeModule<unknown>>>;
