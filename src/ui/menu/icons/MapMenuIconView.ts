import { CampingMenuIconView } from './CampingMenuIconView';

/** The entry for an overview of the map, which the game doesn't have: a tap says that it comes later. */
export class MapMenuIconView extends CampingMenuIconView {}
