import { BaseModule } from '#net/BaseModule';

/** Stand-in until heroes awaken their element. */
export class ElementFeatureAwakeModule extends BaseModule<ElementFeatureAwakeModule>() {}
