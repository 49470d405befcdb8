import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { untilEvent } from '#ui/helpers/animationWaits';
import { holdingInput } from '#ui/helpers/holdInput';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { MultiPackageActivityItem } from './MultiPackageActivityItem';
import { MultiPackageHelpTool } from './MultiPackageHelpTool';
import type { MultiPackageItemGridViewCell } from './MultiPackageItemGridViewCell';

const folder = 'Activity/MultiPackage/Textures';

/** A pack's page, with cards for six stages. */
export class MultiPackageGridViewCell extends BaseComponent {
  leftCD!: Part<CDTimerView>;
  items!: Part<readonly MultiPackageItemGridViewCell[]>;
  /** The positions of the cards at rest. */
  places!: readonly (readonly [x: number, y: number])[];
  /** The clip that moves each card to the previous position, and the first card to the last. */
  moveAnimation!: Part<ClipAnimation>;
  /** The effect of an opening lock. Must have the same parent as the cards, since it is placed by their coordinates. */
  lockEffectAnimation!: Part<ClipAnimation>;
  bgSprite!: Part<Sprite>;
  titleSprite!: Part<Sprite>;
  private pack: MultiPackageActivityItem | null = null;

  override onEnable(): void {
    this.addEvent(EventEnum.MULTI_PACKAGE_PLAY_RUN_ANIMATION, this.updateAfterClaim);
    this.addEvent(EventEnum.ANIMATION_FRAME_EVENT, this.onFirstCardGone);
    this.addEvent(EventEnum.MULTI_PACKAGE_DATA_FRESH, this.onFresh);
  }
  override onDisable(): void {
    this.offEvent();
  }
  onBindItem(_index: number, pack: MultiPackageActivityItem): void {
    this.pack = pack;
    this.leftCD.init(pack.endTime, TimeFormatType.DDHHMMSS, languages.multi_package_left_time);
    this.showWindow();
    const art = MultiPackageHelpTool.ResDic.get(pack.activityID);
    if (!art) return;
    void this.setSpriteFrame(this.titleSprite, `${folder}/split/red_title_0${art.TitleID}`);
    void this.setSpriteFrame(this.bgSprite, `${folder}/red_BG_0${art.BKID}`);
  }

  /**
   * Shows new data from the server, for example after a claim whose reply was lost. Does nothing during an animation, which updates the
   * cards at its end.
   */
  private onFresh(): void {
    if (!this.moveAnimation.isPlaying() && !this.items.some(card => card.isCelebrating)) this.showWindow();
  }
  /** Shows the current stages, with all cards at rest. */
  private showWindow(): void {
    this.assignStages(0);
    for (const [i, { node }] of this.items.entries()) {
      node.setPosition(...this.places[i]);
      node.opacity = 255;
    }
  }
  /** Assigns the visible stages to the cards. `firstCard` is the index of the card for the first stage. */
  private assignStages(firstCard: number): void {
    const { pack, items } = this;
    if (!pack) return;
    const stages = pack.curItems;
    for (let i = 0; i < items.length; i++) {
      const card = items[(firstCard + i) % items.length];
      card.node.active = i < stages.length;
      if (card.node.active) card.display({ item: pack, index: stages[i].Index });
    }
  }
  /** Updates the cards after a claim. `slides` says whether they move on by one stage first. */
  private async updateAfterClaim(slides: boolean): Promise<void> {
    const { pack } = this;
    if (pack?.activityID !== MultiPackageActivityItem.CurActivityId) return;
    if (slides) {
      this.moveAnimation.play();
      await holdingInput(this, () => untilEvent(this.moveAnimation));
    } else if (pack.maxIndex - pack.curIndex <= MultiPackageActivityItem.Step) {
      void this.playUnlock(pack.curItems.findIndex(stage => stage.Index === pack.curIndex));
    }
    if (this.isValid) this.showWindow();
  }
  private onFirstCardGone(): void {
    if (!this.moveAnimation.isPlaying()) return;
    void this.playUnlock(1);
    this.assignStages(1);
  }
  private async playUnlock(card: number): Promise<void> {
    const { node, lockNode } = this.items[card];
    const effect = this.lockEffectAnimation;
    effect.node.setPosition(node.x + lockNode.x, node.y + lockNode.y);
    effect.node.active = true;
    effect.play();
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_REWARD_UNLOCK);
    if (await untilEvent(effect)) effect.node.active = false;
  }
}
