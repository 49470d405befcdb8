// Made by scripts/protocol/generate.ts from schema/social.proto and schema/tables/social.proto.
import type { MessageClass, Request } from '../message';

/**
 * Declares the mail, ranking, title, VIP and user-profile messages as additions to '../pb', and
 * exports socialText, which lists the same messages in a form that can be read at run time. Most
 * exchanges are a request and a reply joined by the type argument of Request, but BroadcastBanUser
 * has a number of its own and no request. The user records are nested: RichUserInfo holds three
 * smaller messages, one of them BriefUserInfo. The types vanish on compilation while the text
 * stays, so a field has to be changed in the interface and in its text line together.
 */
declare module '../pb' {
  namespace pb {
    // Says nothing about which mail is meant, since no field is declared. An object literal that
    // adds a property not known to Request is rejected by the compiler, so a new field must be
    // declared here before callers can set it that way.
    interface ClaimMailRewardReq extends Request<ClaimMailRewardRsp> {
    }
    interface ClaimMailRewardRsp {
      /**
       * Null is a legal value, so a caller cannot go straight to a property of Head. The other
       * replies in this block carry this same single field.
       */
      Head: RspHead | null;
    }
    interface ClaimRedeemCodeReq extends Request<ClaimRedeemCodeRsp> {
    }
    interface ClaimRedeemCodeRsp {
      Head: RspHead | null;
    }
    interface ClaimUserRankAchievementRewardReq extends Request<ClaimUserRankAchievementRewardRsp> {
    }
    interface ClaimUserRankAchievementRewardRsp {
      Head: RspHead | null;
    }
    interface DeleteMailInfoReq extends Request<DeleteMailInfoRsp> {
    }
    interface DeleteMailInfoRsp {
      Head: RspHead | null;
    }
    interface FollowMPActRewardReq extends Request<FollowMPActRewardRsp> {
    }
    interface FollowMPActRewardRsp {
      Head: RspHead | null;
    }
    interface GetChatUserInfoReq extends Request<GetChatUserInfoRsp> {
    }
    interface GetChatUserInfoRsp {
      Head: RspHead | null;
    }
    interface GetFollowMPActInfoReq extends Request<GetFollowMPActInfoRsp> {
    }
    interface GetFollowMPActInfoRsp {
      Head: RspHead | null;
    }
    interface GetGameNoticePagingReq extends Request<GetGameNoticePagingRsp> {
    }
    interface GetGameNoticePagingRsp {
      Head: RspHead | null;
    }
    interface GetIMInfoReq extends Request<GetIMInfoRsp> {
    }
    interface GetIMInfoRsp {
      Head: RspHead | null;
    }
    interface GetMailInfoListReq extends Request<GetMailInfoListRsp> {
    }
    interface GetMailInfoListRsp {
      Head: RspHead | null;
    }
    interface GetMarkInfoReq extends Request<GetMarkInfoRsp> {
    }
    interface GetMarkInfoRsp {
      Head: RspHead | null;
    }
    interface GetOverSeasCommunityInfoReq extends Request<GetOverSeasCommunityInfoRsp> {
    }
    interface GetOverSeasCommunityInfoRsp {
      Head: RspHead | null;
    }
    interface GetPrivilegeInfoReq extends Request<GetPrivilegeInfoRsp> {
    }
    interface GetPrivilegeInfoRsp {
      Head: RspHead | null;
    }
    interface GetTTFansGroupTaskInfoReq extends Request<GetTTFansGroupTaskInfoRsp> {
    }
    interface GetTTFansGroupTaskInfoRsp {
      Head: RspHead | null;
    }
    // Exchanges about rank achievements are spread over the number range: this list request is
    // 3828, while the claim request, ClaimUserRankAchievementRewardReq, is 3804. The numbers run
    // alphabetically by request name, not by feature.
    interface GetUserRankAchievementInfoListReq extends Request<GetUserRankAchievementInfoListRsp> {
    }
    interface GetUserRankAchievementInfoListRsp {
      Head: RspHead | null;
    }
    interface GetUserRankInfoReq extends Request<GetUserRankInfoRsp> {
    }
    interface GetUserRankInfoRsp {
      Head: RspHead | null;
    }
    interface GetUserRankListReq extends Request<GetUserRankListRsp> {
    }
    interface GetUserRankListRsp {
      Head: RspHead | null;
    }
    interface GetUserTagReq extends Request<GetUserTagRsp> {
    }
    interface GetUserTagRsp {
      Head: RspHead | null;
    }
    interface GetUserTitleListInfoReq extends Request<GetUserTitleListInfoRsp> {
    }
    interface GetUserTitleListInfoRsp {
      Head: RspHead | null;
    }
    interface GetVIPActivityInfoReq extends Request<GetVIPActivityInfoRsp> {
    }
    interface GetVIPActivityInfoRsp {
      Head: RspHead | null;
    }
    interface GetWXGameClubTaskInfoReq extends Request<GetWXGameClubTaskInfoRsp> {
    }
    interface GetWXGameClubTaskInfoRsp {
      Head: RspHead | null;
    }
    interface GiveLikeInUserRankReq extends Request<GiveLikeInUserRankRsp> {
    }
    interface GiveLikeInUserRankRsp {
      Head: RspHead | null;
    }
    interface OverSeasCommunityRewardReq extends Request<OverSeasCommunityRewardRsp> {
    }
    interface OverSeasCommunityRewardRsp {
      Head: RspHead | null;
    }
    interface PurchaseVIPActivityPrivilegeRewardReq extends Request<PurchaseVIPActivityPrivilegeRewardRsp> {
    }
    interface PurchaseVIPActivityPrivilegeRewardRsp {
      Head: RspHead | null;
    }
    interface SetMarkInfoReq extends Request<SetMarkInfoRsp> {
    }
    interface SetMarkInfoRsp {
      Head: RspHead | null;
    }
    interface TTFansGroupTaskRewardReq extends Request<TTFansGroupTaskRewardRsp> {
    }
    interface TTFansGroupTaskRewardRsp {
      Head: RspHead | null;
    }
    // One of two requests in this block that have fields of their own, the other being
    // UserRenameReq. Both fields are required by the type, so a caller that wants to change just
    // one must still supply the other.
    interface UpdateUserInfoReq extends Request<UpdateUserInfoRsp> {
      Name: string;
      /**
       * Spelled AvatarURL here but AvatarUrl in BriefUserInfo, and socialText keeps both
       * spellings. Copying a profile into this request by spreading it would leave this field
       * unset, so the value has to be assigned by name.
       */
      AvatarURL: string;
    }
    interface UpdateUserInfoRsp {
      Head: RspHead | null;
    }
    // Carries a name, like UpdateUserInfoReq, but travels under its own number, 3854 instead of
    // 3852. An UpdateUserInfoReq has at least the fields declared here, so its extra AvatarURL
    // does not by itself make the types clash.
    interface UserRenameReq extends Request<UserRenameRsp> {
      Name: string;
    }
    interface UserRenameRsp {
      Head: RspHead | null;
    }
    interface UserTitlePutOffReq extends Request<UserTitlePutOffRsp> {
    }
    interface UserTitlePutOffRsp {
      Head: RspHead | null;
    }
    // Putting a title on and taking it off are two requests, 3858 and 3856, not one request with a
    // flag. Neither declares a field that names the title.
    interface UserTitlePutOnReq extends Request<UserTitlePutOnRsp> {
    }
    interface UserTitlePutOnRsp {
      Head: RspHead | null;
    }
    interface WXGameClubSendDataReq extends Request<WXGameClubSendDataRsp> {
    }
    interface WXGameClubSendDataRsp {
      Head: RspHead | null;
    }
    interface WXGameClubTaskRewardReq extends Request<WXGameClubTaskRewardRsp> {
    }
    interface WXGameClubTaskRewardRsp {
      Head: RspHead | null;
    }
    // Does not extend Request, so no reply type is tied to it, and there is no matching Rsp. Its
    // text line still has a number, BroadcastBanUser=50004, which sets it apart from plain nested
    // messages such as BanUserInfo, whose lines have none.
    interface BroadcastBanUser {
      /**
       * The field and its type share a name. That is legal because property names and type names
       * live in separate spaces, and the text writes it as BanUserInfo:BanUserInfo, field first
       * and type second.
       */
      BanUserInfo: BanUserInfo | null;
    }
    // Groups three records that can be absent independently. Having BriefUserInfo does not imply
    // that BanAccountInfo or UserPaymentInfo is there, so each needs its own null check. In
    // socialText this line comes before the lines of the three types it names, so a reader of the
    // text cannot require a type to be defined before it is used.
    interface RichUserInfo {
      BriefUserInfo: BriefUserInfo | null;
      BanAccountInfo: BanAccountInfo | null;
      UserPaymentInfo: UserPaymentInfo | null;
    }
    // A flat record with no nested messages or lists. None of the fifteen fields is optional or
    // nullable, so code that builds one as a literal must supply every field, and a user without a
    // clan or a title can be expressed only through some ordinary value of those fields.
    interface BriefUserInfo {
      /**
       * A string, as is RoleID, while ServerID and ClanID are numbers. Comparing a UID with a
       * numeric id using === is therefore a compile error, and converting it to a number would
       * change its type for every consumer.
       */
      UID: string;
      RoleID: string;
      ServerID: number;
      SrvGroupID: number;
      VIPLevel: number;
      Name: string;
      ServerName: string;
      RegionName: string;
      /**
       * Separate from ServerID, and both are plain numbers, so the compiler will not object if one
       * is passed where the other is meant.
       */
      ServerIndex: number;
      /**
       * A number, in contrast to AvatarUrl, which is a string. The record carries both, and
       * nothing in the types says which one takes precedence.
       */
      Avatar: number;
      AvatarUrl: string;
      AvatarFrameID: number;
      UserTitleID: number;
      /**
       * The one numeric field of this record with a suffix in socialText, ClanID:5; ServerID,
       * VIPLevel and the others are bare names. Both forms become number in TypeScript, so the
       * difference is visible only in the text and is easily lost when a field is copied by hand.
       */
      ClanID: number;
      ClanName: string;
    }
    // Resembles BanUserInfo, with a reason and a time, but the field names differ: BanAccType and
    // BanLoginTime here, BanType and ExpireTime there. The compiler therefore refuses one where
    // the other is expected, and converting between them means mapping both fields.
    interface BanAccountInfo {
      /**
       * An enum type here, but a bare name in socialText, just like an ordinary number field. The
       * text alone does not reveal that the values belong to BAN_ACC_REASON_TYPE.
       */
      BanAccType: BAN_ACC_REASON_TYPE;
      BanLoginTime: number;
    }
    // Mixes totals with figures for the last month under similar names, all of them plain numbers,
    // so swapping two of them compiles without complaint. In the text the amounts and the
    // timestamp have the suffix 5, while the two counts, TotalPaymentTimes and
    // LastMonthPaymentTimes, have none.
    interface UserPaymentInfo {
      TotalPaymentAmount: number;
      TotalPaymentTimes: number;
      MaxPaymentAmount: number;
      LastPaymentTimeStamp: number;
      LastMonthPaymentAmount: number;
      LastMonthMaxPaymentAmount: number;
      LastMonthPaymentTimes: number;
      /**
       * A list of strings, written DeliverOrderIDs*4 in the text. The star marks a list and the 4
       * is the same code that follows the colon on single string fields such as Name:4, so
       * changing the star to a colon would describe one string instead of many.
       */
      DeliverOrderIDs: string[];
      /**
       * The only boolean in this block, and the only field with the suffix 3 in socialText.
       */
      IsPayClose: boolean;
    }
    // Reached through BroadcastBanUser, which may hold null in its place. It contains no user id,
    // so the record by itself does not say whom it concerns.
    interface BanUserInfo {
      BanType: BAN_ACC_REASON_TYPE;
      ExpireTime: number;
    }
    // An empty message whose text line is just the name and a space. As a type it accepts nearly
    // any value, so it gives no protection against passing the wrong object.
    interface MarkInfo {
    }
    interface OverSeas {
      Ary: OverSeasRow[];
    }
    // Declares no columns, so typed code can count or pass on the rows of OverSeas but cannot read
    // a value from one without a cast or a field added here.
    interface OverSeasRow {
    }
    interface UserRankAchievement {
      Ary: UserRankAchievementRow[];
    }
    interface UserRankAchievementRow {
    }
    interface UserTitle {
      Ary: UserTitleRow[];
    }
    interface UserTitleRow {
    }
    // Kept as a list of rows like the other tables, even though the name speaks of constants.
    // Nothing in the type promises exactly one row, so code must not assume that the first element
    // exists.
    interface VIPActivityConst {
      Ary: VIPActivityConstRow[];
    }
    interface VIPActivityConstRow {
    }
    interface VIPActivityLevel {
      Ary: VIPActivityLevelRow[];
    }
    interface VIPActivityLevelRow {
    }
  }
  // Gives typed access to the message classes by name. Requests, replies, nested records and table
  // rows are registered alike, so having an entry here does not mean that a message has a number:
  // BriefUserInfo has a class but no entry in Commands.
  interface Members {
    readonly ClaimMailRewardReq: MessageClass<pb.ClaimMailRewardReq>;
    readonly ClaimMailRewardRsp: MessageClass<pb.ClaimMailRewardRsp>;
    readonly ClaimRedeemCodeReq: MessageClass<pb.ClaimRedeemCodeReq>;
    readonly ClaimRedeemCodeRsp: MessageClass<pb.ClaimRedeemCodeRsp>;
    readonly ClaimUserRankAchievementRewardReq: MessageClass<pb.ClaimUserRankAchievementRewardReq>;
    readonly ClaimUserRankAchievementRewardRsp: MessageClass<pb.ClaimUserRankAchievementRewardRsp>;
    readonly DeleteMailInfoReq: MessageClass<pb.DeleteMailInfoReq>;
    readonly DeleteMailInfoRsp: MessageClass<pb.DeleteMailInfoRsp>;
    readonly FollowMPActRewardReq: MessageClass<pb.FollowMPActRewardReq>;
    readonly FollowMPActRewardRsp: MessageClass<pb.FollowMPActRewardRsp>;
    readonly GetChatUserInfoReq: MessageClass<pb.GetChatUserInfoReq>;
    readonly GetChatUserInfoRsp: MessageClass<pb.GetChatUserInfoRsp>;
    readonly GetFollowMPActInfoReq: MessageClass<pb.GetFollowMPActInfoReq>;
    readonly GetFollowMPActInfoRsp: MessageClass<pb.GetFollowMPActInfoRsp>;
    readonly GetGameNoticePagingReq: MessageClass<pb.GetGameNoticePagingReq>;
    readonly GetGameNoticePagingRsp: MessageClass<pb.GetGameNoticePagingRsp>;
    readonly GetIMInfoReq: MessageClass<pb.GetIMInfoReq>;
    readonly GetIMInfoRsp: MessageClass<pb.GetIMInfoRsp>;
    readonly GetMailInfoListReq: MessageClass<pb.GetMailInfoListReq>;
    readonly GetMailInfoListRsp: MessageClass<pb.GetMailInfoListRsp>;
    readonly GetMarkInfoReq: MessageClass<pb.GetMarkInfoReq>;
    readonly GetMarkInfoRsp: MessageClass<pb.GetMarkInfoRsp>;
    readonly GetOverSeasCommunityInfoReq: MessageClass<pb.GetOverSeasCommunityInfoReq>;
    readonly GetOverSeasCommunityInfoRsp: MessageClass<pb.GetOverSeasCommunityInfoRsp>;
    readonly GetPrivilegeInfoReq: MessageClass<pb.GetPrivilegeInfoReq>;
    readonly GetPrivilegeInfoRsp: MessageClass<pb.GetPrivilegeInfoRsp>;
    readonly GetTTFansGroupTaskInfoReq: MessageClass<pb.GetTTFansGroupTaskInfoReq>;
    readonly GetTTFansGroupTaskInfoRsp: MessageClass<pb.GetTTFansGroupTaskInfoRsp>;
    readonly GetUserRankAchievementInfoListReq: MessageClass<pb.GetUserRankAchievementInfoListReq>;
    readonly GetUserRankAchievementInfoListRsp: MessageClass<pb.GetUserRankAchievementInfoListRsp>;
    readonly GetUserRankInfoReq: MessageClass<pb.GetUserRankInfoReq>;
    readonly GetUserRankInfoRsp: MessageClass<pb.GetUserRankInfoRsp>;
    readonly GetUserRankListReq: MessageClass<pb.GetUserRankListReq>;
    readonly GetUserRankListRsp: MessageClass<pb.GetUserRankListRsp>;
    readonly GetUserTagReq: MessageClass<pb.GetUserTagReq>;
    readonly GetUserTagRsp: MessageClass<pb.GetUserTagRsp>;
    readonly GetUserTitleListInfoReq: MessageClass<pb.GetUserTitleListInfoReq>;
    readonly GetUserTitleListInfoRsp: MessageClass<pb.GetUserTitleListInfoRsp>;
    readonly GetVIPActivityInfoReq: MessageClass<pb.GetVIPActivityInfoReq>;
    readonly GetVIPActivityInfoRsp: MessageClass<pb.GetVIPActivityInfoRsp>;
    readonly GetWXGameClubTaskInfoReq: MessageClass<pb.GetWXGameClubTaskInfoReq>;
    readonly GetWXGameClubTaskInfoRsp: MessageClass<pb.GetWXGameClubTaskInfoRsp>;
    readonly GiveLikeInUserRankReq: MessageClass<pb.GiveLikeInUserRankReq>;
    readonly GiveLikeInUserRankRsp: MessageClass<pb.GiveLikeInUserRankRsp>;
    readonly OverSeasCommunityRewardReq: MessageClass<pb.OverSeasCommunityRewardReq>;
    readonly OverSeasCommunityRewardRsp: MessageClass<pb.OverSeasCommunityRewardRsp>;
    readonly PurchaseVIPActivityPrivilegeRewardReq: MessageClass<pb.PurchaseVIPActivityPrivilegeRewardReq>;
    readonly PurchaseVIPActivityPrivilegeRewardRsp: MessageClass<pb.PurchaseVIPActivityPrivilegeRewardRsp>;
    readonly SetMarkInfoReq: MessageClass<pb.SetMarkInfoReq>;
    readonly SetMarkInfoRsp: MessageClass<pb.SetMarkInfoRsp>;
    readonly TTFansGroupTaskRewardReq: MessageClass<pb.TTFansGroupTaskRewardReq>;
    readonly TTFansGroupTaskRewardRsp: MessageClass<pb.TTFansGroupTaskRewardRsp>;
    readonly UpdateUserInfoReq: MessageClass<pb.UpdateUserInfoReq>;
    readonly UpdateUserInfoRsp: MessageClass<pb.UpdateUserInfoRsp>;
    readonly UserRenameReq: MessageClass<pb.UserRenameReq>;
    readonly UserRenameRsp: MessageClass<pb.UserRenameRsp>;
    readonly UserTitlePutOffReq: MessageClass<pb.UserTitlePutOffReq>;
    readonly UserTitlePutOffRsp: MessageClass<pb.UserTitlePutOffRsp>;
    readonly UserTitlePutOnReq: MessageClass<pb.UserTitlePutOnReq>;
    readonly UserTitlePutOnRsp: MessageClass<pb.UserTitlePutOnRsp>;
    readonly WXGameClubSendDataReq: MessageClass<pb.WXGameClubSendDataReq>;
    readonly WXGameClubSendDataRsp: MessageClass<pb.WXGameClubSendDataRsp>;
    readonly WXGameClubTaskRewardReq: MessageClass<pb.WXGameClubTaskRewardReq>;
    readonly WXGameClubTaskRewardRsp: MessageClass<pb.WXGameClubTaskRewardRsp>;
    readonly BroadcastBanUser: MessageClass<pb.BroadcastBanUser>;
    readonly RichUserInfo: MessageClass<pb.RichUserInfo>;
    readonly BriefUserInfo: MessageClass<pb.BriefUserInfo>;
    readonly BanAccountInfo: MessageClass<pb.BanAccountInfo>;
    readonly UserPaymentInfo: MessageClass<pb.UserPaymentInfo>;
    readonly BanUserInfo: MessageClass<pb.BanUserInfo>;
    readonly MarkInfo: MessageClass<pb.MarkInfo>;
    readonly OverSeas: MessageClass<pb.OverSeas>;
    readonly OverSeasRow: MessageClass<pb.OverSeasRow>;
    readonly UserRankAchievement: MessageClass<pb.UserRankAchievement>;
    readonly UserRankAchievementRow: MessageClass<pb.UserRankAchievementRow>;
    readonly UserTitle: MessageClass<pb.UserTitle>;
    readonly UserTitleRow: MessageClass<pb.UserTitleRow>;
    readonly VIPActivityConst: MessageClass<pb.VIPActivityConst>;
    readonly VIPActivityConstRow: MessageClass<pb.VIPActivityConstRow>;
    readonly VIPActivityLevel: MessageClass<pb.VIPActivityLevel>;
    readonly VIPActivityLevelRow: MessageClass<pb.VIPActivityLevelRow>;
  }
  // Requests take the even numbers from 3800 to 3862 and their replies the odd number directly
  // above. Code that relies on this step must leave out the broadcast constant at the end, which
  // has no reply.
  interface Commands {
    readonly GAME_CMD_CLAIM_MAIL_REWARD_REQ: 3800;
    readonly GAME_CMD_CLAIM_MAIL_REWARD_RSP: 3801;
    readonly GAME_CMD_CLAIM_REDEEM_CODE_REQ: 3802;
    readonly GAME_CMD_CLAIM_REDEEM_CODE_RSP: 3803;
    readonly GAME_CMD_CLAIM_USER_RANK_ACHIEVEMENT_REWARD_REQ: 3804;
    readonly GAME_CMD_CLAIM_USER_RANK_ACHIEVEMENT_REWARD_RSP: 3805;
    readonly GAME_CMD_DELETE_MAIL_INFO_REQ: 3806;
    readonly GAME_CMD_DELETE_MAIL_INFO_RSP: 3807;
    readonly GAME_CMD_FOLLOW_MP_ACT_REWARD_REQ: 3808;
    readonly GAME_CMD_FOLLOW_MP_ACT_REWARD_RSP: 3809;
    readonly GAME_CMD_GET_CHAT_USER_INFO_REQ: 3810;
    readonly GAME_CMD_GET_CHAT_USER_INFO_RSP: 3811;
    readonly GAME_CMD_GET_FOLLOW_MP_ACT_INFO_REQ: 3812;
    readonly GAME_CMD_GET_FOLLOW_MP_ACT_INFO_RSP: 3813;
    readonly GAME_CMD_GET_GAME_NOTICE_PAGING_REQ: 3814;
    readonly GAME_CMD_GET_GAME_NOTICE_PAGING_RSP: 3815;
    /**
     * The constant name comes from the message name, cut before each new word, and a run of
     * capitals stays together: GetIMInfoReq becomes GET_IM_INFO_REQ, and WXGameClubSendDataReq
     * becomes WX_GAME_CLUB_SEND_DATA_REQ.
     */
    readonly GAME_CMD_GET_IM_INFO_REQ: 3816;
    readonly GAME_CMD_GET_IM_INFO_RSP: 3817;
    readonly GAME_CMD_GET_MAIL_INFO_LIST_REQ: 3818;
    readonly GAME_CMD_GET_MAIL_INFO_LIST_RSP: 3819;
    readonly GAME_CMD_GET_MARK_INFO_REQ: 3820;
    readonly GAME_CMD_GET_MARK_INFO_RSP: 3821;
    readonly GAME_CMD_GET_OVER_SEAS_COMMUNITY_INFO_REQ: 3822;
    readonly GAME_CMD_GET_OVER_SEAS_COMMUNITY_INFO_RSP: 3823;
    readonly GAME_CMD_GET_PRIVILEGE_INFO_REQ: 3824;
    readonly GAME_CMD_GET_PRIVILEGE_INFO_RSP: 3825;
    readonly GAME_CMD_GET_TT_FANS_GROUP_TASK_INFO_REQ: 3826;
    readonly GAME_CMD_GET_TT_FANS_GROUP_TASK_INFO_RSP: 3827;
    readonly GAME_CMD_GET_USER_RANK_ACHIEVEMENT_INFO_LIST_REQ: 3828;
    readonly GAME_CMD_GET_USER_RANK_ACHIEVEMENT_INFO_LIST_RSP: 3829;
    readonly GAME_CMD_GET_USER_RANK_INFO_REQ: 3830;
    readonly GAME_CMD_GET_USER_RANK_INFO_RSP: 3831;
    readonly GAME_CMD_GET_USER_RANK_LIST_REQ: 3832;
    readonly GAME_CMD_GET_USER_RANK_LIST_RSP: 3833;
    readonly GAME_CMD_GET_USER_TAG_REQ: 3834;
    readonly GAME_CMD_GET_USER_TAG_RSP: 3835;
    readonly GAME_CMD_GET_USER_TITLE_LIST_INFO_REQ: 3836;
    readonly GAME_CMD_GET_USER_TITLE_LIST_INFO_RSP: 3837;
    readonly GAME_CMD_GET_VIP_ACTIVITY_INFO_REQ: 3838;
    readonly GAME_CMD_GET_VIP_ACTIVITY_INFO_RSP: 3839;
    readonly GAME_CMD_GET_WX_GAME_CLUB_TASK_INFO_REQ: 3840;
    readonly GAME_CMD_GET_WX_GAME_CLUB_TASK_INFO_RSP: 3841;
    readonly GAME_CMD_GIVE_LIKE_IN_USER_RANK_REQ: 3842;
    readonly GAME_CMD_GIVE_LIKE_IN_USER_RANK_RSP: 3843;
    readonly GAME_CMD_OVER_SEAS_COMMUNITY_REWARD_REQ: 3844;
    readonly GAME_CMD_OVER_SEAS_COMMUNITY_REWARD_RSP: 3845;
    readonly GAME_CMD_PURCHASE_VIP_ACTIVITY_PRIVILEGE_REWARD_REQ: 3846;
    readonly GAME_CMD_PURCHASE_VIP_ACTIVITY_PRIVILEGE_REWARD_RSP: 3847;
    readonly GAME_CMD_SET_MARK_INFO_REQ: 3848;
    readonly GAME_CMD_SET_MARK_INFO_RSP: 3849;
    readonly GAME_CMD_TT_FANS_GROUP_TASK_REWARD_REQ: 3850;
    readonly GAME_CMD_TT_FANS_GROUP_TASK_REWARD_RSP: 3851;
    readonly GAME_CMD_UPDATE_USER_INFO_REQ: 3852;
    readonly GAME_CMD_UPDATE_USER_INFO_RSP: 3853;
    readonly GAME_CMD_USER_RENAME_REQ: 3854;
    readonly GAME_CMD_USER_RENAME_RSP: 3855;
    readonly GAME_CMD_USER_TITLE_PUT_OFF_REQ: 3856;
    readonly GAME_CMD_USER_TITLE_PUT_OFF_RSP: 3857;
    readonly GAME_CMD_USER_TITLE_PUT_ON_REQ: 3858;
    readonly GAME_CMD_USER_TITLE_PUT_ON_RSP: 3859;
    readonly GAME_CMD_WX_GAME_CLUB_SEND_DATA_REQ: 3860;
    readonly GAME_CMD_WX_GAME_CLUB_SEND_DATA_RSP: 3861;
    readonly GAME_CMD_WX_GAME_CLUB_TASK_REWARD_REQ: 3862;
    readonly GAME_CMD_WX_GAME_CLUB_TASK_REWARD_RSP: 3863;
    /**
     * Breaks the naming and numbering pattern of the entries above. The prefix is BROADCAST_CMD
     * instead of GAME_CMD, the word Broadcast moves from the message name into that prefix, there
     * is no _REQ or _RSP ending, and 50004 lies far outside the 3800 range.
     */
    readonly BROADCAST_CMD_BAN_USER: 50004;
  }
}

