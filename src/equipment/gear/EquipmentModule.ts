import { BaseModule } from '#net/BaseModule';

/** Stand-in until heroes wear equipment. */
export class EquipmentModule extends BaseModule<EquipmentModule>() {}
