import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    DungeonCenterModule: DungeonCenterModule;
  }
}

/** Stand-in until there are dungeons: the player is in none. */
export class DungeonCenterModule extends BaseModule<DungeonCenterModule>() {}
provide('DungeonCenterModule', () => DungeonCenterModule.Instance);
