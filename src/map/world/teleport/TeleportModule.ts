import { BaseModule } from '#net/BaseModule';

/** Stand-in until teleports can be chosen from a list. */
export class TeleportModule extends BaseModule<TeleportModule>() {
  /** By map, then by unit id. */
  readonly teleportDataMap = new Map<number, Map<number, { Unlock: boolean }>>();

  async initFunctionInfos(): Promise<void> {}
}
