/*
 * Shows the player's own profile and connects its buttons to the views or messages they open.
 * Loading registers the clicks, the title red dot and the events; showing then paints the player
 * part and the level part from the shared modules. The view keeps no copy of this data, so an
 * event only has to run the matching paint method again. The hero places are computed anew each
 * time from the line-up, the owned heroes and the training list, and then handed to reused item
 * views.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { fraction, percentOf } from '#framework/util/fraction';
import { TeamModule } from '#heroes/team/TeamModule';
import { TrainingModule } from '#heroes/training/TrainingModule';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import { callCustomerService } from '#ui/menu/icons/CustomServiceMenuIconView';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { OverGameView } from '#ui/views/OverGameView';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { askToChangeServer } from '../settings/askToChangeServer';
import { UserTitleHelpTool } from '../titles/UserTitleHelpTool';
import { VipModule } from '../vip/VipModule';
import { askForHostProfile, offerHostProfile } from './hostProfile';
import { SettingHeroItemView, SettingHeroItemStatus as Status } from './SettingHeroItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    UserCenterView: UserCenterView;
  }
}

/**
 * The arguments of the item view's `init`, as a tuple. `showcase` can thus describe the places as
 * plain data, and `showTeam` spreads each tuple into the call.
 */
type Slot = Parameters<SettingHeroItemView['init']>;

const MAX_HERO_COUNT = 10;
/**
 * Used only to look up the progress named in the hint of `openTitles`. Whether titles are open is
 * decided by the feature type instead.
 */
const TITLES_UNLOCK_TASK = 43;

/** The player's own profile. */
export class UserCenterView extends OverGameView {
  head!: Part<CommonHeadIcon>;
  nameLabel!: Part<Label>;
  roleLabel!: Part<Label>;
  guildLabel!: Part<Label>;
  serverLabel!: Part<Label>;
  vipLabel!: Part<Label>;
  powerLabel!: Part<Label>;
  titleLabel!: Part<Label>;
  titleRedDot!: Part<RedDotItemView>;
  levelLabel!: Part<Label>;
  expLabel!: Part<Label>;
  expBar!: Part<ProgressBar>;
  heroLayout!: Part<Node>;
  heroItemPrefab!: Part<RowTemplate>;
  titleBtn!: Part<BaseButton>;
  editNameBtn!: Part<BaseButton>;
  copyBtn!: Part<BaseButton>;
  feedbackBtn!: Part<BaseButton>;
  changeServerBtn!: Part<BaseButton>;
  levelBreakBtn!: Part<BaseButton>;
  fightDetailBtn!: Part<BaseButton>;
  advanceBtn!: Part<BaseButton>;
  private slots!: ReusedRows<SettingHeroItemView>;

