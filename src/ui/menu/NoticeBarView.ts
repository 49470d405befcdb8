import { tween } from '#engine/animation/tween';
import { flexOf } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { COMMON_QUALITY_COLOR } from '#framework/lists/qualityColours';
import { pb } from '#protocol/pb';
import { COLOR_FAE02A } from '../widgets/looks/ColorConst';

export interface BarNotice {
  /** Sort order of waiting notices, the lowest first. */
  readonly priority: number;
  /** Rich text. */
  readonly msg: string;
}

const unitsPerSecond = 50 / 0.6;
/** Seconds until the empty bar is hidden. */
const hideDelay = 0.3;

const coloured = (text: string, colour: number): string => `<color=#${colour.toString(16).padStart(6, '0')}>${text}</color>`;
const colouredByQuality = (name: string, quality: number): string =>
  coloured(name, quality === pb.HERO_QUALITY.HERO_QUALITY_GOLD ? COLOR_FAE02A : (COMMON_QUALITY_COLOR[quality] ?? 0xffffff));

/** A bar through which notices scroll from right to left, one at a time. */
export class NoticeBarView extends BaseComponent {
  bg!: Part<Node>;
  richText!: Part<RichText>;
  private readonly waiting: BarNotice[] = [];
  private isPlaying = false;

  setData(notice: BarNotice): void {
    if (this.isPlaying) this.waiting.push(notice);
    else this.play(notice);
  }

  /** The name as rich text in the colour of players' names. */
  getUserName(name: string): string {
    return coloured(name, 0x95caeb);
  }
  /** The text as rich text in yellow. */
  monetization(text: string): string {
    return coloured(text, 0xffff00);
  }
  readonly getHeroName = colouredByQuality;
  readonly daemon = colouredByQuality;
  readonly equipment = colouredByQuality;

  private play({ msg }: BarNotice): void {
    this.isPlaying = true;
    this.node.active = true;
    const { richText } = this;
    richText.string = msg;
    const half = this.bg.width / 2;
    const length = flexOf(richText.node).content?.naturalWidth() ?? richText.node.width;
    richText.node.setPosition(half, 0);
    tween(richText.node)
      .to((half + length) / unitsPerSecond, { x: -half - length })
      .call(() => this.next())
      .start();
  }
  private next(): void {
    this.isPlaying = false;
    this.waiting.sort((a, b) => a.priority - b.priority);
    const notice = this.waiting.shift();
    if (notice) this.play(notice);
    else this.scheduleOnce(this.hideIdle, hideDelay);
  }
  private readonly hideIdle = (): void => {
    if (!this.isPlaying) this.node.active = false;
  };
}
