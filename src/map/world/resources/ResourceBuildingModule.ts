import { BaseModule } from '#net/BaseModule';

/** Stand-in until mines and logging camps yield. */
export class ResourceBuildingModule extends BaseModule<ResourceBuildingModule>() {}
