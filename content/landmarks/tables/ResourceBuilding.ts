import { goods } from '#content/items/items';
import { coins, wood } from '#content/items/loots';
import { table } from '#content/table';
import { buildings } from '#content/world';
import { pb } from '#protocol/pb';

const { PROP_ID } = pb;
const TOP_LEVEL = 10;
/** Hours after which a building's store is full. */
const HOURS = 8;

const kinds = [
  { building: buildings.ranch, OutputPropID: PROP_ID.PROP_ID_MEAT, perHour: 60 },
  { building: buildings.loggingCamp, OutputPropID: PROP_ID.PROP_ID_WOOD, perHour: 40 },
  { building: buildings.mine, OutputPropID: PROP_ID.PROP_ID_MINE, perHour: 20 },
];

export default [
  table(
    'ResourceBuilding',
    kinds.flatMap(({ building, OutputPropID, perHour }) =>
      Array.from({ length: TOP_LEVEL }, (_, rises) => ({
        BuildingID: building.id,
        Level: rises + 1,
        OutputPropID,
        OutputTime: 3600,
        OutputNum: perHour * (1 + rises / 2),
        OutputLimit: HOURS * perHour * (1 + rises / 2),
        TeamLevel: 1 + 7 * rises,
        UpgradeCost: rises ? [wood(60 * rises), coins(200 * rises ** 2)] : [],
        UpgradeTime: 600 * rises ** 2,
      })),
    ),
    { refs: { OutputPropID: 'PropList.PropID', 'UpgradeCost.PropID': 'PropList.PropID' } },
  ),
  table('BuildingConst', [{ SpeedUpPropID: goods.hourglass.id, SpeedUpTime: 300 }]),
];
