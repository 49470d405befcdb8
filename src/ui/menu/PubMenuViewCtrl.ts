import { MenuPageEnum } from '../lists/MenuPageEnum';
import { BaseMenuViewCtrl } from './BaseMenuViewCtrl';

/** Controls the menu of the recruitment screen, which has no fixed entries. */
export class PubMenuViewCtrl extends BaseMenuViewCtrl {
  constructor() {
    super(MenuPageEnum.PUB);
  }
}
