import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { whileShown } from '#framework/base/whileShown';
import { AudioNames } from '#framework/lists/AudioNames';
import { TeamModule } from '#heroes/team/TeamModule';
import { PubModule } from '../PubModule';
import type { HeroStage } from './HeroStage';

/** Seconds after which it closes by itself. */
const waits = { inTutorial: 3, whileAutomatic: 1.2 };

/** Presents a new hero on a page of the hall, whose clip animates it. */
export class PubNewHero extends BaseComponent {
  stage!: Part<HeroStage>;
  viewBtn!: Part<Button>;
  isNovice = false;
  private isFinish = false;
  private figure: Promise<void> | undefined;

  override onLoad(): void {
    this.addButtonEvent(this.viewBtn.node, this.finish);
  }
  /** Loads the hero's figure while the animation before it plays. */
  onLoadHeroAnimation(unitID: number): void {
    this.figure = this.stage.loadFigure(unitID);
  }

  /** Presents the hero. Settles when it is over, in whatever way it ends. */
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
      this.scheduleOnce(this.finish, waits.whileAutomatic);
      return;
    }
    this.stage.showHint();
    if (this.isNovice) this.scheduleOnce(this.finish, waits.inTutorial);
  }

  private readonly finish = (): void => {
    if (!this.isFinish) return;
    this.isFinish = this.isNovice = false;
    this.unschedule(this.finish);
    this.stage.clear();
    this.node.active = false;
  };
}
