import type { Component } from '../../engine/component';
import type { Part } from '../../engine/parts';
import { BaseComponent } from '../../framework/base/BaseComponent';
import { nameComponent } from '../../framework/base/classNames';
import { EventManager } from '../../framework/bus/EventManager';
import { EventEnum } from '../../framework/lists/EventEnum';
import { pb } from '../../protocol/pb';

export interface Notice {
  /** The lowest is shown first. */
  priority: number;
  /** Rich text. */
  msg: string;
  sceneType: pb.NOTICE_BAR_SCENE_TYPE;
}
interface NoticeBar extends Component {
  setData(notice: Notice): void;
}

/** Shows the server's notices for the scenes that its view named; without any, all of them. */
export class CommonNoticeBar extends BaseComponent {
  bar!: Part<NoticeBar>;
  private readonly sceneTypes: pb.NOTICE_BAR_SCENE_TYPE[] = [];

  init(sceneType: pb.NOTICE_BAR_SCENE_TYPE): void {
    this.sceneTypes.push(sceneType);
  }
  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventEnum.RECEIVE_NOTICE_BAR, this.onNotice, this);
  }
  override onDisable(): void {
    super.onDisable();
    const bus: EventManager | null = EventManager.Instance;
    bus?.off(EventEnum.RECEIVE_NOTICE_BAR, this.onNotice, this);
  }
  private onNotice(notice: Notice | null | undefined): void {
    if (!notice) return;
    const { sceneTypes } = this;
    const takesAll = sceneTypes.includes(pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_INIT);
    if (takesAll || sceneTypes.every(type => type === notice.sceneType)) this.bar.setData(notice);
  }
}
nameComponent('CommonNoticeBar', CommonNoticeBar);
