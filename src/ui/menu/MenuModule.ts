import { BaseModule } from '../../net/BaseModule';

/** Stand-in until there is a menu. */
export class MenuModule extends BaseModule<MenuModule>() {}
