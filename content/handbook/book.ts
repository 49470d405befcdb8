/*
 * Builds the handbook's pages as plain data when the module loads. Small builders fill in what
 * pages of a kind share, such as the cost, the opening level and the text, and `pages` calls them
 * with lists of heroes, monsters, gear, daemons, runes, blessings and relics. Groups come from a
 * split by quality, by gear family or by hand. The tables and texts of the handbook read `pages`
 * and derive ids from positions, so the order of groups and of items inside them is part of the
 * data.
 */
import { families, type PieceKind, pieceKinds } from '#content/equipment/gear';
import { allRelics, clipOfRelic } from '#content/exclusive/relics';
import { everyBlessing, fragmentOf } from '#content/growth/blessings';
import { daemonID, everyDaemon } from '#content/growth/daemons';
import { clipOf } from '#content/items/items';
import { cardIDOf } from '#content/items/monsterCards';
import { runeKinds } from '#content/runes/runes';
import { heroes, maps, monsters, roles, type WorldHero, type WorldMonster } from '#content/world';
import { pb } from '#protocol/pb';

const { ILLUSTRATED_TAG: Tag, HERO_ATTRIBUTE_TYPE: Attribute } = pb;

/**
 * A set of entries with a title and a bonus of its own. Its place in the page's list decides its
 * id.
 */
export interface Group {
  name: string;
  /**
   * Scales the bonuses of the group and of its entries: quality 4 gives a group 40 for both of its
   * percent attributes.
   */
  quality: pb.PROP_QUALITY;
  /** Item ids, one per entry. */
  itemIDs: readonly number[];
}
export interface Page {
  /**
   * Also decides the page's type, through `typeOfTag`, and the hundreds of its group ids.
   */
  tag: pb.ILLUSTRATED_TAG;
  name: string;
  /** The team's level that opens it. */
  level: number;
  /** Items needed to store an entry. */
  storeCost: number;
  /** What storing an entry does, and where its items are found. */
  about: readonly [string, string];
  /**
   * Inserting a group before others shifts their ids, and with them the ids of their entries and
   * the keys of their titles.
   */
  groups: readonly Group[];
}

/**
 * The index counts from 0 within the page, so the first group of tag 3 gets 301. A page can hold
 * up to 100 groups before its ids run into those of the next tag.
 */
export const groupID = ({ tag }: Page, index: number): number => 100 * tag + index + 1;

/**
 * Indexed by quality, so 5 reads '传说'. A quality above 7 has no name here and needs one before
 * `byQuality` meets it. The list must stay above `pages`, which is built at load.
 */
const grades = ['', '', '优良', '稀有', '史诗', '传说', '神话', '至尊'];

/** A group for each quality that occurs, the finest first. */
function byQuality<T extends { quality: pb.PROP_QUALITY }>(things: readonly T[], noun: string, idOf: (thing: T) => number): Group[] {
  // The set drops repeated qualities, and the comparison sorts them as numbers, downwards: 3, 5,
  // 3, 4 becomes 5, 4, 3. An empty list gives no groups.
  const qualities = [...new Set(things.map(({ quality }) => quality))].sort((a, b) => b - a);
  // Inside a group the items keep the order of `things`. `map` also hands `idOf` an index, which
  // is why the daemon page wraps `daemonID` to pass it the daemon alone.
  return qualities.map(quality => ({
    name: grades[quality] + noun,
    quality,
    itemIDs: things.filter(thing => thing.quality === quality).map(idOf),
  }));
}

/**
 * A hero has no attribute of his own here: it is looked up through his role, so changing a role's
 * attribute moves its heroes to another page.
 */
const heroPage = (tag: pb.ILLUSTRATED_TAG, name: string, attribute: pb.HERO_ATTRIBUTE_TYPE): Page => ({
  tag,
  name,
  level: 1,
  storeCost: 10,
  about: ['把英雄碎片存入图鉴，全队获得额外属性。', '可在酒馆招募'],
  groups: byQuality(
    Object.values<WorldHero>(heroes).filter(hero => roles[hero.role].attribute === attribute),
    '英雄',
    clipOf,
  ),
});

/**
 * The fixed quality of 2 sets the size of the bonuses, whatever the monsters are. The order of the
 * arguments numbers the entries.
 */
const monsterGroup = (name: string, ...members: WorldMonster[]): Group => ({ name, quality: 2, itemIDs: members.map(cardIDOf) });
const monsterPage = (tag: pb.ILLUSTRATED_TAG, name: string, level: number, groups: Group[]): Page => ({
  tag,
  name,
  level,
  groups,
  storeCost: 5,
  about: ['把怪物卡存入图鉴，全队获得额外属性。', '在野外击败它，就能得到它的卡片'],
});

/**
 * `as const` makes this a pair. A plain array of strings would not fit the type of `about`.
 */
const gearAbout = ['把一件闲置的装备存入图鉴，全队获得额外属性。', '精英和首领会掉落装备'] as const;
/**
 * Serves the armour page and both trinket pages, so a change of level or cost here reaches all
 * three.
 */
const gearPage = (tag: pb.ILLUSTRATED_TAG, name: string, groups: Group[]): Page => ({
  tag,
  name,
  groups,
  level: 8,
  storeCost: 1,
  about: gearAbout,
});
/**
 * Positions other than ring and necklace fall through to the normal tag. The table of equipment
 * categories uses this function too, which keeps it in step with the pages.
 */
