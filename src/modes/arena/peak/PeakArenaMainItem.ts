import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { formatterTime } from '#framework/text/utilsTexts';
import { setNodeGray } from '#framework/util/looks';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { playOnce } from '#ui/helpers/animationWaits';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonTitle } from '#ui/widgets/props/CommonTitle';
import { showRivalPower } from '../changes';
import type { PeakArenaUserRankData } from '../data/peakRecords';
import { PeakArenaModule } from '../PeakArenaModule';

/** Pixels by which ranks below the podium are moved, alternately to the left and to the right. */
const ZIGZAG = 140;

/** A rank of the ladder, with the player who holds it. */
export class PeakArenaMainItem extends BaseComponent {
  /** Everything visible. The root node only keeps the place in the list. */
  body!: Part<Node>;
  availableContent!: Part<Node>;
  emptyContent?: Part<Node>;
  title!: Part<CommonTitle>;
  userName!: Part<Label>;
  serverName!: Part<Label>;
  powerText!: Part<Label>;
  heroAnimation!: Part<HeroFigure>;
  /** Missing for the top three, who have medals and aren't moved to the side. */
  rankNum?: Part<Label>;
  fightBtn!: Part<BaseButton>;
  normalFace!: Part<Node>;
  revengeFace!: Part<Node>;
  selfMark!: Part<Node>;
  beFightedContent!: Part<Node>;
  beFightedTimer!: Part<CDTimerView>;
  protectionTimer!: Part<CDTimerView>;
  rankUpSlot!: Part<Node>;
  rankDownSlot!: Part<Node>;
  private record: PeakArenaUserRankData | undefined;
  private readonly data = PeakArenaModule.Instance.Data;

  override onLoad(): void {
    this.fightBtn.addClick(() => this.onFightBtnClick());
    this.addEvent(EventEnum.PEAK_ARENA_SELF_ATK_POWER_CHANGE, this.showPower);
    this.addEvent(EventEnum.PEAK_ARENA_TARGET_INFO_CHANGE, roleID => {
      if (this.shows(roleID)) this.refreshItem(this.record);
    });
  }

  shows(roleID: string): boolean {
    return this.node.active && this.record?.getTargetRoleID() === roleID;
  }

  /** Shows a player at this rank, or an empty rank without a record. */
  refreshItem(record: PeakArenaUserRankData | undefined): void {
    this.record = record;
    this.availableContent.active = !!record;
    if (this.emptyContent) this.emptyContent.active = !record;
    this.refreshLock();
    if (!record) return;
    const { rankIndex, userData, heroUnitID, isRevenge } = record;
    if (this.rankNum) {
      this.rankNum.string = String(rankIndex);
      this.body.x = rankIndex % 2 ? ZIGZAG : -ZIGZAG;
    }
    this.title.display(userData.UserTittleID);
    this.userName.string = userData.Name;
    this.serverName.string = userData.getRegionShortName();
    this.showPower();
    if (heroUnitID !== this.heroAnimation.resID) void this.heroAnimation.show(heroUnitID);
    const isOwn = rankIndex === this.data.selfRank;
    this.selfMark.active = isOwn;
    this.fightBtn.node.active = !isOwn && this.data.isInProgress && this.data.lastSelfSeasonListed;
    this.revengeFace.active = isRevenge;
    this.normalFace.active = !isRevenge;
  }

  /** Shows whether the player is locked by a fight or protected. A tap on the grey button tells the reason. */
  refreshLock(): void {
    const { record, beFightedTimer, protectionTimer } = this;
    const isProtected = !!record && record.selfFightDefTime > GameTime.getGameTime();
    const isLocked = !!record && PeakArenaModule.Instance.isLocked(record);
    this.beFightedContent.active = isLocked;
    setNodeGray(this.fightBtn.node, isLocked || isProtected);
    countTo(beFightedTimer, isLocked ? record.beAttackUnlockTime : 0, () => {
      if (record?.isLocked) record.fightStatus = pb.PEAK_ARENA_USER_FIGHT_TYPE.PEAK_ARENA_USER_FIGHT_TYPE_IDLE;
      this.refreshLock();
    });
    countTo(protectionTimer, record && !isLocked ? record.selfFightDefTime : 0, () => this.refreshLock());
  }

  playRankUpEffect(): void {
    void playOnce(this, this.rankDownSlot, 'System/Arena/Prefabs/Peak/PeakRankDownEffect', { animation: 'Down' });
    void playOnce(this, this.rankUpSlot, 'System/Arena/Prefabs/Peak/PeakRankUpEffect', { animation: 'Up' });
  }

  /** Shows the attack power for the player's own rank, and the defence power for all others. */
  private showPower(): void {
    const isOwn = this.record?.getTargetRoleID() === PlayerModule.Instance.Data.RoleID;
    const own = this.data.selfArenaRankData?.power ?? 0;
    showRivalPower(this.powerText, isOwn ? own : (this.record?.defPower ?? 0), own);
  }

  private onFightBtnClick(): void {
    const { record, data } = this;
    if (!record || !data.isInProgress || data.isResetIng()) return;
    const protectionLeft = record.selfFightDefTime - GameTime.getGameTime();
    if (PeakArenaModule.Instance.isLocked(record)) tell(languages.peak_arena_target_lock_tip);
    else if (protectionLeft > 0) tell(languages.peak_arena_target_defend_tip, formatterTime(protectionLeft));
    else void GameViewCtrl.Instance.showPeakArenaTargetDetailView(record);
  }
}

/** Shows a countdown, unless its end has passed. */
function countTo(timer: CDTimerView, end: number, onEnd: () => void): void {
  timer.stopTime(true);
  timer.node.active = end > GameTime.getGameTime();
  if (timer.node.active) timer.init(end, TimeFormatType.AUTO_THIRD, '{0}', undefined, onEnd);
}
