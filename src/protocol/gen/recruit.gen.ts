// Made by scripts/protocol/generate.ts from schema/recruit.proto and schema/tables/recruit.proto.
import type { MessageClass, Request } from '../message';

/**
 * This block holds types only, and so does the type-only import above, so both are erased on
 * compile. What remains at run time is recruitText, and loading it pulls in neither '../pb' nor
 * '../message'. The names declared here merge into those '../pb' already has.
 */
declare module '../pb' {
  namespace pb {
    // Extending Request with the reply type ties the pair together, so code that is generic over a
    // request can work out which reply it gets.
    interface GetHeroPubInfoReq extends Request<GetHeroPubInfoRsp> {
    }
    interface GetHeroPubInfoRsp {
      /**
       * RspHead is neither declared nor imported here; it resolves through the pb namespace this
       * block merges into. The null means a caller has to test Head before reading it.
       */
      Head: RspHead | null;
    }
    interface RecruitPubHeroReq extends Request<RecruitPubHeroRsp> {
    }
    interface RecruitPubHeroRsp {
      Head: RspHead | null;
    }
    interface RefreshHeroPubInfoReq extends Request<RefreshHeroPubInfoRsp> {
    }
    interface RefreshHeroPubInfoRsp {
      Head: RspHead | null;
    }
    interface SetHeroPubUpBonusHeroReq extends Request<SetHeroPubUpBonusHeroRsp> {
    }
    interface SetHeroPubUpBonusHeroRsp {
      Head: RspHead | null;
    }
    interface HeroPubBet {
      Ary: HeroPubBetRow[];
    }
    interface HeroPubBetRow {
    }
    // Even the constants table is a list of rows, so a value is reached through an element of Ary,
    // and index 0 of an empty Ary gives undefined.
    interface HeroPubConst {
      Ary: HeroPubConstRow[];
    }
    interface HeroPubConstRow {
    }
    interface HeroPubUpBet {
      Ary: HeroPubUpBetRow[];
    }
    interface HeroPubUpBetRow {
    }
    interface HeroPubUpBonus {
      Ary: HeroPubUpBonusRow[];
    }
    interface HeroPubUpBonusRow {
    }
    interface HeroPubUpCost {
      Ary: HeroPubUpCostRow[];
    }
    interface HeroPubUpCostRow {
    }
    interface HeroPubUpPoint {
      Ary: HeroPubUpPointRow[];
    }
    interface HeroPubUpPointRow {
    }
    interface HeroPubUpRefresh {
      Ary: HeroPubUpRefreshRow[];
    }
    interface HeroPubUpRefreshRow {
    }
  }
  // Each key has the same spelling as an interface in pb and as the first word of a line in
  // recruitText. A rename has to reach all three places.
  interface Members {
    readonly GetHeroPubInfoReq: MessageClass<pb.GetHeroPubInfoReq>;
    readonly GetHeroPubInfoRsp: MessageClass<pb.GetHeroPubInfoRsp>;
    readonly RecruitPubHeroReq: MessageClass<pb.RecruitPubHeroReq>;
    readonly RecruitPubHeroRsp: MessageClass<pb.RecruitPubHeroRsp>;
    readonly RefreshHeroPubInfoReq: MessageClass<pb.RefreshHeroPubInfoReq>;
    readonly RefreshHeroPubInfoRsp: MessageClass<pb.RefreshHeroPubInfoRsp>;
    readonly SetHeroPubUpBonusHeroReq: MessageClass<pb.SetHeroPubUpBonusHeroReq>;
    readonly SetHeroPubUpBonusHeroRsp: MessageClass<pb.SetHeroPubUpBonusHeroRsp>;
    readonly HeroPubBet: MessageClass<pb.HeroPubBet>;
    readonly HeroPubBetRow: MessageClass<pb.HeroPubBetRow>;
    readonly HeroPubConst: MessageClass<pb.HeroPubConst>;
    readonly HeroPubConstRow: MessageClass<pb.HeroPubConstRow>;
    readonly HeroPubUpBet: MessageClass<pb.HeroPubUpBet>;
    readonly HeroPubUpBetRow: MessageClass<pb.HeroPubUpBetRow>;
    readonly HeroPubUpBonus: MessageClass<pb.HeroPubUpBonus>;
    readonly HeroPubUpBonusRow: MessageClass<pb.HeroPubUpBonusRow>;
    readonly HeroPubUpCost: MessageClass<pb.HeroPubUpCost>;
    readonly HeroPubUpCostRow: MessageClass<pb.HeroPubUpCostRow>;
    readonly HeroPubUpPoint: MessageClass<pb.HeroPubUpPoint>;
    readonly HeroPubUpPointRow: MessageClass<pb.HeroPubUpPointRow>;
    readonly HeroPubUpRefresh: MessageClass<pb.HeroPubUpRefresh>;
    readonly HeroPubUpRefreshRow: MessageClass<pb.HeroPubUpRefreshRow>;
  }
  interface Commands {
    /**
     * Literal types, not plain number, so the compiler can tell one command from another. A reply
     * is its request plus one: 3000 is answered by 3001.
     */
    readonly GAME_CMD_GET_HERO_PUB_INFO_REQ: 3000;
    readonly GAME_CMD_GET_HERO_PUB_INFO_RSP: 3001;
    readonly GAME_CMD_RECRUIT_PUB_HERO_REQ: 3002;
    readonly GAME_CMD_RECRUIT_PUB_HERO_RSP: 3003;
    readonly GAME_CMD_REFRESH_HERO_PUB_INFO_REQ: 3004;
    readonly GAME_CMD_REFRESH_HERO_PUB_INFO_RSP: 3005;
    readonly GAME_CMD_SET_HERO_PUB_UP_BONUS_HERO_REQ: 3006;
    readonly GAME_CMD_SET_HERO_PUB_UP_BONUS_HERO_RSP: 3007;
  }
}

/**
 * The number after = stands on request lines only; 3001, 3003, 3005 and 3007 appear in Commands
 * but not in this text.
 */
export const recruitText = `
GetHeroPubInfoReq=3000 
GetHeroPubInfoRsp Head:RspHead
RecruitPubHeroReq=3002 
RecruitPubHeroRsp Head:RspHead
RefreshHeroPubInfoReq=3004 
RefreshHeroPubInfoRsp Head:RspHead
SetHeroPubUpBonusHeroReq=3006 
SetHeroPubUpBonusHeroRsp Head:RspHead
HeroPubBet Ary*HeroPubBetRow
HeroPubBetRow 
HeroPubConst Ary*HeroPubConstRow
HeroPubConstRow 
HeroPubUpBet Ary*HeroPubUpBetRow
HeroPubUpBetRow 
HeroPubUpBonus Ary*HeroPubUpBonusRow
HeroPubUpBonusRow 
HeroPubUpCost Ary*HeroPubUpCostRow
HeroPubUpCostRow 
HeroPubUpPoint Ary*HeroPubUpPointRow
HeroPubUpPointRow 
HeroPubUpRefresh Ary*HeroPubUpRefreshRow
HeroPubUpRefreshRow `;
