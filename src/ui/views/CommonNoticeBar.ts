/*
 * Receives notices from the event bus while it is enabled and passes the matching ones on to
 * `bar`. The listener is added in `onEnable` and dropped in `onDisable`, so notices sent in
 * between are not caught up on.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import type { BarNotice, NoticeBarView } from '../menu/NoticeBarView';

export interface Notice extends BarNotice {
  readonly sceneType: pb.NOTICE_BAR_SCENE_TYPE;
}

/** Shows the server's notices. After `init`, only notices of that scene type are shown; the type `INIT` stands for all. */
export class CommonNoticeBar extends BaseComponent {
  bar!: Part<NoticeBarView>;
  private readonly sceneTypes: pb.NOTICE_BAR_SCENE_TYPE[] = [];

  init(sceneType: pb.NOTICE_BAR_SCENE_TYPE): void {
    this.sceneTypes.push(sceneType);
  }
  override onEnable(): void {
    this.addEvent(EventEnum.RECEIVE_NOTICE_BAR, this.onNotice);
  }
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
  }
  private onNotice(notice: Notice | null | undefined): void {
    if (!notice) return;
    const { sceneTypes } = this;
    const takesAll = sceneTypes.includes(pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_INIT);
    // Before `init` the list is empty, and `every` is true for an empty list, so each notice is
    // shown.
    if (takesAll || sceneTypes.every(type => type === notice.sceneType)) this.bar.setData(notice);
  }
}
