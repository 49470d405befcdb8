import { CampingMenuIconView } from './CampingMenuIconView';

/** There is no overview of the map yet, either. */
export class MapMenuIconView extends CampingMenuIconView {}
