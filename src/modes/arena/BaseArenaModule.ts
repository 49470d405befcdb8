import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { fightersOf } from '#modes/core/fightersOf';
import { BaseModule } from '#net/BaseModule';
import type { Request } from '#protocol/message';
import type { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BaseArenaData, Opponent } from './data/BaseArenaData';
import type { ArenaBattleResultInfo } from './fight/ArenaBattleResultView';

/** The end of a fight, as the map reports it. */
export interface FightEnd {
  readonly isWin: boolean;
  readonly secondsLeft: number;
  readonly statistics: Uint8Array | undefined;
  /** Called once, with whether the server has settled the fight. */
  onSyncDone(isAccepted: boolean): void;
  /** Returns to the world map. */
  quit(): Promise<void>;
}

/** The parts of an arena's module that the fight's map and views use. */
export interface ArenaFightModule {
  readonly Data: BaseArenaData;
  getSelfHeroDataList(): readonly HeroData[];
  /** Reports the fight. Returns the reply if the fight is settled; the result view is open by then. */
  onCompleteArenaBattle(end: FightEnd): Promise<object | undefined>;
}

export interface LineUps {
  readonly AttackHeroUnitIDs?: number[];
  readonly DefenseHeroUnitIDs?: number[];
}

/** Seconds from the server's reply to the result view, so that the field stays visible for a moment. */
const RESULT_DELAY = 2;

/** Creates a base class for the arenas' modules, with everything that both share. */
export function BaseArenaModule<Self>() {
  abstract class BaseArenaModule extends BaseModule<Self>() implements ArenaFightModule {
    abstract readonly Data: BaseArenaData;
    private selfHeroDataList: readonly HeroData[] = [];
    /** For each attack request, the opponent and the value of `offer` at that time. An attack whose reply was lost may be sent again. */
    private readonly attackTargets = new WeakMap<object, { opponent: Opponent; offer: string }>();

    abstract onCompleteArenaBattle(end: FightEnd): Promise<object | undefined>;

    getSelfHeroDataList(): readonly HeroData[] {
      return this.selfHeroDataList;
    }

    /**
     * Identifies the opponents on offer, if each attack replaces them; otherwise empty. A change after an attack whose reply was lost means
     * that the server has started that fight.
     */
    protected get offer(): string {
      return '';
    }

    /**
     * Starts a fight, and returns the reply whatever its code. If the reply to an earlier attack was lost, that attack is sent again to
     * resume its fight.
     */
    protected async startAttack<R extends pb.StartAttackPeakArenaTargetRsp>(
      attack: Request<R> & { readonly TargetRoleID: string },
      opponent: Opponent,
    ): Promise<R | null> {
      this.selfHeroDataList = [];
      this.attackTargets.set(attack, { opponent, offer: this.offer });
      const former = this.unansweredRun as typeof attack | undefined;
      const isOtherTarget = former?.TargetRoleID !== attack.TargetRoleID;
      if (former && (!isOtherTarget || this.attackTargets.get(former)?.offer !== this.offer)) {
        const reply = await this.begin(former);
        // A refusal means that the earlier attack never started a fight, so the new one is sent.
        if (!isOtherTarget || !reply || this.isValidRsp(reply)) return reply;
      }
      return this.begin(attack);
    }
    private async begin<R extends pb.StartAttackPeakArenaTargetRsp>(attack: Request<R>): Promise<R | null> {
      const reply = await this.sendReq(attack, { begins: true });
      const opponent = this.attackTargets.get(attack)?.opponent;
      if (!this.isValidRsp(reply) || !opponent) return reply;
      this.book(reply.Rewards);
      this.selfHeroDataList = fightersOf(reply.SelfHeroInfos);
      this.Data.initBattle(opponent, reply.TotalBattleTime, reply.TargetHeroInfos);
      this.Data.freeAttackTimes = reply.FreeAttackTimes;
      return reply;
    }

    /** The fields that the requests to complete a fight share. */
    protected completionOf({ isWin, secondsLeft, statistics }: FightEnd) {
      const { seasonID, currentArenaBattleData: battle } = this.Data;
      return {
        SeasonID: seasonID,
        TargetRoleID: battle.getTargetRoleID(),
        BattleTime: battle.currentTotalBattleTime - secondsLeft,
        IsWin: isWin,
        SyncBattleInfoBuf: statistics,
      };
    }

    protected async showResult(result: Omit<ArenaBattleResultInfo, 'arenaType'>): Promise<void> {
      await waitSeconds(RESULT_DELAY);
      const { arenaType, currentArenaBattleData: battle } = this.Data;
      const isTimeUp = !result.isWin && !result.isBattleError && result.battleTime >= battle.currentTotalBattleTime;
      void GameViewCtrl.Instance.showArenaBattleResultView({ arenaType, isTimeUp, ...result });
    }

    /** Stores line-ups, and returns whether that was done. An empty line-up leaves the stored one as it is. */
    protected async saveLineUps(request: Request<pb.SetArenaHeroTeamRsp>, lineUps: LineUps): Promise<boolean> {
      const { AttackHeroUnitIDs: attack, DefenseHeroUnitIDs: defence } = lineUps;
      const most = TeamModule.Instance.Data.StartingMax.Value;
      const isEmpty = (!attack && !defence) || (attack?.length === 0 && defence?.length === 0);
      if (isEmpty || [attack, defence].some(ids => ids && ids.length > most)) return false;
      const reply = await this.ask(request);
      if (!reply) return false;
      const own = this.Data.selfArenaRankData;
      if (attack?.length) this.Data.attackingUnitIDs = attack;
      if (defence?.length) this.Data.defensiveUnitIDs = defence;
      if (own) [own.power, own.defPower] = [reply.Power, reply.DefPower];
      tell(languages.common_team_set_success);
      return true;
    }

    /** Books costs and rewards without showing them. */
    protected book(rewards: readonly pb.Reward[]): void {
      RewardManager.Instance.onProcessRewards(rewards, { banDisplayView: true });
    }
  }
  return BaseArenaModule;
}
