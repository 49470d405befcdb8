/**
 * Keys of values stored on the device. Existing devices use them, so never change one. The comment on each key tells its scope and format.
 * Scope: one value for the device, or for each player (the accessors ending in `WithUID`, which append the role id). Format: a stamp is the
 * game time (ms) at which something was last shown, a day is the device's date as YYYY-MM-DD.
 */
export const StorageKey = {
  ENV_NAME: 'EnvName', // device, text
  IS_DEVELOPER: 'IsDeveloper', // device, flag
  OPEN_ID: 'OpenID', // device, text
  TYPED_OPEN_ID: 'TypedOpenID', // device, text: what stands in the box of the first screen
  Is_Xieyi_isChecked: 'xieyichecked', // device, flag
  Is_Leave_Novice: 'LeaveNovice', // device, flag, followed by the account's user id
  LAUNCH_STEP_TIME: 'LaunchStepTime', // device, number, followed by the number of the step
  SHOW_SERVER_LIST_ON_LAUNCH: 'ShowServerListOnLaunch', // device, number
  USER_BANNED_POP_TIMES_STANDALONE: 'USER_BANNED_POP_TIMES_STANDALONE', // player, text
  USER_BANNED_POP_TIMES_RANK: 'USER_BANNED_POP_TIMES_RANK', // player, text
  MUSIC_ON: 'IsMusicOn', // unused
  SOUND_ON: 'IsSoundOn', // unused
  VIBRATE_ON: 'IsVibrateOn', // unused
  POWER_SAVING_ON: 'IsPowerSavingOn', // unused
  AUTO_POPUP_DAILY_COUNT: 'AUTO_POPUP_DAILY_COUNT', // player, text, followed by the kind of pop-up
  HAS_READ_WITH_MAIL_ID: 'HasReadWithMailID', // written past the storage manager
  USED_CHEST_POINT: 'UsedMapChestPoint', // player, text
  RUNE_CHOOSE_CHANGE_QUALITY_TAB_TODAY: 'RUNE_CHOOSE_CHANGE_QUALITY_TAB_TODAY', // player, stamp
  RUNE_COMPOSE_NOT_TIP_PURPLE_QUALITY: 'RUNE_COMPOSE_NOT_TIP_PURPLE_QUALITY', // player, stamp
  RUNE_LATTICE_DAY_WEAR_TIP: 'RUNE_LATTICE_DAY_WEAR_TIP_{0}', // player, stamp; {0}: red dot of the lattice
  GODDESS_BLESS_TIP: 'GODDESS_BLESS_TIP{0}', // player, number; {0} stays as it is
  HERO_SUPPLY_TODAY_FIRST_RED: 'HERO_SUPPLY_TODAY_FIRST_RED', // player, stamp
  FEATURE_UNLOCK_POPUP: 'FEATURE_UNLOCK_POPUP_{0}', // player, flag; {0}: feature
  ARENA_SEASON_REWARD_HAD_SHOW: 'ARENA_SEASON_REWARD_HAD_SHOW_{0}_{1}', // player, flag; {0}: arena, {1}: last season
  PEAK_ARENA_DAILY_SHOW_PREVIEW: 'PEAK_ARENA_DAILY_SHOW_PREVIEW', // player, stamp
  HAVOC_TEMPLE_PLAY_DAY: 'HAVOC_TEMPLE_PLAY_DAY', // player, stamp
  HAVOC_TEMPLE_PLAY_HERO_TIP_DAY: 'HAVOC_TEMPLE_PLAY_HERO_TIP_DAY', // player, stamp
  THREE_KING_DOMS_PLAY_DAY: 'THREE_KING_DOMS_PLAY_DAY', // player, stamp
  THREE_KING_DOMS_PLAY_HERO_TIP_DAY: 'THREE_KING_DOMS_PLAY_HERO_TIP_DAY', // player, stamp
  THREE_KING_DOMS_FISRT_RANK_HELP_TIP: 'THREE_KING_DOMS_FISRT_RANK_HELP_TIP', // player, number
  DRAGON_NEST_PLAY_DAY: 'DRAGON_NEST_PLAY_DAY', // player, stamp
  DRAGON_NEST_PLAY_HERO_TIP_DAY: 'DRAGON_NEST_PLAY_HERO_TIP_DAY', // player, stamp
  EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_TOGGLE: 'EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_TOGGLE_{0}', // player, flag; {0}: toggle
  RUNE_DISMENT_LAST_SELECTED_ONE_KEY_TOGGLE: 'RUNE_DISMENT_LAST_SELECTED_ONE_KEY_TOGGLE_{0}', // player, flag; {0}: toggle
  EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_POS: 'EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_POS', // player, number
  EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_LEVEL: 'EQUIP_DISMENT_LAST_SELECTED_ONE_KEY_LEVEL', // player, number
  HERO_BUBBLE_DAILY_LIMIT: 'HERO_BUBBLE_DAILY_LIMIT', // player, number, followed by _<scene>_; "__DATE__" before it all: its day
  COMMUNITY_VIP_SERVICE_POPUP_TIME: 'COMMUNITY_VIP_SERVICE_POPUP_TIME', // player, number
  COMMUNITY_VIP_SERVICE_TAB_CLICK_TIME: 'COMMUNITY_VIP_SERVICE_TAB_CLICK_TIME', // player, stamp
  COMMUNITY_MENU_ICON_CLICKED: 'COMMUNITY_MENU_ICON_CLICKED', // player, flag
  ACT_RUSH_RANK_FIRST_KILL_BOSS: 'ACT_RUSH_RANK_FIRST_KILL_BOSS', // player, stamp
  ACT_RUSH_RANK_ARENA: 'ACT_RUSH_RANK_ARENA', // player, stamp
  ACT_RUSH_RANK_TOWER: 'ACT_RUSH_RANK_TOWER', // player, stamp
  ADD_TO_MINI_GAME_POPUP_TIME: 'ADD_TO_MINI_GAME_POPUP_TIME', // player, stamp
  AGREEMENT_PRIVACY_POLICY: 'AGREEMENT_PRIVACY_POLICY', // device, flag
  AUTO_POPUP_NOVICE_SIGN: 'AUTO_POPUP_NOVICE_SIGN', // player, text
  ADD_TO_SIDE_BAR_TIMESTAMP: 'ADD_TO_SIDE_BAR_TIMESTAMP', // player, day
  FOLLOW_AWEME_TIMESTAMP: 'FOLLOW_AWEME_TIMESTAMP', // player, day
  NO_CHALLENGE_VOUCHERS: 'NO_CHALLENGE_VOUCHERS', // player, day
  NO_FREE_CHALLENGE_ATTEMPTS: 'NO_FREE_CHALLENGE_ATTEMPTS', // player, day
  CHEST_CLAIM: 'CHEST_CLAIM', // unused
  GET_MAIL_REWARD: 'GET_MAIL_REWARD', // player, day
  CLAIM_RESOURCES: 'CLAIM_RESOURCES', // player, day
  CHEST_CLAIM_REACH_TIMES: 'CHEST_CLAIM_REACH_TIMES', // player, day
  CHEST_CLAIM_LIMIT_REFRESH: 'CHEST_CLAIM_LIMIT_REFRESH', // player, day
  PUB_RECRUIT_REACH_TIMES: 'PUB_RECRUIT_REACH_TIMES', // player, day
  PUB_RECRUIT_TIMES: 'PUB_RECRUIT_TIMES', // player, text
  FEED_BACK_POPUP_TIME: 'FEED_BACK_POPUP_TIME', // player, number
  FEED_BACK_DAILY_COUNT: 'FEED_BACK_DAILY_COUNT', // player, number
  NATIVE_SITE_URL_POPUP_TIME: 'NATIVE_SITE_URL_POPUP_TIME', // player, stamp
  NATIVE_COMMUNITY_POPUP_TIME: 'NATIVE_COMMUNITY_POPUP_TIME', // player, stamp
  NATIVE_VIP_URL: 'NATIVE_VIP_URL', // device, text
  PUB_AUTO_RECRUIT_SETTING_QUALITY: 'PUB_AUTO_RECRUIT_SETTING_QUALITY', // device, number
  PUB_EXIT_AUTO_RECRUIT_TODAY_TIP: 'PUB_EXIT_AUTO_RECRUIT_TODAY_TIP', // player, stamp
  PUB_SKIP_ANIM_TIP: 'PUB_SKIP_ANIM_TIP', // player, stamp
  PUB_HIGH_QUALITY_TIP: 'PUB_HIGH_QUALITY_TIP', // player, stamp
  FANS_GROUP_JOIN: 'FANS_GROUP_JOIN', // player, flag
  FANS_GROUP_LIKE: 'FANS_GROUP_LIKE', // player, flag
  FANS_GROUP_FOLLOW: 'FANS_GROUP_FOLLOW', // player, flag
  FANS_GROUP_TIMESTAMP: 'FANS_GROUP_TIMESTAMP', // player, day
  FANS_GROUP_VIP_SERVICE_POPUP_TIME: 'FANS_GROUP_VIP_SERVICE_POPUP_TIME', // player, number
  FANS_GROUP_VIP_SERVICE_TAB_CLICK_TIME: 'FANS_GROUP_VIP_SERVICE_TAB_CLICK_TIME', // player, stamp
  MAGIC_LOTTERY_SKIP_START_RANDOM_TIP: 'MAGIC_LOTTERY_SKIP_START_RANDOM_TIP', // player, stamp
  MAGIC_LOTTERY_SKIP_TOGGLE_TIP: 'MAGIC_LOTTERY_SKIP_TOGGLE_TIP', // unused
  GUILD_HISTORY_DONATE_FILTER: 'GUILD_HISTORY_DONATE_FILTER', // player, flag
  OFFICIAL_GUIDE_ACTIVITY_DAY: 'OFFICIAL_GUIDE_ACTIVITY_DAY', // player, stamp
  PIGGY_BANK_TIMESTAMP: 'PIGGY_BANK_TIMESTAMP', // player, day
  BIND_TELEPHONE: 'BIND_TELEPHONE', // player, flag
  BIND_TELEPHONE_TIME: 'BIND_TELEPHONE_TIME', // player, day
  TAPTAP_EVALUATIONVIEW_POPUP: 'TAPTAP_EVALUATIONVIEW_POPUP', // player, flag
  TAPTAP_EVALUATIONVIEW_POPUP_TIMES: 'TAPTAP_EVALUATIONVIEW_POPUP_TIMES', // player, text
} as const;
export type StorageKey = (typeof StorageKey)[keyof typeof StorageKey];
