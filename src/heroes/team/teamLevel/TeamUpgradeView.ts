import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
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
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TeamUpgradeView: TeamUpgradeView;
  }
}

const SECONDS_SHOWN = 5;

/** Celebrates a new level of the team, and goes by itself. */
export class TeamUpgradeView extends BaseUIComponent {
  levelTxt!: Part<Label>;
  descTxt!: Part<Label>;
  spine!: Part<SkeletonPlayer>;

  override onLoad(): void {
    // The game goes on below it.
    this.addEvent(EventEnum.TEAM_LEVEL_CHANGED, this.showLevel);
  }
  override onShow(): void {
    this.showLevel();
    AudioManager.Instance.playSoundWithPath(AudioNames.TEAM_LEVEL_UP);
    showCrest(this.spine, 'appear', 'idle');
    this.spine.onComplete = () => this.onSpineFinish();
  }
  override onClose(): void {
    void services.MenuViewManager.getMenuViewCtrlWithPageEnum()?.updateFuncMenu();
  }

  onSpineFinish(): void {
    this.spine.onComplete = null;
    this.scheduleOnce(() => this.close(), SECONDS_SHOWN);
  }
  private showLevel(): void {
    const level = TeamModule.Instance.Data.TeamLevel.Value;
    this.levelTxt.string = String(level);
    this.descTxt.string = Formatter.formatText(languages.team_level_upgrade_desc, level);
  }
}
