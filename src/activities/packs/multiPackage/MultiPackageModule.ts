import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { provide } from '#framework/services';

declare module '#framework/services' {
  interface Services {
    MultiPackageModule: MultiPackageModule;
  }
}

class MultiPackageData extends BaseActivityData {
  readonly isEnd: boolean = true;
}

/** Stand-in until there are packs of several stages: none is left. */
export class MultiPackageModule extends BaseActivityModule<MultiPackageModule>() {
  private readonly data = new MultiPackageData();

  override get Data(): MultiPackageData {
    return this.data;
  }
}
provide('MultiPackageModule', () => MultiPackageModule.Instance);
