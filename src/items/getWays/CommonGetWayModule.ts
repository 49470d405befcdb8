import { provide, services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    CommonGetWayModule: CommonGetWayModule;
  }
}

/** Where on the world map a task waits. */
export interface TaskPoint {
  areaID: number;
  pos?: { x: number; y: number };
}

/** Stand-in until there is a guide to where things come from: it knows no way. */
export class CommonGetWayModule extends BaseModule<CommonGetWayModule>() {
  showGetWayView(_type: pb.PROP_TYPE, _id = 0): void {
    void services.GameViewCtrl.showToast(languages.common_tip_coming_soon);
  }
  getTaskPointInfo(_id: number): TaskPoint | null {
    return null;
  }
}
provide('CommonGetWayModule', () => CommonGetWayModule.Instance);
