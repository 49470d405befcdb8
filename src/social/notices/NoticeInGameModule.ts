/*
 * Requests the notices after login and stores them in Data, without making the login wait.
 */
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { NoticeInGameData } from './NoticeInGameData';

/** Fetches the notices once at login. */
export class NoticeInGameModule extends BaseModule<NoticeInGameModule>() {
  readonly Data = new NoticeInGameData();

  onLoginSuccess(): void {
    void this.getNoticeInGameInfo().then(reply => {
      // init replaces the whole list, so it gets only a valid reply.
      if (this.isValidRsp(reply)) this.Data.init(reply);
    });
  }
  getNoticeInGameInfo(): Promise<pb.GetGameNoticePagingRsp | null> {
    return this.sendReq(new pb.GetGameNoticePagingReq());
  }
}
