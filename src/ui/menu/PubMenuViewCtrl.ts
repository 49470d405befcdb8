import { MenuPageEnum } from '../lists/MenuPageEnum';
import { BaseMenuViewCtrl } from './BaseMenuViewCtrl';

/** Of the recruitment screen, which has no entries yet. */
export class PubMenuViewCtrl extends BaseMenuViewCtrl {
  constructor() {
    super(MenuPageEnum.PUB);
  }
}