export const tagOfKind = ({ position }: PieceKind): pb.ILLUSTRATED_TAG =>
  position === pb.EQUIPMENT_POS.EQUIPMENT_POS_RING
    ? Tag.ILLUSTRATED_TAG_EQUIPMENT_BRACELET
    : position === pb.EQUIPMENT_POS.EQUIPMENT_POS_NECKLACE
      ? Tag.ILLUSTRATED_TAG_EQUIPMENT_AMULET
      : Tag.ILLUSTRATED_TAG_EQUIPMENT_NORMAL;
/**
 * Gives item ids in the order of `pieceKinds`. The armour page tests `kind.family === family`,
 * which compares objects, so a copied family would match nothing.
 */
const kindsAt = (tag: pb.ILLUSTRATED_TAG, fits: (kind: PieceKind) => boolean): number[] =>
  pieceKinds.filter(kind => tagOfKind(kind) === tag && fits(kind)).map(({ PropID }) => PropID);
/**
 * The two tests are opposites, so a trinket lands in exactly one group. Unlike groups made by
 * `byQuality`, these exist even when empty.
 */
const trinketPage = (tag: pb.ILLUSTRATED_TAG, noun: string): Page =>
  gearPage(tag, noun, [
    { name: `英雄的${noun}`, quality: 4, itemIDs: kindsAt(tag, kind => !kind.family.isGoddess) },
    { name: `女神的${noun}`, quality: 5, itemIDs: kindsAt(tag, kind => kind.family.isGoddess) },
  ]);

/** `stored` names an item in the page's text, and `source` says where to get it. */
const auxiliaryPage = ({ stored, source, ...page }: Omit<Page, 'about'> & { stored: string; source: string }): Page => ({
  ...page,
  about: [`把${stored}存入图鉴，全队获得额外属性。`, source],
});

const M = monsters;

/** The handbook's pages. Tables derive ids, bonuses and rewards from them. */
export const pages: readonly Page[] = [
  heroPage(Tag.ILLUSTRATED_TAG_HERO_STR, '力量', Attribute.HERO_ATTRIBUTE_TYPE_STR),
  heroPage(Tag.ILLUSTRATED_TAG_HERO_AGI, '敏捷', Attribute.HERO_ATTRIBUTE_TYPE_AGI),
  heroPage(Tag.ILLUSTRATED_TAG_HERO_INT, '智力', Attribute.HERO_ATTRIBUTE_TYPE_INT),
  monsterPage(Tag.ILLUSTRATED_TAG_MONSTER_HERO_CONTINENT, maps.homeland.name, 1, [
    monsterGroup('田野与林间', M.slime, M.wolf, M.goblin, M.wanderer),
    monsterGroup('洞窟与遗迹', M.bat, M.skeleton, M.golem, M.redWolf),
    monsterGroup('一方霸主', M.chief, M.slimeKing, M.captain, M.stoneKing),
  ]),
  monsterPage(Tag.ILLUSTRATED_TAG_MONSTER_ENDLESS_ABYSS, '海外之地', 15, [
    monsterGroup(maps.northland.name, M.snowWolf, M.frostBat, M.iceGolem, M.wolfLord),
  ]),
  gearPage(
    Tag.ILLUSTRATED_TAG_EQUIPMENT_NORMAL,
    '武器防具',
    families.map(family => ({
      name: `${family.name}套装`,
      quality: family.qualities.at(1) ?? family.qualities[0],
      itemIDs: kindsAt(Tag.ILLUSTRATED_TAG_EQUIPMENT_NORMAL, kind => kind.family === family),
    })),
  ),
  trinketPage(Tag.ILLUSTRATED_TAG_EQUIPMENT_BRACELET, '指环'),
  trinketPage(Tag.ILLUSTRATED_TAG_EQUIPMENT_AMULET, '护符'),
  auxiliaryPage({
    tag: Tag.ILLUSTRATED_TAG_AUXILIARY_DAEMON,
    name: '守护灵',
    level: 10,
    storeCost: 1,
    stored: '一只一星守护灵',
    source: '可在守护灵祭坛召唤',
    groups: byQuality(everyDaemon, '守护灵', one => daemonID(one)),
  }),
  auxiliaryPage({
    tag: Tag.ILLUSTRATED_TAG_AUXILIARY_RUNE,
    name: '符文',
    level: 11,
    storeCost: 1,
    stored: '一枚闲置的符文',
    source: '可由低一级的符文合成',
    groups: byQuality(runeKinds, '符文', kind => kind.PropID),
  }),
  auxiliaryPage({
    tag: Tag.ILLUSTRATED_TAG_AUXILIARY_BLESS,
    name: '祝福',
    level: 11,
    storeCost: 3,
    stored: '祝福的碎片',
    source: '向女神祈求可得',
    groups: byQuality(everyBlessing, '祝福', fragmentOf),
  }),
  auxiliaryPage({
    tag: Tag.ILLUSTRATED_TAG_AUXILIARY_EXCLUSIVE_EQUIP,
    name: '专属',
    level: 15,
    storeCost: 2,
    stored: '专属装备的碎片',
    source: '可从公会的专属宝箱中开出',
    groups: byQuality(allRelics, '专属装备', clipOfRelic),
  }),
];
