import { type Drawing, registerPictures } from '#engine/picture';
import { pb } from '#protocol/pb';
import { hash } from '../brush/chance';
import { icon } from '../icons/icon';
import { itemIcons } from '../icons/names';
import { buildings } from '../land/buildings';
import { ui } from '../ui/ui';
import { fitted, on, words } from './compose';
import { memberNames, numberIn } from './members';
import { nameOf, type Topic, topic, topicOf } from './topics';

/** Icons and written names of the bottom tabs, of activities and of buildings. */

const byFolder: Readonly<Record<string, ReadonlyMap<number, string>>> = {
  Activity: memberNames(pb.ACTIVITY_TYPE, 'ACTIVITY_TYPE_'),
  Shop: memberNames(pb.STORE_FIRST_TYPE, 'STORE_FIRST_TYPE_'),
  BlackMarket: memberNames(pb.BLACK_MARKET_FIRST_TYPE, 'BLACK_MARKET_FIRST_TYPE_'),
  Rank: memberNames(pb.USER_RANK_TYPE, 'USER_RANK_TYPE_'),
};

const goddess: readonly Topic[] = [
  topic('GODDESS', 'angel-outfit', 'platinum'),
  topic('EQUIPMENT', 'breastplate', 'silver'),
  topic('RUNE', 'rune-stone', 'purple'),
  topic('BLESSING', 'holy-symbol', 'gold'),
];

/** Tabs that bear names of their own. */
const named: readonly (readonly [RegExp, Topic])[] = [
  [/shop/, topic('STORE', 'shop', 'gold')],
  [/geren/, topic('SELF_RANK', 'ribbon-medal', 'silver')],
  [/kuafu/, topic('SEVER_RANK', 'podium', 'gold')],
  [/element/, topic('ELEMENT', 'evil-tower', 'purple')],
  [/crystal/, topic('CRYSTAL', 'crystal-cluster', 'purple')],
];

function find(name: string): Topic {
  const [folder] = name.split('/');
  const number = numberIn(name);
  const known = number === undefined ? undefined : byFolder[folder]?.get(number);
  const found = (known && topicOf(known)) || named.find(([pattern]) => pattern.test(name))?.[1];
  if (found) return found;
  if (folder === 'Goddess') return goddess[(number ?? 0) % goddess.length];
  return topic('ACT', itemIcons[hash(name) % itemIcons.length], 'gold');
}

const sign = (name: string) => {
  const { icon: outline, tone } = find(name);
  return icon(outline, tone);
};
const entry = (name: string) => on(ui.disc, sign(name), 0.66);

registerPictures('System/BottomIcon/Icon', sign);
registerPictures('System/BottomIcon/Name', name => words(nameOf(find(name))));
registerPictures('System/FuncIcon', entry);
registerPictures('System/NewServerActivites/Textures', name => entry(`Activity/${name}`));

const buildingPictures: Readonly<Record<string, Drawing>> = {
  SUMMON_PORTAL: buildings.portalPurple,
  GUARDIAN: buildings.statueStone,
  ARENA: buildings.arena,
  PUB: buildings.tavern,
  GODDESS: buildings.temple,
  TRIAL_POWER: buildings.watchtower,
  EQUIP_ENCHANT: buildings.smithy,
  TRAINING: buildings.barracks,
  GUILD: buildings.castleGreen,
  GOLD_MINE: buildings.mine,
  MINE: buildings.mineRed,
  LOGGING_CAMP: buildings.houseThatch,
  TASK_BOARD: buildings.tent,
  DRAGON_NEST: buildings.portalRed,
  FOREST_SHOP: buildings.shop,
  EXPEDITION: buildings.ship,
  GUILD_HALL: buildings.castle,
  GUILD_TASK: buildings.tentRed,
  GUILD_SHOP: buildings.shop,
  GUILD_AUCTION: buildings.tavern,
  GUILD_GAME: buildings.arena,
  GUILD_RESEARCH: buildings.mill,
};
const buildingNames = memberNames(pb.FUNCTION_BUILDING_TYPE, 'FUNCTION_BUILDING_TYPE_');

/** The building of a number, whoever asks: a type, or the id of a unit. */
export function buildingPicture(name: string): Drawing {
  const number = numberIn(name) ?? 0;
  const all = Object.values(buildingPictures);
  return buildingPictures[buildingNames.get(number) ?? ''] ?? all[number % all.length];
}
registerPictures('System/BuildingIcon', name => fitted(buildingPicture(name)));
