import { BaseModule } from '#net/BaseModule';

/** Stand-in until equipment can be enchanted. */
export class EquipEnchantModule extends BaseModule<EquipEnchantModule>() {}
