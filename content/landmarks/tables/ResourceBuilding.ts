/*
 * Builds the rows for resource buildings that turn out meat, wood or ore while time passes. Each
 * kind gives one hourly rate, and every level's output, store, cost and upgrade time is worked out
 * from it, so a change to a rate or formula shifts all ten levels together.
 */
import { goods } from '#content/items/items';
import { coins, wood } from '#content/items/loots';
import { itemsIn, table } from '#content/table';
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

/**
 * `upgrades` counts from 0, so level 1 costs nothing. The mine at level 3 has `upgrades` 2: it
 * yields 20 * 2 = 40 an hour, holds 320, needs team level 15, and costs 120 wood, 800 coins and
 * 2400 of upgrade time.
 */
export default [
  table(
    'ResourceBuilding',
    kinds.flatMap(({ building, OutputPropID, perHour }) =>
      Array.from({ length: TOP_LEVEL }, (_, upgrades) => ({
        BuildingID: building.id,
        Level: upgrades + 1,
        OutputPropID,
        OutputTime: 3600,
        OutputNum: perHour * (1 + upgrades / 2),
        OutputLimit: HOURS * perHour * (1 + upgrades / 2),
        TeamLevel: 1 + 7 * upgrades,
        UpgradeCost: upgrades ? [wood(60 * upgrades), coins(200 * upgrades ** 2)] : [],
        UpgradeTime: 600 * upgrades ** 2,
      })),
    ),
    { refs: { OutputPropID: 'PropList.PropID', ...itemsIn('UpgradeCost') } },
  ),
  table('BuildingConst', [{ SpeedUpPropID: goods.hourglass.id, SpeedUpTime: 300 }]),
];
