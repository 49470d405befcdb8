import { ConfigModule } from '#framework/config/ConfigModule';
import { BaseModule } from '#net/BaseModule';
import { GameNetService, type Reply } from '#net/GameNetService';
import type { Plain, Request } from '#protocol/message';
import { pb } from '#protocol/pb';

/** The reply, or in its place what the server said: nothing, when it didn't answer. */
export type ChestAnswer<R> = { readonly reply: R; readonly failure?: undefined } | { readonly reply?: undefined; readonly failure: string };

/** Asks what chests hold, and opens them. The tips hand on what comes out. */
export class ChestModule extends BaseModule<ChestModule>() {
  private _batchOpenMax = 99;

  /** The most chests in one request. */
  get batchOpenMax(): number {
    return this._batchOpenMax;
  }
  onLoginSuccess(): void {
    this._batchOpenMax = ConfigModule.getConfigObj('ChestPropConst')?.BatchOpenMax || this._batchOpenMax;
  }

  getChestPreviewRsp(ChestPropID: number): Promise<ChestAnswer<pb.GetChestPreviewRsp>> {
    return this.ask(new pb.GetChestPreviewReq({ ChestPropID }));
  }
  openChoiceChestRsp(ChestPropID: number, ChoiceItems: Plain<pb.ChoiceChestItem>[]): Promise<ChestAnswer<pb.OpenChoiceChestRsp>> {
    return this.ask(new pb.OpenChoiceChestReq({ ChestPropID, ChoiceItems }));
  }
  openRandomChestRsp(ChestPropID: number, Num: number): Promise<ChestAnswer<pb.OpenRandomChestRsp>> {
    return this.ask(new pb.OpenRandomChestReq({ ChestPropID, Num }));
  }
  openSelectAllChestReq(ChestPropID: number, Num: number): Promise<ChestAnswer<pb.OpenSelectAllChestRsp>> {
    return this.ask(new pb.OpenSelectAllChestReq({ ChestPropID, Num }));
  }

  private async ask<R extends Reply>(request: Request<R>): Promise<ChestAnswer<R>> {
    const reply = await GameNetService.Instance.sendReq(request);
    return reply?.Head?.Code === 0 ? { reply } : { failure: reply?.Head?.Msg ?? '' };
  }
}