/**
 * Field codes can be matched against the interfaces above: 4 goes with string, 3 with boolean, 5
 * with number, and a bare name with number or an enum. For example, UpdateUserInfoReq=3852
 * Name:4,AvatarURL:4 is message 3852 with two string fields. After the colon or star there may
 * instead be a message name, as in Head:RspHead, so a reader must tell digits from names. The
 * space that ends a line without fields is part of the string, and an editor that strips trailing
 * blanks would alter it.
 */
export const socialText = `
ClaimMailRewardReq=3800 
ClaimMailRewardRsp Head:RspHead
ClaimRedeemCodeReq=3802 
ClaimRedeemCodeRsp Head:RspHead
ClaimUserRankAchievementRewardReq=3804 
ClaimUserRankAchievementRewardRsp Head:RspHead
DeleteMailInfoReq=3806 
DeleteMailInfoRsp Head:RspHead
FollowMPActRewardReq=3808 
FollowMPActRewardRsp Head:RspHead
GetChatUserInfoReq=3810 
GetChatUserInfoRsp Head:RspHead
GetFollowMPActInfoReq=3812 
GetFollowMPActInfoRsp Head:RspHead
GetGameNoticePagingReq=3814 
GetGameNoticePagingRsp Head:RspHead
GetIMInfoReq=3816 
GetIMInfoRsp Head:RspHead
GetMailInfoListReq=3818 
GetMailInfoListRsp Head:RspHead
GetMarkInfoReq=3820 
GetMarkInfoRsp Head:RspHead
GetOverSeasCommunityInfoReq=3822 
GetOverSeasCommunityInfoRsp Head:RspHead
GetPrivilegeInfoReq=3824 
GetPrivilegeInfoRsp Head:RspHead
GetTTFansGroupTaskInfoReq=3826 
GetTTFansGroupTaskInfoRsp Head:RspHead
GetUserRankAchievementInfoListReq=3828 
GetUserRankAchievementInfoListRsp Head:RspHead
GetUserRankInfoReq=3830 
GetUserRankInfoRsp Head:RspHead
GetUserRankListReq=3832 
GetUserRankListRsp Head:RspHead
GetUserTagReq=3834 
GetUserTagRsp Head:RspHead
GetUserTitleListInfoReq=3836 
GetUserTitleListInfoRsp Head:RspHead
GetVIPActivityInfoReq=3838 
GetVIPActivityInfoRsp Head:RspHead
GetWXGameClubTaskInfoReq=3840 
GetWXGameClubTaskInfoRsp Head:RspHead
GiveLikeInUserRankReq=3842 
GiveLikeInUserRankRsp Head:RspHead
OverSeasCommunityRewardReq=3844 
OverSeasCommunityRewardRsp Head:RspHead
PurchaseVIPActivityPrivilegeRewardReq=3846 
PurchaseVIPActivityPrivilegeRewardRsp Head:RspHead
SetMarkInfoReq=3848 
SetMarkInfoRsp Head:RspHead
TTFansGroupTaskRewardReq=3850 
TTFansGroupTaskRewardRsp Head:RspHead
UpdateUserInfoReq=3852 Name:4,AvatarURL:4
UpdateUserInfoRsp Head:RspHead
UserRenameReq=3854 Name:4
UserRenameRsp Head:RspHead
UserTitlePutOffReq=3856 
UserTitlePutOffRsp Head:RspHead
UserTitlePutOnReq=3858 
UserTitlePutOnRsp Head:RspHead
WXGameClubSendDataReq=3860 
WXGameClubSendDataRsp Head:RspHead
WXGameClubTaskRewardReq=3862 
WXGameClubTaskRewardRsp Head:RspHead
BroadcastBanUser=50004 BanUserInfo:BanUserInfo
RichUserInfo BriefUserInfo:BriefUserInfo,BanAccountInfo:BanAccountInfo,UserPaymentInfo:UserPaymentInfo
BriefUserInfo UID:4,RoleID:4,ServerID,SrvGroupID,VIPLevel,Name:4,ServerName:4,RegionName:4,ServerIndex,Avatar,AvatarUrl:4,AvatarFrameID,UserTitleID,ClanID:5,ClanName:4
BanAccountInfo BanAccType,BanLoginTime:5
UserPaymentInfo TotalPaymentAmount:5,TotalPaymentTimes,MaxPaymentAmount:5,LastPaymentTimeStamp:5,LastMonthPaymentAmount:5,LastMonthMaxPaymentAmount:5,LastMonthPaymentTimes,DeliverOrderIDs*4,IsPayClose:3
BanUserInfo BanType,ExpireTime:5
MarkInfo 
OverSeas Ary*OverSeasRow
OverSeasRow 
UserRankAchievement Ary*UserRankAchievementRow
UserRankAchievementRow 
UserTitle Ary*UserTitleRow
UserTitleRow 
VIPActivityConst Ary*VIPActivityConstRow
VIPActivityConstRow 
VIPActivityLevel Ary*VIPActivityLevelRow
VIPActivityLevelRow `;
