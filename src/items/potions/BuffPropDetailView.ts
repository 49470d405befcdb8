/*
 * Shows the active buffs with their number and the most allowed, and a hint when there are none.
 * The window takes its data from `BuffPropModule` each time it is shown or buffs are removed. Each
 * row draws one buff and runs its own countdown to the end time.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { showPicture } from '../widget/showPicture';
import type { BuffPropItemData } from './BuffPropItemData';
import { BuffPropModule } from './BuffPropModule';
import { rateText } from './rateText';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BuffPropDetailView: BuffPropDetailView;
  }
}

/** The list of active buffs. */
export class BuffPropDetailView extends BaseUIComponent {
  listView!: Part<CommonListView<BuffPropItemData>>;
  countText!: Part<Label>;
  emptyTip!: Part<Node>;

  override onLoad(): void {
    // Removal of buffs redraws the whole window by the same path as opening it.
    this.addEvent(EventEnum.BUFF_PROP_CHANGED, this.onShow);
  }
  override onShow(): void {
    const { Data } = BuffPropModule.Instance;
    const buffs = Data.getItemDatas();
    this.listView.setDataSource(buffs);
    this.countText.string = `${buffs.length}/${Data.getMaxConstBuffCount()}`;
    this.emptyTip.active = !buffs.length;
  }
}

export class BuffPropDetailItem extends BaseComponent {
  /** The row's content, which disappears when the buff ends. The row's own node isn't hidden, since the list controls it. */
  content!: Part<Node>;
  icon!: Part<Sprite>;
  descText!: Part<Label>;
  rateText!: Part<Label>;
  timer!: Part<CDTimerView>;

  onBindItem(_index: number, buff: BuffPropItemData): void {
    // Rows can be bound again, and an earlier countdown may have hidden the content.
    this.content.active = true;
    void showPicture(this, this.icon, buff.getIconPath());
    this.descText.string = buff.getDesc();
    const rate = rateText(buff.getBuffAttrs());
    // An empty rate stays empty, rather than showing a lone "x".
    this.rateText.string = rate && `x${rate}`;
    // The module drops ended buffs only at intervals, so one can still be listed here. Its row
    // gets no countdown, and any earlier one is stopped so that it can't hide the new content.
    const isRunning = GameTime.getGameTime() < buff.getEndTime();
    this.timer.node.active = isRunning;
    if (isRunning) this.timer.init(buff.getEndTime(), TimeFormatType.HHMMSS, null, undefined, () => (this.content.active = false));
    else this.timer.stopTime();
  }
}
