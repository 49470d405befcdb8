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

/** Requests the player's tag from the server, and finds the table rows that apply to a tag. */
export class UserTagModule extends BaseModule<UserTagModule>() {
  onLoginSuccess(_info: pb.UserGameInfo): void {}
  onGameStart(): void {}

  /** Requests the player's tag. The login awaits the reply before it requests the activities, whose records carry the tag. */
  async getUserTagInfoReq(): Promise<pb.GetUserTagRsp | null> {
    const reply = await this.sendReq(new pb.GetUserTagReq());
    logger.info('GetUserTagRsp', reply);
    return reply;
  }

  /** The table's rows for `tag`, and rows without a tag, which apply to everybody. */
  getConfigAry<K extends ConfigTables>(key: K, tag = 0): ConfigRow<K>[] {
    const rows = ConfigModule.getConfigAry(key) ?? [];
    // A decoded row owns `UserTag` only if the table's file sets it.
    return rows.filter(row => !Object.hasOwn(row, 'UserTag') || (row as { UserTag?: number }).UserTag === tag);
  }
}
nameClass('UserTagModule', UserTagModule);
provide('UserTagModule', () => UserTagModule.Instance);
