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
  /** The notice's priority. Notices with higher numbers come first. */
  getPos(): number {
    return this.info.Pos;
  }
}

/** The operators' notices, which are shown in the game. */
export class NoticeInGameData extends BaseData {
  private items: NoticeInGameItemData[] = [];

  init(reply: pb.GetGameNoticePagingRsp | null): void {
    this.items = reply?.NoticeInfos.map(info => new NoticeInGameItemData(info)) ?? [];
  }
  /** The notices. Returns the stored list itself, so sorting it changes this record. */
  getItemDatas(): NoticeInGameItemData[] {
    return this.items;
  }
  getItemData(index: number): NoticeInGameItemData | undefined {
    return this.items[index];
  }
}
