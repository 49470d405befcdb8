import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { PNContext } from '#framework/async/PNContext';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { Formatter } from '#framework/text/Formatter';
import type { HeroData } from '#heroes/team/HeroData';
import { detailPath } from '#heroes/team/widgets/heroPictures';
import type { pb } from '#protocol/pb';
import { holdingInput } from '#ui/helpers/holdInput';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { AwakeTrack } from '../BaseAwakeSingleData';
import type { BaseAwakeSingleLineData } from '../BaseAwakeSingleLineData';
import type { AwakeModule } from '../lighting';
import type { ElementAwakeView } from './ElementAwakeView';

/** Aligns a row with the top of the list, since players climb the ladder from below. */
const AT_TOP = 1;
/** Number of rows that stay visible above the last lit one. */
const ROWS_AHEAD = 2;

/** The track that a page shows, with its texts. */
export interface ShownTrack {
  readonly track: AwakeTrack;
  /** The element's number or the hero's id, as used by the module's events. */
  readonly key: number;
  readonly feature: pb.HERO_FEATURE;
  readonly title: string;
  /** A text template for the number of the last line. */
  readonly tip: string;
  levelText(): string;
}

/** A page that shows one track as a ladder, and plays the effects of newly lit nodes. */
export abstract class BaseElementAwakeView extends BaseComponent {
  tittleText!: Part<Label>;
  featureIcon!: Part<Sprite>;
  attrBtn!: Part<BaseButton>;
  tipText!: Part<RichText>;
  listView!: Part<CommonListView<BaseAwakeSingleLineData>>;
  powerText!: Part<Label>;
  levelText!: Part<Label>;
  protected shown: ShownTrack | undefined;
  private parentView: ElementAwakeView | undefined;

  protected abstract get module(): AwakeModule;
  abstract show(hero: HeroData): Promise<void>;
  protected abstract showAttributes(shown: ShownTrack): void;

  override onLoad(): void {
    this.attrBtn.addClick(() => this.shown && this.showAttributes(this.shown));
  }
  override onEnable(): void {
    this.addEvent(this.module.events.lit, (key, nodeID) => this.celebrate(key, track => this.playLight(track, nodeID)));
    this.addEvent(this.module.events.litAll, (grade, key, added) => this.celebrate(key, track => this.playLightAll(track, grade, added)));
  }
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
  }
  setParentView(hub: ElementAwakeView): void {
    this.parentView = hub;
  }

  /** Shows a track. Input is blocked for `settleTime` seconds, while the rows appear. */
  protected updateView(shown: ShownTrack, settleTime = 0): Promise<void> {
    this.shown = shown;
    liftTopBar(this, { currency: `ElementAwake${shown.feature}` });
    this.tittleText.string = shown.title;
    void this.setSpriteFrame(this.featureIcon, detailPath(`feature/${shown.feature}`));
    this.updateTexts(shown);
    // Drops the effects of nodes that were lit while another page was shown.
    shown.track.clearSnapshots();
    this.listView.setDataSource(shown.track.getTotalShowLineDatas());
    return this.whileBlocked(async () => {
      if (!(await this.waitWhileShown())) return;
      this.listView.scrollTo(shown.track.getJumpIndex(ROWS_AHEAD), 0, AT_TOP);
      await PNContext.Instance.waitSeconds(settleTime);
    });
  }
  private updateTexts({ track, tip, levelText }: ShownTrack): void {
    const lastLine = track.getTotalShowLineDatas().at(-1)?.getLine() ?? 0;
    this.tipText.string = lastLine > track.getLastActivedLine() ? Formatter.formatText(tip, lastLine) : '';
    this.powerText.string = String(track.getAwakeData().getPower());
    this.levelText.string = levelText();
  }

  private celebrate(key: number, play: (track: AwakeTrack) => Promise<void>): void {
    const { shown } = this;
    if (shown?.key !== key) return;
    this.updateTexts(shown);
    void this.whileBlocked(() => play(shown.track));
  }
  private async playLight(track: AwakeTrack, nodeID: number): Promise<void> {
    const line = track.getLastActivedLine();
    EventManager.Instance.emit(this.module.events.playLight, line, nodeID);
    track.getLineData(line)?.setUseSpecifyLockState(false);
    this.listView.updateData();
    if (!(await this.waitWhileShown())) return;
    this.listView.scrollTo(track.getJumpIndex(ROWS_AHEAD), 0.3, AT_TOP);
    if (await this.waitWhileShown(0.3)) EventManager.Instance.emit(this.module.events.playUnlock, line + 1);
  }
  private async playLightAll(track: AwakeTrack, grade: number, added: readonly BaseAwakeSingleLineData[]): Promise<void> {
    const numbers = track.getGradeLineDatas(grade).map(line => line.getLine());
    const first = Math.min(...numbers);
    const last = Math.max(...numbers);
    this.listView.append(...added);
    this.listView.scrollTo(first + 1, 0, AT_TOP);
    if (!(await this.waitWhileShown(0.1))) return;
    for (const number of numbers) {
      EventManager.Instance.emit(this.module.events.playLight, number);
      if (number === first && (await this.waitWhileShown(0.2))) this.listView.scrollTo(last + 1, 0.6 * (last - first), AT_TOP);
      if (!(await this.waitWhileShown(0.12))) return;
    }
    track.clearSnapshots();
    this.listView.updateData();
  }

  private whileBlocked(work: () => Promise<void>): Promise<void> {
    return holdingInput(this, work, this.parentView?.emptyRaycastTotalNode);
  }
  /** Waits some seconds, or for the next frame if `seconds` is 0. Returns false if the page has been hidden or closed. */
  private async waitWhileShown(seconds = 0): Promise<boolean> {
    if (!this.isValid || !this.node.activeInHierarchy) return false;
    const token = this.getCancelToken();
    await (seconds ? PNContext.Instance.waitSeconds(seconds) : PNContext.Instance.waitFrames(1));
    return !token.isCancellationRequested;
  }
}
