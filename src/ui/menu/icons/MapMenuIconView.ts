import { CampingMenuIconView } from './CampingMenuIconView';

/** Placeholder for a map overview. A tap shows a "coming soon" toast. */
export class MapMenuIconView extends CampingMenuIconView {}
