import { BaseModule } from '#net/BaseModule';

/** Stand-in until there are element towers. */
export class ElementTowerModule extends BaseModule<ElementTowerModule>() {
  async elementTowerIsStart(): Promise<boolean> {
    return false;
  }
}
