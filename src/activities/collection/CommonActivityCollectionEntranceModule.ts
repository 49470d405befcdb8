import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

declare module '#framework/services' {
  interface Services {
    CommonActivityCollectionEntranceModule: CommonActivityCollectionEntranceModule;
  }
}

/** Stand-in until activities are held together: none runs. */
export class CommonActivityCollectionEntranceModule extends BaseModule<CommonActivityCollectionEntranceModule>() {
  async jump(_collection: number, _page = 0): Promise<void> {
    await GameViewCtrl.Instance.showToast(languages.activity_without);
  }
}
provide('CommonActivityCollectionEntranceModule', () => CommonActivityCollectionEntranceModule.Instance);
