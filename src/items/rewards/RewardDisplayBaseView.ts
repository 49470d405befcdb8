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
import { type BottomLine, type DisplayOptions, runCloseCallbacks } from './RewardOptions';

const APPEAR = 'RewardDisplayView_appear';
/** Seconds between two items. */
const ITEM_DELAY = 0.05;
/** Seconds for scrolling to the end of the items. */
const SCROLL_SECONDS = 1;
/** Seconds for fading in the lines below the rewards. */
const FADE_SECONDS = 0.2;

/** A scroll view with a grid for rewards. */
export interface RewardSection {
  readonly view: ScrollView;
  readonly grid: Node;
}

/** The base of the reward pop-ups. The items appear one by one, and fly to the counters when the pop-up closes. */
export abstract class RewardDisplayBaseView extends BaseUIComponent {
  rewardAnimation!: Part<ClipAnimation>;
  /** The scroll view of the rewards. */
  mutRewardView!: Part<ScrollView>;
  mutRewardParent!: Part<Node>;
  /** The template for an item with its name below. */
  namedPlace!: Part<RowTemplate>;
  title!: Part<Label>;
  closeTip!: Part<Node>;
  /** Contains the line below the rewards, which fades in. */
  bottomOpacity!: Part<Node>;
  bottomDesc!: Part<RichText>;
  bottomIcon!: Part<Sprite>;
  bottomNumText!: Part<Label>;

  protected options: DisplayOptions = {};
  private readonly rewardPool: PropItemView[] = [];
  private readonly namedPlaces: Node[] = [];
  /** Counts openings and closings. A fill that finds it changed is outdated. */
  private turn = 0;
  /** False while the pop-up opens. Taps are ignored then: they were meant for the screen below, and would close the pop-up unseen. */
  private hasAppeared = false;

  protected get maxSectionHeight(): number {
    return 296;
  }
  protected get hasNames(): boolean {
    return true;
  }
  protected abstract isShown(record: BasePropData): boolean;
  /** Fills further sections after the main one. Resolves to the number of items there. */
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
    // Must come last, since a listener may open this view again for the next rewards.
    EventManager.Instance.emit(EventEnum.REWARD_DISPLAY_VIEW_CLOSE);
    runCloseCallbacks(options);
  }

  playRewardCollectEffect(): void {
    const fly = (id: number | undefined, from: Node): void => {
      if (id) void CommonAnimationHelper.PlayRewardCollectEffect(id, undefined, from.worldPosition);
    };
    for (const view of this.rewardPool) fly(view.getPropData()?.getPropID(), view.node);
    const line = this.options.displayBottomConfig;
    if (line?.fly) fly(line.propID, this.bottomIcon.node);
  }

  /** Sets the section's final size before it is filled, so that nothing moves meanwhile. Returns the rewards to show. */
  protected prepare({ view, grid }: RewardSection, records: readonly BasePropData[]): Prize[] {
    const shown = records.filter(record => (this.options.showTotalCount || record.getPropDetlaCount() >= 0) && this.isShown(record));
    const prizes = arrangePrizes(shown);
    const span = (sizes: readonly number[], between = REWARD_GAP): number => sizes.reduce((sum, size) => sum + size + between, -between);
    // Lines without names can scroll. They need a wider gap, so that the previous line doesn't show in the padding.
    const [nameHeight, lineGap] = this.areNamed(prizes) ? [NAME_HEIGHT, REWARD_GAP] : [0, REWARD_PAD];
    grid.need(Layout).set({ lineGap });
    const lines = linesOf(prizes).map(line => line.map(({ size }) => size));
    fixSize(grid, Math.max(0, ...lines.map(line => span(line))));
    const heights = lines.length ? lines.map(line => Math.max(...line) + nameHeight) : [ITEM_SIZE];
    // Fits whole lines only, since a cut one looks like a fault.
    while (heights.length > 1 && span(heights, lineGap) > this.maxSectionHeight - 2 * REWARD_PAD) heights.pop();
    fixSize(view.node, undefined, span(heights, lineGap) + 2 * REWARD_PAD);
    return prizes;
  }
  private areNamed(prizes: readonly Prize[]): boolean {
    return this.hasNames && areSeenAtOnce(prizes.length);
  }
  /** Adds the items one by one. False if the view was closed meanwhile. */
  protected async createProps({ view, grid }: RewardSection, prizes: readonly Prize[]): Promise<boolean> {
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
      await pause(this, ITEM_DELAY);
    }
    view.scrollToEnd(SCROLL_SECONDS);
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
    const section = { view: this.mutRewardView, grid: this.mutRewardParent };
    const shown = this.prepare(section, records);
    await pause(this, Utility.getAnimationEventFrame(this.rewardAnimation.getState(APPEAR), 'startShowItem'));
    this.hasAppeared = true;
    if (!(await this.createProps(section, shown))) return;
    const count = (await this.displayOtherBonus()) || records.length;
    if (!areSeenAtOnce(count)) await pause(this, SCROLL_SECONDS);
    if (turn === this.turn) this.tweenCloseTip();
  }
  private tweenCloseTip(): void {
    const { finishCall } = this.options;
    tween(this.bottomOpacity).to(FADE_SECONDS, { opacity: 255 }).start();
    tween(this.closeTip)
      .to(FADE_SECONDS, { opacity: 255 })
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
