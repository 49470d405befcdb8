import { BaseMenuView } from './BaseMenuView';

/** For the recruitment screen. */
export class PubMenuView extends BaseMenuView {}
