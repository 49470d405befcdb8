/*
 * Shows a single speaker at a time, either a portrait or the guide's figure, which talks and then
 * rests. Both setHeroSprite and playTalkThenIdle switch through showSpeaker, which also cancels a
 * pending change from talking to rest. Side, name and text are set independently of the speaker.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { setSystemFontAndOutline } from '#framework/util/qualityLabels';
import { showPicture } from '#items/widget/showPicture';
import { LocationConst } from '#ui/lists/LocationConst';

/** Position of a speaker on the left, and the y of the name. */
export const speakerPlace = { x: -231, y: 91, nameY: -11 } as const;
/** Seconds that the guide's talking animation plays. */
const TALK_SECONDS = 2;

/** A line of dialogue in the tutorial, with its speaker. */
export class DiaglogView extends BaseComponent {
  heroSprite!: Part<Sprite>;
  /** The speaker's portrait with its frame. */
  heroNode!: Part<Node>;
  /** The guide's figure at rest. */
  heroSpine_idle!: Part<SkeletonPlayer>;
  heroSpine_talk!: Part<SkeletonPlayer>;
  bgNode!: Part<Node>;
  nameLabel!: Part<Label>;
  contentRichText!: Part<RichText>;
  /**
   * Starts on the left, so a first call with LEFT returns early and leaves the nodes as they were
   * laid out.
   */
  private toward: LocationConst = LocationConst.LEFT;

  override onLoad(): void {
    setSystemFontAndOutline(this.nameLabel);
  }

  setViewToward(side: LocationConst): void {
    if (side === this.toward) return;
    this.toward = side;
    const mirror = side === LocationConst.RIGHT ? -1 : 1;
    this.heroNode.scaleX = this.bgNode.scaleX = mirror;
    // On the right, x becomes -231 * -1 = 231. The name is only moved, while portrait and
    // background are also flipped.
    this.heroNode.x = this.nameLabel.node.x = speakerPlace.x * mirror;
  }
  setContentString(text: string): void {
    this.contentRichText.string = text;
  }
  setHeroName(name: string): void {
    this.nameLabel.string = name;
  }
  setHeroSprite(path: string): void {
    this.showSpeaker(this.heroNode);
    void showPicture(this, this.heroSprite, path);
  }
  playTalkThenIdle(talk = 'talk', idle = 'idle'): void {
    // Has to come before scheduleOnce, because showSpeaker cancels all timers of this component.
    this.showSpeaker(this.heroSpine_talk.node);
    this.heroSpine_talk.setAnimation(0, talk, true);
    this.scheduleOnce(() => {
      this.showSpeaker(this.heroSpine_idle.node);
      this.heroSpine_idle.setAnimation(0, idle, true);
    }, TALK_SECONDS);
  }
  private showSpeaker(shown: Node): void {
    // Otherwise a portrait set while the guide is talking would give way to the resting figure
    // when the timer fires.
    this.unscheduleAll();
    for (const node of [this.heroNode, this.heroSpine_idle.node, this.heroSpine_talk.node]) node.active = node === shown;
  }
}
