import { BaseModule } from '#net/BaseModule';

/** Stand-in until heroes awaken their skills. */
export class ElementSkillAwakeModule extends BaseModule<ElementSkillAwakeModule>() {}
