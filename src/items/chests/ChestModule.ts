import { ConfigModule } from '#framework/config/ConfigModule';
import { BaseModule } from '#net/BaseModule';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';

/** Requests the possible contents of chests, and opens chests. The callers hand out the rewards. */
export class ChestModule extends BaseModule<ChestModule>() {
  private _batchOpenMax = 99;

  /** The most chests that one request may open. */
  get batchOpenMax(): number {
    return this._batchOpenMax;
  }
  onLoginSuccess(): void {
    this._batchOpenMax = ConfigModule.getConfigObj('ChestPropConst')?.BatchOpenMax || this._batchOpenMax;
  }

  getChestPreviewRsp(ChestPropID: number): Promise<pb.GetChestPreviewRsp | undefined> {
    return this.ask(new pb.GetChestPreviewReq({ ChestPropID }));
  }
  openChoiceChestRsp(ChestPropID: number, ChoiceItems: Plain<pb.ChoiceChestItem>[]): Promise<pb.OpenChoiceChestRsp | undefined> {
    return this.ask(new pb.OpenChoiceChestReq({ ChestPropID, ChoiceItems }));
  }
  openRandomChestRsp(ChestPropID: number, Num: number): Promise<pb.OpenRandomChestRsp | undefined> {
    return this.ask(new pb.OpenRandomChestReq({ ChestPropID, Num }));
  }
  /** Opens chests of which the player gets the whole content. */
  openSelectAllChestReq(ChestPropID: number, Num: number): Promise<pb.OpenSelectAllChestRsp | undefined> {
    return this.ask(new pb.OpenSelectAllChestReq({ ChestPropID, Num }));
  }
}
