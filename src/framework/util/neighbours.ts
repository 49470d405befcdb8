import type { GameNetService } from '#net/GameNetService';

/**
 * What `Utils` asks of rooms that stand later. Whoever builds one of them takes its entry over: the type then comes from the real thing.
 */
declare module '../services' {
  interface Services {
    GameNetService: GameNetService;
  }
}
