import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { whileShown } from '#framework/base/whileShown';
import { AudioNames } from '#framework/lists/AudioNames';
import { TeamModule } from '#heroes/team/TeamModule';
import { PubModule } from '../PubModule';
import type { HeroStage } from './HeroStage';

/** Seconds after which the presentation closes by itself. */
const closeAfter = { inTutorial: 3, whileAutomatic: 1.2 };

/** Presents a new hero on a page of the hall. The page's clip animates it. */
export class PubNewHero extends BaseComponent {
  stage!: Part<HeroStage>;
  viewBtn!: Part<Button>;
  isNovice = false;
  /** True once a tap can close the presentation. */
  private isFinish = false;
  private figure: Promise<void> | undefined;

  override onLoad(): void {
    this.addButtonEvent(this.viewBtn.node, this.finish);
  }
  /** Starts to load the hero's figure, while another animation still plays. */
  onLoadHeroAnimation(unitID: number): void {
    this.figure = this.stage.loadFigure(unitID);
  }

  /** Presents the hero. Resolves when the presentation ends or the page is closed. */
  async showNewHero(unitID: number, playEntrance: () => void): Promise<void> {
    const hero = TeamModule.Instance.getHeroDataById(unitID);
    await this.figure;
    if (!hero || !this.isValid) return;
    this.isFinish = false;
    this.node.active = true;
    this.stage.hideHint();
    this.stage.fill(hero);
    this.stage.walk();
    AudioManager.Instance.playSoundWithPath(AudioNames.CHAMBER_HERO_SHOWUP);
    playEntrance();
    await new Promise<void>(over => whileShown(this, over));
  }
  onStateMachineHeroIdle(): void {
    this.stage.idle();
  }
  onCompletePlayAnimation(): void {
    this.stage.idle();
    this.isFinish = true;
  }
  onStateMachineCloseNewHero(): void {
    this.isFinish = true;
    if (PubModule.Instance.IsAutoRecruiting) {
      this.scheduleOnce(this.finish, closeAfter.whileAutomatic);
      return;
    }
    this.stage.showHint();
    if (this.isNovice) this.scheduleOnce(this.finish, closeAfter.inTutorial);
  }

  private readonly finish = (): void => {
    if (!this.isFinish) return;
    this.isFinish = this.isNovice = false;
    this.unschedule(this.finish);
    this.stage.clear();
    this.node.active = false;
  };
}
