import { services } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { onUnlock } from '../whenUnlocked';
import { MarkData } from './MarkData';

const { FEATURE_UNLOCK_TYPE_SELFCENTER } = pb.FEATURE_UNLOCK_TYPE;

/** Loads and saves the marks. Lights a red dot on the player's head icon until the profile has been visited. */
export class MarkModule extends BaseModule<MarkModule>() {
  readonly Data = new MarkData();

  onLoginSuccess(): void {
    void this.load();
    onUnlock(FEATURE_UNLOCK_TYPE_SELFCENTER, () => this.checkUserHeadRedDot());
  }

  getMarkInfo(): Promise<pb.GetMarkInfoRsp | null> {
    return this.sendReq(new pb.GetMarkInfoReq());
  }
  /** Sends a mark to the server. The caller also has to update `Data`. */
  setMarkInfo(Type: pb.MARK_TYPE, Num: number): Promise<pb.SetMarkInfoRsp | null> {
    return this.sendReq(new pb.SetMarkInfoReq({ MarkInfo: { Type, Num } }));
  }
  override readAnew(): Promise<void> {
    return this.load();
  }
  checkUserHeadRedDot(): void {
    const isOpen = services.FeatureUnlockModule.isFeatureUnlock(FEATURE_UNLOCK_TYPE_SELFCENTER);
    const waits = isOpen && !this.Data.isSet(pb.MARK_TYPE.MARK_TYPE_AUTH_POP);
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_USER_HEAD_ICON, Number(waits));
  }

  private async load(): Promise<void> {
    const reply = await this.getMarkInfo();
    if (this.isValidRsp(reply)) this.Data.setMarkInfos(reply.MarkInfos);
    this.checkUserHeadRedDot();
  }
}
