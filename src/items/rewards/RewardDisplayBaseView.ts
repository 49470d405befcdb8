import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { stopTweens, tween } from '#engine/animation/tween';
import { fixSize } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import type { ScrollView } from '#engine/widgets/scrollView';
import type { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';
import { pause } from '#ui/helpers/animationWaits';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';
import { PropPathManager } from '../props/PropPathManager';
import type { BasePropData } from '../records/BasePropData';
import { ITEM_SIZE, type PropItemView } from '../widget/PropItemView';
import { PropItemViewFactory } from '../widget/PropItemViewFactory';
import { showPicture } from '../widget/showPicture';
import { areSeenAtOnce, arrangePrizes, linesOf, NAME_HEIGHT, type Prize, REWARD_GAP, REWARD_PAD } from './prizes';
import { type BottomLine, type DisplayOptions, tellClosed } from './RewardOptions';

const APPEAR = 'RewardDisplayView_appear';
/** Seconds from one item to the next. */
const PACE = 0.05;
/** Seconds in which a shelf rolls to its end. */
const ROLL = 1;
/** Seconds in which the lines below the rewards fade in. */
const FADE = 0.2;

/** A place for rewards: a grid inside a scroll view. */
export interface Shelf {
  readonly view: ScrollView;
  readonly grid: Node;
}

/** The pop-ups of rewards: their items appear one by one, and fly to the counters when it closes. */
export abstract class RewardDisplayBaseView extends BaseUIComponent {
  rewardAnimation!: Part<ClipAnimation>;
  mutRewardView!: Part<ScrollView>;
  mutRewardParent!: Part<Node>;
  /** Holds an item above its name. */
  namedPlace!: Part<RowTemplate>;
  title!: Part<Label>;
  closeTip!: Part<Node>;
  bottomOpacity!: Part<Node>;
  bottomDesc!: Part<RichText>;
  bottomIcon!: Part<Sprite>;
  bottomNumText!: Part<Label>;

  protected options: DisplayOptions = {};
  private readonly rewardPool: PropItemView[] = [];
  private readonly namedPlaces: Node[] = [];
  /** Grows with every opening and close, so that a fill can tell when it is outdated. */
  private turn = 0;
  /** False until the pop-up has come in. An earlier tap was meant for what had been there, and would leave the gain unseen. */
  private hasAppeared = false;

  /** The greatest height of a shelf. */
  protected get shelfHeight(): number {
    return 296;
  }
  protected get hasNames(): boolean {
    return true;
  }
  protected abstract isShown(record: BasePropData): boolean;
  /** Shows what follows the main shelf. Gives the number of records in it. */
  protected async displayOtherBonus(): Promise<number> {
    return 0;
  }

  override onShow(records: readonly BasePropData[], options: DisplayOptions = {}): void {
    this.options = options;
    options.showCallback?.();
    this.title.string = options.title ?? languages.common_reward_title;
    this.closeTip.opacity = this.bottomOpacity.opacity = 0;
    this.showBottomLine(options.displayBottomConfig);
    this.rewardAnimation.play(APPEAR);
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_REWARD_SHOW);
    void this.reveal(records);
  }
  override onClickModal(): void {
    if (this.hasAppeared) super.onClickModal();
  }
  override onClose(): void {
    this.dispose();
  }
  override dispose(): void {
    const { options } = this;
    this.turn++;
    this.unscheduleAll();
    for (const node of [this.closeTip, this.bottomOpacity]) stopTweens(node);
    if (!options.banPropFly) this.playRewardCollectEffect();
    PropItemViewFactory.Instance.recyclePropItems(this.rewardPool, options.allItemViewConfig?.autoRecyclePropData);
    for (const place of this.namedPlaces.splice(0)) place.destroy();
    this.options = {};
    // This comes last, since a listener may show the next rewards in this very view.
    EventManager.Instance.emit(EventEnum.REWARD_DISPLAY_VIEW_CLOSE);
    tellClosed(options);
  }

  playRewardCollectEffect(): void {
    const fly = (id: number | undefined, from: Node): void => {
      if (id) void CommonAnimationHelper.PlayRewardCollectEffect(id, undefined, from.worldPosition);
    };
    for (const view of this.rewardPool) fly(view.getPropData()?.getPropID(), view.node);
    const line = this.options.displayBottomConfig;
    if (line?.fly) fly(line.propID, this.bottomIcon.node);
  }

  /** Gives the shelf its size at once, so that nothing moves while it fills. Returns what it will show. */
  protected prepare({ view, grid }: Shelf, records: readonly BasePropData[]): Prize[] {
    const shown = records.filter(record => (this.options.showTotalCount || record.getPropDetlaCount() >= 0) && this.isShown(record));
    const prizes = arrangePrizes(shown);
    const span = (sizes: readonly number[], between = REWARD_GAP): number => sizes.reduce((sum, size) => sum + size + between, -between);
    // Lines without names may roll. Their wider gap keeps the line before out of the room above.
    const [nameHeight, lineGap] = this.areNamed(prizes) ? [NAME_HEIGHT, REWARD_GAP] : [0, REWARD_PAD];
    grid.need(Layout).set({ lineGap });
    const lines = linesOf(prizes).map(line => line.map(({ size }) => size));
    fixSize(grid, Math.max(0, ...lines.map(line => span(line))));
    const heights = lines.length ? lines.map(line => Math.max(...line) + nameHeight) : [ITEM_SIZE];
    // Only whole lines: a sliced one looks like a fault.
    while (heights.length > 1 && span(heights, lineGap) > this.shelfHeight - 2 * REWARD_PAD) heights.pop();
    fixSize(view.node, undefined, span(heights, lineGap) + 2 * REWARD_PAD);
    return prizes;
  }
  private areNamed(prizes: readonly Prize[]): boolean {
    return this.hasNames && areSeenAtOnce(prizes.length);
  }
  /** Fills the shelf. False when the view has closed meanwhile. */
  protected async createProps({ view, grid }: Shelf, prizes: readonly Prize[]): Promise<boolean> {
    const { turn } = this;
    const factory = PropItemViewFactory.Instance;
    const config = { ...this.options.allItemViewConfig, disableEquipControl: true, disableRuneControl: true };
    for (const { record, size } of prizes) {
      const item = await factory
        .getPropItemView(record, { ...config, nodeScale: size / ITEM_SIZE })
        .catch(error => this.logger.error(error));
      if (turn !== this.turn) {
        if (item) factory.recyclePropItem(item);
        return false;
      }
      if (item) this.place(item, record, this.areNamed(prizes) ? this.addNamedPlace(grid, item, record.getPropName(), size) : grid);
      await pause(this, PACE);
    }
    view.scrollToEnd(ROLL);
    return true;
  }
  private addNamedPlace(grid: Node, item: PropItemView, name: string, size: number): Node {
    const place = grid.add(makeRow(this.namedPlace));
    fixSize(place, size);
    const label = place.children[0].need(Label);
    label.string = name;
    item.fadeInAfterAppearing(label.node);
    this.namedPlaces.push(place);
    return place;
  }
  protected place(item: PropItemView, record: BasePropData, parent: Node): void {
    this.rewardPool.push(item);
    item.setNodeParent(parent);
    if (!this.options.showTotalCount) item.setCountText(record.getPropDetlaCount());
    item.playAppearAnimation();
    if (record.getQuailty() >= pb.PROP_QUALITY.PROP_QUALITY_GOLD) void item.activeAppearEffect(true);
  }

  private async reveal(records: readonly BasePropData[]): Promise<void> {
    const turn = ++this.turn;
    this.hasAppeared = false;
    const shelf = { view: this.mutRewardView, grid: this.mutRewardParent };
    const shown = this.prepare(shelf, records);
    await pause(this, Utility.getAnimationEventFrame(this.rewardAnimation.getState(APPEAR), 'startShowItem'));
    this.hasAppeared = true;
    if (!(await this.createProps(shelf, shown))) return;
    const count = (await this.displayOtherBonus()) || records.length;
    if (!areSeenAtOnce(count)) await pause(this, ROLL);
    if (turn === this.turn) this.tweenCloseTip();
  }
  private tweenCloseTip(): void {
    const { finishCall } = this.options;
    tween(this.bottomOpacity).to(FADE, { opacity: 255 }).start();
    tween(this.closeTip)
      .to(FADE, { opacity: 255 })
      .call(() => finishCall?.())
      .start();
  }
  private showBottomLine(line: BottomLine | undefined): void {
    this.bottomOpacity.active = !!line;
    const id = line?.propID ?? 0;
    const paths = PropPathManager.Instance;
    this.bottomDesc.string = line?.desc ?? '';
    this.bottomIcon.node.active = this.bottomNumText.node.active = id !== 0;
    this.bottomNumText.string = String(line?.iconNum ?? '');
    void showPicture(this, this.bottomIcon, paths.getPropCurrencyResIconPath(id) ?? paths.getPropPathById(id));
  }
}
