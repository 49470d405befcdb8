import { BaseModule } from '#net/BaseModule';

/** Stand-in until the hosts' game club has tasks. */
export class GameClubModule extends BaseModule<GameClubModule>() {}
