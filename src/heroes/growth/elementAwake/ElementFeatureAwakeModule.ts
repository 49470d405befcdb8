import type { ElementFeatureState } from '#heroes/team/awakening/HeroAwakeningView';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';

/** Stand-in until heroes awaken their element. */
export class ElementFeatureAwakeModule extends BaseModule<ElementFeatureAwakeModule>() {
  isElementFeatureAwakeSystemOpen(): boolean {
    return false;
  }
  async getElementFeatureAwakeData(_feature: pb.HERO_FEATURE): Promise<ElementFeatureState | undefined> {
    return undefined;
  }
}
