import { BaseModule } from '#net/BaseModule';

/** Stand-in until the fans' group has tasks. */
export class FansGroupTaskModule extends BaseModule<FansGroupTaskModule>() {}
