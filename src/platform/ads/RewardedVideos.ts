import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { BroadcastService } from '#net/BroadcastService';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { CorvelSDK } from '../hosts/CorvelSDK';
import { AdInstance } from './AdInstance';

declare module '#framework/services' {
  interface Services {
    AdManager: AdManager;
  }
}

const claimTries = 5;

/** Keeps the limits of all rewarded videos, and claims their rewards. Ad blockers refuse a file that has this class's name. */
export class AdManager extends Singleton<AdManager>() {
  /** True while the SDK has a video ready. */
  isLoaded = false;
  private readonly instances = new Map<pb.AD_SCENE, AdInstance>();

  /** Called once, after the login. */
  initialize(): void {
    CorvelSDK.setRewardVideoListener({
      onLoad: () => {
        this.isLoaded = true;
      },
      onError: () => {
        this.isLoaded = false;
      },
    });
    EventManager.Instance.on(EventEnum.DAY_RENEWED, this.refresh, this);
    BroadcastService.Instance.askAfterOpening(this, () => this.refresh());
    void this.refresh();
  }
  /** Fetches the limits of all scenes. Scenes that the reply leaves out keep their limits. */
  private async refresh(): Promise<void> {
    const reply = await this.requestAdInfo();
    if (reply?.Head?.Code !== 0) return;
    for (const info of reply.AdInfos) {
      const instance = new AdInstance(this);
      instance.init(info);
      this.instances.set(info.Scene, instance);
    }
  }

  requestAdInfo(): Promise<pb.GetAdInfoRsp | null> {
    return GameNetService.Instance.sendReq(new pb.GetAdInfoReq());
  }
  getAdInstance(scene: pb.AD_SCENE): AdInstance | undefined {
    return this.instances.get(scene);
  }
  /** Updates a scene's limits from another feature's reply. */
  updateAdInfo(info: pb.AdInfo | null | undefined): void {
    if (info) this.instances.get(info.Scene)?.updateAdInfo(info);
  }
  requestAdReward(scene: pb.AD_SCENE): Promise<pb.GetAdRewardRsp | null> {
    const request = new pb.GetAdRewardReq();
    request.Scene = scene;
    return GameNetService.Instance.sendReq(request, { tries: claimTries }, { readAnew: () => this.refresh() });
  }
}
provide('AdManager', () => AdManager.Instance);
