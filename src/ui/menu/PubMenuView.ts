import { BaseMenuView } from './BaseMenuView';

/** The menu of the recruitment screen. */
export class PubMenuView extends BaseMenuView {}
