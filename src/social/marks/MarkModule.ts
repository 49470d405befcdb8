import { BaseModule } from '#net/BaseModule';

/** Stand-in until avatars and frames can be marked as new. */
export class MarkModule extends BaseModule<MarkModule>() {}
