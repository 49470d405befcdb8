import { BaseModule } from '#net/BaseModule';

/** Stand-in until notices are shown in the game. */
export class NoticeInGameModule extends BaseModule<NoticeInGameModule>() {}
