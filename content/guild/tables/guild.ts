/*
 * Derives the guild's tables from one list of levels and one list of materials. A level's position
 * gives its number, and its entry feeds the member limit, the privileges and the buildings it
 * unlocks. The donation tasks combine the levels with the materials, so a change to either list
 * reaches several tables.
 */
import { itemsIn, table } from '#content/table';
import { buildings } from '#content/world';
import { pb } from '#protocol/pb';

const { GUILD_PRIVILEGE_TYPE: Privilege, PROP_ID } = pb;

interface Level {
  readonly members: number;
  /** Experience for the level. Every guild coin that a member earns gives one point. */
  readonly exp: number;
  /**
   * Serves both as the daily limit and, added to `DONATIONS`, as the number of a privilege text. A
   * new value therefore needs its own text.
   */
  readonly donations: number;
  /**
   * Lists only what this level adds, not what earlier levels opened. A building may stand at one
   * level only, because its id must be unique in GuildFunctionUnit.
   */
  readonly opens?: readonly { id: number }[];
  /** Numbers of the texts "guild_privilege_name_…". */
  readonly functions?: readonly number[];
}
const BOSS = 1;
const CHEST = 2;
const RARE_GOODS = 3;
/** The text number of "five donations a day" is 105: this number plus the number of donations. */
const DONATIONS = 100;
const levels: readonly Level[] = [
  { members: 10, exp: 100, donations: 4, opens: [buildings.guildHall, buildings.guildTask, buildings.guildShop] },
  { members: 15, exp: 600, donations: 5, opens: [buildings.guildGame], functions: [BOSS] },
  { members: 20, exp: 1500, donations: 6, opens: [buildings.guildResearch], functions: [CHEST] },
  { members: 25, exp: 3000, donations: 7 },
  { members: 30, exp: 6000, donations: 8, functions: [RARE_GOODS] },
  { members: 40, exp: 12_000, donations: 10 },
];

/**
 * The first number becomes the value and the rest the extra parameters. Level 2 passes [1, 105]
 * for its functions, which gives Value 1 and ExtraParam [105]. An empty list, as for the buildings
 * of level 4, yields no privilege at all; a first number of 0 would do the same.
 */
const privilege = (PrivilegeType: pb.GUILD_PRIVILEGE_TYPE, [Value, ...ExtraParam]: readonly number[] = []) =>
  Value ? [{ PrivilegeType, Value, ExtraParam }] : [];

/** Materials that members donate to raise the guild's level: the amount of one step, and the guild coins for it. */
const materials = [
  { PropID: PROP_ID.PROP_ID_WOOD, step: 10, coins: 2 },
  { PropID: PROP_ID.PROP_ID_MINE, step: 10, coins: 3 },
  { PropID: PROP_ID.PROP_ID_COIN, step: 100, coins: 4 },
];

export default [
  table('GuildConst', [
    {
      IsOpen: 1,
      OpenDay: 1,
      RefreshCDTime: 10,
      ApplyListCount: 20,
      // Choices for the conditions of joining: team level, and power in units of 10,000.
      FilterLevel: '0-15-20-30-40-50',
      FilterMinPower: '0-1-2-5-10-50',
      CreateCost: 300,
      RenameCost: 200,
      CreateVipLevel: 0,
      LeaveJoinCD: 3600,
      StrollRange: 120,
      DonateCD: 30,
      GuildDailyTaskFlushTime: '00:00',
    },
  ]),
  table(
    'GuildLevel',
    levels.map(({ members, exp, donations, opens = [], functions = [] }, i) => ({
      GuildLevel: i + 1,
      LimitCount: members,
      NeedExp: exp,
      TodayLimitDonateCount: donations,
      Privileges: [
        ...privilege(Privilege.GUILD_PRIVILEGE_TYPE_MEMBER_COUNT, [members]),
        ...privilege(
          Privilege.GUILD_PRIVILEGE_TYPE_UNLOCK_BUILDING,
          opens.map(({ id }) => id),
        ),
        ...privilege(Privilege.GUILD_PRIVILEGE_TYPE_UNLOCK_FUNCTION, [...functions, DONATIONS + donations]),
      ],
    })),
    { unique: 'GuildLevel' },
  ),
  table(
    'GuildUpTask',
    levels.slice(0, -1).flatMap((_, below) => {
      // The top level is cut off above, as no level follows it. Level 1 asks for the first two
      // materials only, so the order of `materials` matters. For coins at level 2 the task is 203,
      // the target 10 * 100 * 4 = 4000 and the largest donation 2000. The coefficient is guild
      // coins for one unit times 10,000: 4 coins for 100 gives 400.
      const GuildLevel = below + 1;
      return materials.slice(0, below ? 3 : 2).map(({ PropID, step, coins }, i) => ({
        GuildLevel,
        TaskID: 100 * GuildLevel + i + 1,
        TargetValue: 10 * step * GuildLevel ** 2,
        Cost: { PropID },
        CoefGuildCoin: (10_000 * coins) / step,
        MinDonation: step,
        MaxDonation: 10 * step * GuildLevel,
        DonateStep: step,
      }));
    }),
    { unique: 'TaskID', refs: { GuildLevel: 'GuildLevel.GuildLevel', ...itemsIn('Cost') } },
  ),
  table(
    'GuildFunctionUnit',
    levels.flatMap(({ opens = [] }, i) =>
      opens.map(({ id }) => ({ FunctionType: pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, UnitID: id, GuildLevel: i + 1 })),
    ),
    { unique: 'UnitID', refs: { UnitID: 'FunctionBuilding.UnitID' } },
  ),
  table(
    'GuildHeroPoint',
    [1, 2, 3, 4, 5, 6, 7, 8].map(PointID => ({ PointID, Count: 2 })),
    { unique: 'PointID' },
  ),
];
