// Made by scripts/protocol/generate.ts from schema/tools.proto.
import type { MessageClass, Request } from '../message';

declare module '../pb' {
  namespace pb {
    interface GMSetTeamLevelReq extends Request<GMSetTeamLevelRsp> {
    }
    interface GMSetTeamLevelRsp {
      Head: RspHead | null;
    }
  }
  interface Members {
    readonly GMSetTeamLevelReq: MessageClass<pb.GMSetTeamLevelReq>;
    readonly GMSetTeamLevelRsp: MessageClass<pb.GMSetTeamLevelRsp>;
  }
  interface Commands {
    /**
     * The request code is repeated in toolsText, but 6201 for the response appears only in this
     * interface, one above its request.
     */
    readonly GAME_CMD_GM_SET_TEAM_LEVEL_REQ: 6200;
    readonly GAME_CMD_GM_SET_TEAM_LEVEL_RSP: 6201;
  }
}

/**
 * Dropping the space after 6200 would leave that line without its separator before the empty field
 * list.
 */
export const toolsText = `
GMSetTeamLevelReq=6200 
GMSetTeamLevelRsp Head:RspHead`;
