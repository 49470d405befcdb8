/*
 * Plays the animations of the chest, its title and its lock. A view enters with enterLocked or
 * enterActivated and then calls unlock, change or open as the player acts. The lock appears after
 * a delay, so the methods that hide or open it must also cancel that pending appearance.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { setQualityLabelWithColor } from '#framework/util/qualityLabels';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';

/** Seconds from the chest's entrance to the appearance of its lock. */
const LOCK_DELAY = 0.8;

/**
 * Qualities below blue borrow the blue look, for both the animations and the title's colour.
 */
const looksOf = (quality: number): number => Math.max(quality, pb.PROP_QUALITY.PROP_QUALITY_BLUE);
const motion = (kind: 'idle' | 'up' | 'appear' | 'dis_appear' | 'open', quality: number): string => `chest_${kind}_${looksOf(quality)}`;

/** The chest with its title and its lock. */
export class ChestStage extends BaseComponent {
  normalSpine!: Part<SkeletonPlayer>;
  /** The previous chest, which disappears during an upgrade. */
  appearSpine!: Part<SkeletonPlayer>;
  tittleText!: Part<Label>;
  tittleTextAnimation!: Part<ClipAnimation>;
  /** A copy of the title on top of it, for the flash. */
  tittleUpText!: Part<Label>;
  tittleTextUpAnimation!: Part<ClipAnimation>;
  lockNode!: Part<Node>;
  lockTextNode!: Part<Node>;
  lockAnimation!: Part<ClipAnimation>;

  enterLocked(quality: number): void {
    this.normalSpine.setAnimation(0, 'chest_active_appear');
    this.setTitle(quality, languages.exclusive_chest_tittle_name);
    this.hideLock();
    // Has to follow hideLock, which would otherwise cancel this very call.
    this.scheduleOnce(this.showLock, LOCK_DELAY);
  }

  enterActivated(quality: number): void {
    this.playThenIdle(motion('up', quality), quality);
    this.setTitle(quality);
    this.hideLock();
  }

  async unlock(quality: number): Promise<void> {
    this.playThenIdle('chest_active_idle', quality);
    void this.flashTitle(quality);
    // The player may activate the chest before the lock has appeared. The pending appearance would
    // then break into the unlocking animation, and the lock must be made visible here.
    this.unschedule(this.showLock);
    this.lockNode.active = true;
    this.lockTextNode.active = false;
    this.lockAnimation.play('bth_suo');
    if (await untilEvent(this.lockAnimation)) this.hideLock();
  }

  /**
   * Runs two skeletons at once: the new chest appears on the normal one while the old one fades on
   * the other. Both qualities may be equal, and the animations then still play.
   */
  async change(from: number, to: number): Promise<void> {
    this.playThenIdle(motion('appear', to), to);
    this.appearSpine.node.active = true;
    this.appearSpine.setAnimation(0, motion('dis_appear', from));
    if (await untilEvent(this.appearSpine)) this.appearSpine.node.active = false;
  }

  /** Opens the chest. Resolves when the contents appear, or when the view is closed. */
  async open(quality: number): Promise<void> {
    this.normalSpine.setAnimation(0, motion('open', quality));
    await untilEvent(this.normalSpine, 'appear');
  }

  async flashTitle(quality: number): Promise<void> {
    // Sets both labels first, so that the copy that flashes has the same text and colour as the
    // title beneath.
    this.setTitle(quality);
    this.tittleTextAnimation.play('tittleText_1');
    this.tittleUpText.node.active = true;
    this.tittleTextUpAnimation.play('tittleText_2');
    if (await untilEvent(this.tittleTextUpAnimation)) this.tittleUpText.node.active = false;
  }

  /**
   * The default text depends on the exact quality, whereas the colour uses the raised one.
   */
  private setTitle(quality: number, text = languages[`exclusive_chest_quality_name_${quality}`]): void {
    for (const label of [this.tittleText, this.tittleUpText]) {
      label.string = text;
      setQualityLabelWithColor(label, looksOf(quality));
    }
  }

  private playThenIdle(animation: string, quality: number): void {
    this.normalSpine.setAnimation(0, animation);
    // Queued on the same track, so the looping idle starts when the first animation ends.
    this.normalSpine.addAnimation(0, motion('idle', quality), true);
  }

  /**
   * A field rather than a method, so that scheduleOnce and unschedule receive the same function,
   * already bound to this object.
   */
  private readonly showLock = async (): Promise<void> => {
    this.lockNode.active = true;
    this.lockAnimation.play('bth_suo_appear');
    if (await untilEvent(this.lockAnimation)) this.lockAnimation.play('bth_suo_idle');
  };

  private hideLock(): void {
    this.unschedule(this.showLock);
    // Puts the lock back to the start of its opening animation, so that it looks closed when it is
    // shown again.
    this.lockAnimation.rewind('bth_suo');
    this.lockNode.active = false;
    this.lockTextNode.active = true;
  }
}