  override onLoad(): void {
    const { head } = this;
    // Set before `showPlayer` first hands user data to the head.
    head.needShowTitle = true;
    head.setClickCallBack(offerHostProfile);
    if (head.titleInfo) head.titleInfo.clickFun = openTitles;
    this.titleBtn.addClick(openTitles);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_USER_TITLE_TOTAL, this.titleRedDot);
    // The rename view gets `showPlayer` as its callback, so a new name appears without reopening
    // the profile.
    this.editNameBtn.addClick(() => void GameViewCtrl.Instance.showEditNameView(() => this.showPlayer()));
    this.copyBtn.addClick(() => PlatformUtility.copyTxt(PlayerModule.Instance.Data.RoleID));
    this.feedbackBtn.node.active = !GamePlatform.isOVHPlatform() && !GamePlatform.isQQPlatform();
    this.feedbackBtn.addClick(callCustomerService);
    this.changeServerBtn.addClick(askToChangeServer);
    this.levelBreakBtn.addClick(() => {
      this.close();
      void GameViewCtrl.Instance.showTeamLevelBreakView(true);
    });
    for (const button of [this.fightDetailBtn, this.advanceBtn]) button.addClick(() => tell(languages.common_tip_coming_soon));
    this.slots = new ReusedRows(this.heroLayout, this.heroItemPrefab, SettingHeroItemView);
    this.addEvent(EventEnum.TEAM_LEVEL_CHANGED, this.showLevel);
    this.addEvent(EventEnum.SELECT_CUR_TITLE_CHANGE, this.showPlayer);
    // `hostProfile` emits this event after storing a new name and picture, which is how an
    // accepted permission request reaches this view.
    this.addEvent(EventEnum.UPDATE_USER_HEAD_ICON, this.showPlayer);
    // The player may have changed the line-up in another view on top of this one.
    this.addEvent(EventEnum.UI_CLOSE, this.showTeam);
  }
  override onShow(): void {
    super.onShow();
    this.showPlayer();
    this.showLevel();
    // Not awaited: the profile is already painted with the present data, and a later change
    // arrives through the event.
    void askForHostProfile();
  }

  private showPlayer(): void {
    // The rename callback can run after this view is gone, when its labels must not be touched.
    if (!this.isValid) return;
    const player = PlayerModule.Instance.Data;
    this.head.showWithUserData(player);
    this.nameLabel.string = player.Name;
    this.roleLabel.string = player.RoleID;
    // `||` also replaces an empty clan name, while `??` in the next line falls back only if no
    // server is selected or it has no name.
    this.guildLabel.string = player.ClanName || languages.setting_panel_guild_name_default;
    this.serverLabel.string = services.ServerListModule.Data.SelectedServer?.ServerName ?? player.ServerName;
    this.vipLabel.string = `${languages.setting_panel_vip}${VipModule.Instance.Data.getVipLevel()}`;
    this.titleLabel.string = UserTitleHelpTool.GetTitleName(player.UserTittleID);
    // Includes the heroes and the power, so `onShow` needs no call of its own for them.
    this.showTeam();
  }
  private showTeam(): void {
    this.powerLabel.string = String(TeamModule.Instance.Data.StartingPowerVal.Value);
    this.slots.fill(showcase(), (view, slot) => view.init(...slot));
  }
  private showLevel(): void {
    const team = TeamModule.Instance.Data;
    const exp = team.TeamExp.Value;
    const needed = team.NextTeamLevelExp;
    this.levelLabel.string = `Lv.${team.TeamLevel.Value}`;
    // The experience can exceed what the level needs, for example while a level break is pending.
    // A computed 125 is then shown as 100%.
    this.expLabel.string = `${Math.min(100, percentOf(exp, needed, 100))}%`;
    this.expBar.progress = fraction(exp, needed, 1);
    this.levelBreakBtn.node.active = team.getLevelBreakIndex() > 0 || team.isAbleToShowLevelBreak();
  }
}

/**
 * The places of the line-up: first the lined-up heroes, then free places for the player's other heroes, then places that training will
 * unlock.
 */
function showcase(): Slot[] {
  const team = TeamModule.Instance.Data;
  const lineUp = team.getStartingHeroAry();
  // `filter` returns a new array, so the sort below does not reorder the training module's own
  // list.
  const locked = TrainingModule.Instance.Data.TrainingListData.filter(({ FuncAttr }) => FuncAttr.opensPlace && !FuncAttr.isUnlock);
  // Only the number of owned heroes beyond the line-up matters, not which ones they are. With 5
  // lined up, 8 owned and 4 locked places, this gives 5 + 3 + 4 = 12 slots, and the cut to 10
  // drops the two locked places with the highest levels.
  return [
    ...lineUp.map((hero): Slot => [Status.Normal, hero]),
    ...team
      .getOwnHeroAry()
      .slice(lineUp.length)
      .map((): Slot => [Status.Add]),
    ...locked.sort((a, b) => a.Level - b.Level).map(({ FuncAttr }): Slot => [Status.Lock, undefined, FuncAttr.level]),
  ].slice(0, MAX_HERO_COUNT);
}

/**
 * Opens the titles if the feature is unlocked, and otherwise tells the progress needed. Without
 * unlock data, the click has no visible effect.
 */
function openTitles(): void {
  const features = services.FeatureUnlockModule;
  const unlock = features.getFeatureUnlockData(TITLES_UNLOCK_TASK);
  if (features.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_USER_TITLE))
    void GameUIManager.Instance.showView(ViewForms.UserTitleView);
  else if (unlock) tell(languages.refine_unlock_tips, unlock.TargetProgress);
}
