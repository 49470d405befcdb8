import { BaseData } from '#framework/base/BaseData';
import type { pb } from '#protocol/pb';

export class NoticeInGameItemData {
  private readonly info: pb.InGameNoticeInfo;

  constructor(info: pb.InGameNoticeInfo) {
    this.info = info;
  }

  getTittle(): string {
    return this.info.GameNoticeTitle;
  }
  /** The notice as rich text. */
  getContent(): string {
    return this.info.GameNoticeMsg;
  }
  getPublisher(): string {
    return this.info.GameNoticePublisher;
  }
  getNoticeId(): number {
    return this.info.NoticeID;
  }
  /** The notice's place: higher numbers come first. */
  getPos(): number {
    return this.info.Pos;
  }
}

/** The operators' notices to players in the game. */
export class NoticeInGameData extends BaseData {
  private items: NoticeInGameItemData[] = [];

  init(reply: pb.GetGameNoticePagingRsp | null): void {
    this.items = reply?.NoticeInfos.map(info => new NoticeInGameItemData(info)) ?? [];
  }
  /** The notices. This is the list itself, which callers may sort. */
  getItemDatas(): NoticeInGameItemData[] {
    return this.items;
  }
  getItemData(index: number): NoticeInGameItemData | undefined {
    return this.items[index];
  }
}
