import { storyTeamLevel } from '#content/formulas';
import { type Row, table } from '#content/table';
import { fallenHeroes, tasks } from '#content/world';
import { pb } from '#protocol/pb';
import { asks } from '../goals';

type Feature = keyof typeof pb.FEATURE_UNLOCK_TYPE extends `FEATURE_UNLOCK_TYPE_${infer Name}` ? Name : never;
type Condition = Row<'FeatureUnlock'>;

const WITH_POPUP = 1;

const opens = (condition: Condition, ...features: Feature[]): Condition[] =>
  features.map(name => ({ ...condition, FeatureType: pb.FEATURE_UNLOCK_TYPE[`FEATURE_UNLOCK_TYPE_${name}`] }));
/** Opens several features at once. Only the first of them gets a pop-up. */
const presents = (condition: Condition, first: Feature, ...others: Feature[]): Condition[] => [
  ...opens({ ...condition, EffectID: WITH_POPUP }, first),
  ...opens(condition, ...others),
];
const finished = ({ id }: { id: number }): Condition => asks('FINISH_MAINTASK', id);

/** The conditions that open each feature. Features that aren't listed are open from the start. */
const rows = [
  presents(asks('HELP_HERO', 1, fallenHeroes.first), 'SELECTHERO', 'HEROMANAGE'),
  opens(asks('LEAVE_NEWBIE_MAP'), 'SCREEN_RECORDING'),
  presents(finished(tasks.clearFields), 'BAG', 'EMAIL'),
  presents(finished(tasks.chopWood), 'SIGN'),
  presents(finished(tasks.passTeleport), 'TASK_BOARD', 'TASK_ACHIEVENT'),
  presents(finished(tasks.recruit), 'STORE', 'HERO_UPGRADE_STAR', 'FIRSTCHARGE'),
  presents(finished(tasks.openLoggingCamp), 'WELFARE_CENTER'),
  presents(finished(tasks.beatChief), 'ACTIVITY_CENTER', 'NEW_SRV_ACT'),
  presents(finished(tasks.rescueMiner), 'ILLUSTRATED'),
  presents(finished(tasks.ferryTeleport), 'RANK', 'CHAT_VIEW'),
  // The next task is to raise the goddess, and its button is on this page.
  opens(finished(tasks.ferryTeleport), 'GODDESS_EQUIP'),
  presents(finished(tasks.beatStoneKing), 'CHALLENGE', 'BLACK_MARKET'),
  opens(finished(tasks.climbTower), 'DAEMON_DRAW'),
  opens(finished(tasks.joinArena), 'EQUIP_REFINE', 'EQUIP_BATCH'),
  // The profile finds this row by its number, and shows its target as a level.
  opens({ ...asks('TEAM_LEVEL', 11), TaskID: 43 }, 'USER_TITLE'),
  opens(finished(tasks.refineGear), 'GODDESS_RUNE', 'GODDESS_BLESS'),
  opens(finished(tasks.beatCaptain), 'HERO_AWAKE', 'AUTO_RECRUIT'),
  // The feature's tip shows the story task with the id of this row.
  opens({ ...finished(tasks.reachNorthland), TaskID: tasks.reachNorthland.id }, 'HERO_EXCLUSIVE'),
  opens(finished(tasks.reachNorthland), 'EXCLUSIVE_EQUIPMENT', 'SKILL_AWAKE'),
  opens(finished(tasks.beatWolfLord), 'CHAT_CROSS_SRV'),
  opens({ ...asks('HERO_LEVEL_X_COUNT', 5), TaskParams: [15] }, 'HERO_ASSIST'),
  opens({ ...asks('HERO_WAKE_LEVEL', 1), TaskParams: [1] }, 'ELEMENT_AWAKE'),
  // The guild's gate finds this row by its number.
  opens({ ...asks('TEAM_LEVEL', storyTeamLevel), TaskID: 50 }, 'GUILD_SYSTEM'),
].flat();

export default [
  table(
    'FeatureUnlock',
    rows.map((row, i) => ({ TaskID: i + 1, ...row })),
    { unique: 'TaskID' },
  ),
  // The chat across servers uses the days of the first row.
  table('FeatureUnlockSpecialConfig', [
    { FeatureType: pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_CHAT_CROSS_SRV, SrvStartDays: 1 },
    { FeatureType: pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_HERO_ASSIST, OpenServerIds: '1-4' },
  ]),
];
