/*
 * Works through a queue of hero ids, one presentation at a time. A call of onShow fills the queue,
 * and showNext takes an id, fills the stage, loads the figure and starts the clip. The clip's
 * events let the hero stand still and then unlock the tap, which calls showNext again until the
 * queue is empty and the view closes.
 */
import type { ClipAnimation, ClipEventHandlers } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { TeamModule } from '#heroes/team/TeamModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { HeroStage } from './HeroStage';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PubNewHeroView: PubNewHeroView;
  }
}

/** Presents new heroes, one after the other. The close button ends the presentation at any time. */
export class PubNewHeroView extends BaseUIComponent implements ClipEventHandlers {
  stage!: Part<HeroStage>;
  viewBtn!: Part<Button>;
  pubAnim!: Part<ClipAnimation>;
  readonly clipEvents = {
    onStateMachineHeroIdle: () => this.stage.idle(),
    onStateMachineComplete: () => {
      this.stage.showHint();
      this.isFinish = true;
    },
  };
  /** True once a tap can show the next hero. */
  private isFinish = false;
  private waiting: number[] = [];
  private onClosed: (() => void)[] = [];

  override onLoad(): void {
    this.addButtonEvent(this.viewBtn.node, () => this.isFinish && this.showNext());
  }
  /** Adds heroes to the queue, and presents the first one unless the view is already presenting. */
  override async onShow(unitIDs: readonly number[], onClosed?: () => void, onShown?: () => void): Promise<void> {
    const isUnderWay = this.onClosed.length > 0;
    // A missing callback is replaced by an empty function, because the list's length marks a
    // presentation as under way. If [11, 12] is showing 11 when [13] arrives, 13 just waits behind
    // 12.
    this.onClosed.push(onClosed ?? (() => {}));
    this.waiting.push(...unitIDs);
    if (!isUnderWay && unitIDs.length) await this.showNext();
    onShown?.();
  }
  override onClose(): void {
    this.isFinish = false;
    this.waiting = [];
    // The splice empties the list before the first callback runs, so a callback that shows the
    // view again starts a new presentation.
    for (const onClosed of this.onClosed.splice(0)) onClosed();
  }

  private async showNext(): Promise<void> {
    const { stage } = this;
    const unitID = this.waiting.shift();
    const hero = unitID && TeamModule.Instance.getHeroDataById(unitID);
    this.isFinish = false;
    // An id without a hero record is skipped, and the view closes once no id is left.
    if (!hero) return this.waiting.length ? this.showNext() : this.close();
    stage.hideHint();
    this.pubAnim.rewind('PubNewHeroView_appear');
    stage.fill(hero);
    await stage.loadFigure(hero.UnitID);
    // The view may have gone while the figure was loading.
    if (!this.isValid) return;
    AudioManager.Instance.playSoundWithPath(AudioNames.CHAMBER_HERO_SHOWUP);
    this.pubAnim.play('PubNewHeroView_appear');
  }
}
