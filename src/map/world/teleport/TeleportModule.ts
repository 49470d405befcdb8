import { BaseModule } from '#net/BaseModule';

/** Stand-in until teleports are unlocked. */
export class TeleportModule extends BaseModule<TeleportModule>() {}
