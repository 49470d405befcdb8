import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import type { Request } from '#protocol/message';
import type { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BaseTowerData } from './data/BaseTowerData';
import { TowerBattleData } from './data/TowerBattleData';
import type { TowerItemData } from './data/TowerItemData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.TRIAL_TOWER_POWER_CHANGED]: [power: number];
    [EventEnum.TRIAL_TOWER_RECEIVE_BATTLE_RESULT]: [isWin: boolean];
  }
}

/** The end of a fight, as the map reports it. */
export interface FightEnd {
  readonly isWin: boolean;
  readonly statistics: Uint8Array | undefined;
  /** Called with whether the server has replied. */
  onSyncDone(isAnswered: boolean): void;
  onResultClose(): Promise<void>;
}

/** The parts of a tower's module that the shared screens and the shared map use. */
export interface TowerModule {
  readonly Data: BaseTowerData;
  readonly unansweredRun: object | undefined;
  initTowerData(): Promise<void>;
  /** Stores the line-up. An empty list does nothing. */
  setTowerTeam(ids: readonly number[] | undefined): Promise<boolean>;
  /** Starts the fight on a floor. Undefined if no fight has started. */
  startAttackEnemy(item: TowerItemData | undefined): Promise<TowerBattleData | undefined>;
  /** Reports the fight and opens its result. Returns false without a reply. */
  confirmTrialBattle(battle: TowerBattleData, end: FightEnd): Promise<boolean>;
  /** `onShown` is called when the player has closed the rewards. */
  openTowerRewardBox(floor: number, onShown?: () => void): Promise<boolean>;
}

interface PaidReply {
  readonly Head: pb.RspHead | null;
  readonly Rewards: pb.Reward[];
}

/** Seconds from the server's reply to the result view. */
const RESULT_DELAY = 2;

/** Creates a base class for the towers' modules, with everything that both share. */
export function BaseTowerModule<T>() {
  abstract class BaseTowerModule extends BaseModule<T>() {
    abstract readonly Data: BaseTowerData;

    abstract initTowerData(): Promise<void>;
    override readAnew(): Promise<void> {
      return this.initTowerData();
    }

    protected challenge<R>(request: Request<R>): Promise<R | null> {
      this.Data.autoFightFloor = 0;
      return this.sendReq(request, { tries: 10, pause: 3000, begins: true });
    }

    protected beginFight(item: TowerItemData, paid: PaidReply, info: pb.TowerFightInfo): TowerBattleData {
      this.Data.lastFightIsWin = false;
      RewardManager.Instance.onProcessRewards(paid.Rewards, { banDisplayView: true });
      return (this.Data.currentBattleData = new TowerBattleData(item, info, this.Data.currentMinePower));
    }

    /** Reports a fight and opens its result. If the server refuses, a victory is shown as a defeat. */
    protected async settleFight<R extends PaidReply>(
      battle: TowerBattleData,
      end: FightEnd,
      request: Request<R>,
      take: (reply: R) => void,
    ): Promise<boolean> {
      EventManager.Instance.emit(EventEnum.TRIAL_TOWER_RECEIVE_BATTLE_RESULT, end.isWin);
      const reply = await this.sendReq(request, { forRun: true });
      end.onSyncDone(!!reply);
      if (!reply) return false;
      const isWin = end.isWin && reply.Head?.Code === 0;
      this.Data.lastFightIsWin = isWin;
      RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
      take(reply);
      await waitSeconds(RESULT_DELAY);
      const views = GameViewCtrl.Instance;
      if (isWin) void views.showTrialTowerBattleWinView(battle.fightFloor, reply.Rewards, end.onResultClose, battle.secondsUsed);
      else void views.showTrialTowerBattleLoseView(battle.fightFloor, end.onResultClose);
      return true;
    }

    protected takeTeam(ids: readonly number[], power: number): void {
      this.Data.setAttackHeroUnitIDs(ids, power);
      tell(languages.common_team_set_success);
      EventManager.Instance.emit(EventEnum.TRIAL_TOWER_POWER_CHANGED, power);
    }

    protected showBox({ Rewards }: PaidReply, onShown?: () => void): void {
      if (!RewardManager.Instance.onProcessRewards(Rewards, { closeCallback: onShown })) onShown?.();
    }
  }
  return BaseTowerModule;
}
