import { nameComponent } from '../../framework/base/classNames';
import { BaseMenuView } from './BaseMenuView';

/** For the recruitment screen. */
export class PubMenuView extends BaseMenuView {}
nameComponent('PubMenuView', PubMenuView);
