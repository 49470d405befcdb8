import { provide } from '../../framework/services';
import { BaseModule } from '../../net/BaseModule';
import type { pb } from '../../protocol/pb';

declare module '../../framework/services' {
  interface Services {
    PayModule: PayModule;
  }
}

/** Stand-in until things can be bought: nothing is for sale, and nothing is delivered. */
export class PayModule extends BaseModule<PayModule>() {
  getPurchaseEnable(): boolean {
    return false;
  }
  getIsShowOfficialGuide(): boolean {
    return false;
  }
  onReceiveDelivery(_body: pb.BroadcastOrderDelivery): unknown {
    return undefined;
  }
}
provide('PayModule', () => PayModule.Instance);
