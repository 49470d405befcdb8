import { BaseModule } from '#net/BaseModule';

/** Stand-in until equipment can be refined. */
export class RefineModule extends BaseModule<RefineModule>() {}
