import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { showCrest } from '#heroes/team/widgets/motions';
import { ViewForms } from '#ui/lists/ViewForms';
import type { MainMenuView } from '#ui/menu/MainMenuView';
import type { TopView } from '#ui/topBar/TopView';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { cheerAfterFight } from '#world/celebrate';
import { needsNewLevelRoom } from '#world/needsNewLevelRoom';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TeamUpgradeView: TeamUpgradeView;
  }
}

const SECONDS_SHOWN = 5;
/** Seconds for which the crest stays before it flies away. */
const CREST_SECONDS = 1.8;
/** Seconds that the crest takes to fly to the top bar. */
const FLIGHT_SECONDS = 0.4;

/**
 * Celebrates a new level of the team, then closes by itself. Its crest flies to the top bar before that, since it covers the story's task.
 */
export class TeamUpgradeView extends BaseUIComponent {
  crest!: Part<Node>;
  levelTxt!: Part<Label>;
  descTxt!: Part<Label>;
  spine!: Part<SkeletonPlayer>;

  /** True until the crest has reached the top bar. */
  isInSight = true;

  override onLoad(): void {
    // The team may gain another level while the view is open.
    this.addEvent(EventEnum.TEAM_LEVEL_CHANGED, this.showLevel);
  }
  override onShow(): void {
    this.showLevel();
    AudioManager.Instance.playSoundWithPath(AudioNames.TEAM_LEVEL_UP);
    showCrest(this.spine, 'appear', 'idle');
    cheerAfterFight(services.GameMapManager.CurMapView?.getHeroUnitList() ?? []);
    this.spine.onComplete = () => this.onSpineFinish();
  }
  override onClose(): void {
    this.isInSight = false;
    this.updateMenuIcons();
    void services.MenuViewManager.getMenuViewCtrlWithPageEnum()?.updateFuncMenu();
  }
  override update(): void {
    this.updateMenuIcons();
  }
  /** Hides the menu's icons while the crest covers them. */
  private updateMenuIcons(): void {
    const menu = GameUIManager.Instance.getUIComponent(ViewForms.MenuView) as MainMenuView | undefined;
    if (menu?.isValid) menu.leftIconListView.node.visible = !needsNewLevelRoom();
  }

  onSpineFinish(): void {
    this.spine.onComplete = null;
    this.scheduleOnce(() => this.flyToBar(), CREST_SECONDS);
    this.scheduleOnce(() => this.close(), SECONDS_SHOWN);
  }
  private flyToBar(): void {
    const { crest } = this;
    const bar = GameUIManager.Instance.getUIComponent(ViewForms.TopView) as TopView | undefined;
    const level = bar?.levelPlate.worldPosition;
    const place = level && crest.parent?.toLocal(level.x, level.y);
    // Fades out only at the end of the flight, so that players can follow the crest.
    tween(crest)
      .delay(FLIGHT_SECONDS * 0.8)
      .to(FLIGHT_SECONDS * 0.2, { opacity: 0 })
      .start();
    tween(crest)
      .to(FLIGHT_SECONDS, { ...place, scale: 0.15 }, 'quadIn')
      .call(() => {
        this.isInSight = false;
        if (bar?.isValid) bar.playLevelHit();
      })
      .start();
  }
  private showLevel(): void {
    const level = TeamModule.Instance.Data.TeamLevel.Value;
    this.levelTxt.string = String(level);
    this.descTxt.string = Formatter.formatText(languages.team_level_upgrade_desc, level);
  }
}
