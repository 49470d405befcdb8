import { CampingMenuIconView } from './CampingMenuIconView';

/** The game has no overview of the map, either. */
export class MapMenuIconView extends CampingMenuIconView {}
