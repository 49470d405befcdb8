/*
 * Fills one card of the challenge hub and acts on its button. Binding stores the entry and shows
 * one of two faces: progress if the mode is unlocked, otherwise the text from `obstacleOf`. A
 * click reads the stored entry again, opens a page or previews a place on the home map, and then
 * emits the event on which `ChallengeMainView` closes itself.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { GameMapManager } from '#map/GameMapManager';
import { HOME_MAP } from '#map/MapConst';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { ViewFacade } from '#ui/lists/ViewFacade';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { CHALLENGE_TYPE, type ChallengeItemData, type ChallengeMode } from './ChallengeItemData';

const { DUNGEON, TRIAL_TOWER, ARENA, PEAKARENA, DRAGON_NEST, GUILD_BOSS } = CHALLENGE_TYPE;

/**
 * The dragon nest and the guild boss have no opener, because the click handler deals with both
 * before it looks here.
 */
const openers: Readonly<Partial<Record<ChallengeMode, (views: ViewFacade) => unknown>>> = {
  [DUNGEON]: views => views.showDungeonCenterView(),
  [TRIAL_TOWER]: views => views.showTowerView(pb.TOWER_TYPE.TOWER_TYPE_TRIAL),
  [ARENA]: views => views.showArenaMainView(),
  [PEAKARENA]: views => views.showArenaMainView(pb.ARENA_TYPE.ARENA_TYPE_PEAK),
};

export class ChallengeMainDescItem extends BaseComponent {
  tittleText!: Part<Label>;
  valueNormalText!: Part<Label>;
  valueNumText!: Part<Label>;

  /** Shows a figure below its title. Without a title the row is hidden. */
  show(title: string | undefined, value: string): void {
    // Only the first character decides: "12/30" goes to the number label, while "-5" or an empty
    // string goes to the normal one.
    const isNumber = /^\d/.test(value);
    this.node.active = !!title;
    this.tittleText.string = title ?? '';
    this.valueNumText.node.active = isNumber;
    this.valueNormalText.node.active = !isNumber;
    (isNumber ? this.valueNumText : this.valueNormalText).string = value;
  }
}

/** The card of one mode: the player's progress in it, or what is needed to unlock it. */
export class ChallengeMainItemView extends BaseComponent implements ListRow<ChallengeItemData> {
  bg!: Part<Sprite>;
  tittle!: Part<Sprite>;
  timeView!: Part<CDTimerView>;
  lootDesc!: Part<Label>;
  samples!: Part<RewardStrip>;
  valueDescItem!: Part<ChallengeMainDescItem>;
  rankDescItem!: Part<ChallengeMainDescItem>;
  challengeBtn!: Part<BaseButton>;
  challengeBtnText!: Part<Label>;
  unLockNode!: Part<Node>;
  lockNode!: Part<Node>;
  lockText!: Part<Label>;

  /**
   * Undefined until the first bind; a click before that does nothing.
   */
  private entry: ChallengeItemData | undefined;

  override onLoad(): void {
    this.challengeBtn.addClick(this.onChallengeBtnClick, this);
  }

  onBindItem(_index: number, entry: ChallengeItemData): void {
    this.entry = entry;
    void this.setSpriteFrame(this.bg, entry.getBgPath());
    void this.setSpriteFrame(this.tittle, entry.getTittlePath());
    this.unLockNode.active = entry.isUnlock;
    this.lockNode.active = !entry.isUnlock;
    // Must come before `showState`, which starts a countdown only for a positive time. Otherwise
    // the one of an earlier entry could run on.
    this.timeView.stopTime(true);
    this.challengeBtnText.string = entry.isUnlock ? languages.common_btn_go : languages.training_btn_unlock_txt;
    // A locked card keeps its button only when neither condition remains: level 0 and 0 tasks show
    // it, 3 remaining tasks hide it.
    this.challengeBtn.node.active = entry.isUnlock || !(entry.needGuildLevel || entry.leaveMainTaskCount);
    if (entry.isUnlock) this.showState(entry);
    else this.lockText.string = obstacleOf(entry);
  }

  /**
   * Also called directly by `ChallengeMainView` for the novice guide, so the checks have to be
   * here and not in the button.
   */
  onChallengeBtnClick(): void {
    const { entry } = this;
    if (!entry) return;
    // Outside the town only the dragon nest goes on. The other modes stop here, and the hub stays
    // open because no close event is sent.
    if (entry.type !== DRAGON_NEST && !TeamModule.Instance.getIsInTown()) {
      tell(languages.function_not_save);
      return;
    }
    const maps = GameMapManager.Instance;
    if (entry.type === DRAGON_NEST) {
      tell(languages.challenge_nest_place);
      maps.previewTargetPoint(HOME_MAP, 'DragonPoint', 1);
    } else if (entry.type === GUILD_BOSS) tell(languages.guild_boss_go_to);
    else if (entry.isUnlock) openers[entry.type]?.(GameViewCtrl.Instance);
    else maps.previewTargetPoint(HOME_MAP, 'task', entry.currentUnitID);
    // Reached by every branch above, including those that only show a message or a point on the
    // map.
    EventManager.Instance.emit(EventEnum.CHALLENGE_CLOSE_PANEL);
  }

  private showState(entry: ChallengeItemData): void {
    const { time = 0, timePattern, rank } = entry.stats;
    this.lootDesc.string = entry.getLootDesc();
    this.samples.show(entry.getShowPropDatas(), { disableCountNum: true });
    // A missing time counts as 0 and hides the timer, as for the dungeon, whose stats are empty.
    this.timeView.node.active = time > 0;
    if (time > 0) this.timeView.init(time, TimeFormatType.AUTO_THIRD, timePattern);
    this.valueDescItem.show(entry.getValueTittleLabel(), entry.getValueLabel());
    // An undefined rank passes no title, which hides the row. Rank 0 keeps it, so the two must not
    // be merged.
    this.rankDescItem.show(rank === undefined ? undefined : entry.getRankTittleLabel(), entry.getRankLabel());
  }
}

function obstacleOf({ needGuildLevel, leaveMainTaskCount }: ChallengeItemData): string {
  // The guild level goes first: with level 3 and 2 tasks outstanding, only the level is named. If
  // both are 0, the text invites a click, which matches the button that `onBindItem` leaves
  // visible.
  if (needGuildLevel) return Formatter.formatText(languages.challenge_lock_guild, needGuildLevel);
  return leaveMainTaskCount
    ? Formatter.formatText(languages.challenge_lock_tasks, leaveMainTaskCount)
    : languages.challenge_click_jump_text;
}
