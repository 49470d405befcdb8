import { nameClass } from '#framework/base/classNames';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    UserTagModule: UserTagModule;
  }
}

const logger = new Logger('UserTagModule');

/** Asks for the tag that the server gave the player, and finds the rows of paid offers for it. */
export class UserTagModule extends BaseModule<UserTagModule>() {
  onLoginSuccess(_info: pb.UserGameInfo): void {}
  onGameStart(): void {}

  /** Asks for the player's tag. The login awaits it before it asks for the activities, whose records carry the tag. */
  async getUserTagInfoReq(): Promise<pb.GetUserTagRsp | null> {
    const reply = await this.sendReq(new pb.GetUserTagReq());
    logger.info('GetUserTagRsp', reply);
    return reply;
  }

  /** The table's rows for this tag, and those for everybody. */
  getConfigAry<K extends ConfigTables>(key: K, tag = 0): ConfigRow<K>[] {
    const rows = ConfigModule.getConfigAry(key) ?? [];
    // A message owns only the columns that its file holds, and a row without `UserTag` is meant for everybody.
    return rows.filter(row => !Object.hasOwn(row, 'UserTag') || (row as { UserTag?: number }).UserTag === tag);
  }
}
nameClass('UserTagModule', UserTagModule);
provide('UserTagModule', () => UserTagModule.Instance);
