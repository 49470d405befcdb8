import { table } from '#content/table';
import { tasks } from '#content/world';
import { pb } from '#protocol/pb';

const { GET_WAY_TYPE, JUMP_TYPE, PROP_ID, PROP_TYPE } = pb;

const shop = { GetWayType: GET_WAY_TYPE.GET_WAY_TYPE_SHOP, JumpType: JUMP_TYPE.JUMP_TYPE_SHOP };
const fromDungeons = { GetWayType: 6, JumpType: JUMP_TYPE.JUMP_TYPE_DUNGEON_CENTER, UnlockTaskID: tasks.drawDaemon.id };
const fromPub = { GetWayType: 7, JumpType: JUMP_TYPE.JUMP_TYPE_PUB, UnlockTaskID: tasks.openPub.id };
const fromDailyTasks = { GetWayType: 8, JumpType: JUMP_TYPE.JUMP_TYPE_DAILY_TASK };
const outdoors = { GetWayType: 9, JumpType: JUMP_TYPE.JUMP_TYPE_INIT };

const currency = (PropID: number, Infos: object[]) => ({ PropType: PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY, PropID, Infos });

export default table(
  'GetWay',
  [
    currency(PROP_ID.PROP_ID_COIN, [outdoors, fromDailyTasks, shop]),
    currency(PROP_ID.PROP_ID_GEM, [fromDailyTasks, shop]),
    currency(PROP_ID.PROP_ID_MEAT, [outdoors, shop]),
    currency(PROP_ID.PROP_ID_WOOD, [outdoors, shop]),
    currency(PROP_ID.PROP_ID_MINE, [outdoors, shop]),
    currency(PROP_ID.PROP_ID_RED_MINE, [outdoors, fromDungeons]),
    currency(PROP_ID.PROP_ID_STAR_STONE, [fromDungeons, shop]),
    currency(PROP_ID.PROP_ID_AWAKE_STONE, [fromDungeons, shop]),
    { PropType: PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP, Infos: [fromPub] },
    { PropType: PROP_TYPE.PROP_TYPE_CONSUME_MONSTER_CARD, Infos: [outdoors] },
  ],
  {
    refs: { PropID: 'PropList.PropID', UnlockTaskID: 'tasks', 'Infos.UnlockTaskID': 'tasks' },
    texts: { 'Infos.GetWayType': 'get_way_type_name_' },
  },
);
