import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is a shop. */
export class ShopModule extends BaseModule<ShopModule>() {}
