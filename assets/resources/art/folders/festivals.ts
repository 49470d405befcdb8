/*
 * Derives the pictures of festivals and themed events from one look each: a theme, and the hosts
 * who appear on its cards. Loops over collections, events and ranking boards turn these looks into
 * banners, backdrops, bands and grounds, and register them under the paths those modules use. The
 * registrations happen on import, but the drawings are made inside callbacks. A new festival
 * therefore needs an entry in the table of looks before the loops can reach it.
 */
import type { BannerKind } from '#activities/collection/banners';
import { COLLECTION_FOLDER, collections, pageFolderOf } from '#activities/collection/collections';
import { allFestivals, boardKinds, type Festival, festivals } from '#activities/collection/festivals';
import { rankLooks } from '#activities/collection/members/rankLooks';
import { ActivityDragonBoatEntranceModule } from '#activities/themed/dragonBoat/ActivityDragonBoatEntranceModule';
import { ActivityEnergyForestEntranceModule } from '#activities/themed/energyForest/ActivityEnergyForestEntranceModule';
import { type Drawing, registerPictures } from '#engine/picture';
import { languages } from '#framework/text/languages';
import { icon } from '../icons/icon';
import { backdropPicture, bannerPicture } from '../scenes/scenes';
import { type FigureName, type Theme, type ThingName, theme, themes } from '../scenes/themes';
import { ui } from '../ui/ui';
import { headingPicture } from './activities';
import { offerBand, offerGround } from './offers';

/** Each festival has a place, a colour and a sight of its own. Its cards show that place at different hours, each with its own host. */

/** The figures on a festival's cards. The card of the game of chance shows the figure of the festival's theme. */
type Hosts = Readonly<Record<Exclude<BannerKind, 'lottery'>, FigureName>>;

/**
 * Keyed by the festival's key, so the compiler demands an entry for each festival, with a host for
 * every card but the lottery's.
 */
const festivalLooks: Readonly<Record<Festival['key'], readonly [Theme, Hosts]>> = {
  DRAGON_BOAT: [themes.dragonBoat, { sign: 'priest', holiday: 'archer', rank: 'berserker', store: 'herder' }],
  ENERGY_FOREST: [themes.energyForest, { sign: 'herder', holiday: 'priest', rank: 'knight', store: 'goblin' }],
  MAGIC_LOTTERY: [themes.magicLottery, { sign: 'mage', holiday: 'frost-queen', rank: 'dragon-king', store: 'miner' }],
  CRAZY_LOTTERY: [themes.crazyLottery, { sign: 'miner', holiday: 'mage', rank: 'berserker', store: 'rogue' }],
  LUCKY_TURNTABLE: [themes.turntable, { sign: 'archer', holiday: 'militia', rank: 'dragon-king', store: 'herder' }],
  QIXI: [themes.wishes, { sign: 'priest', holiday: 'herder', rank: 'knight', store: 'frost-queen' }],
};
export const themeOfFestival = ({ key }: Festival): Theme => festivalLooks[key][0];

/** What a card shows besides its figure: two things, the colour of the light (`hour`), and how far the view is shifted (`aside`). */
const cardScenes: Readonly<Record<keyof Hosts, readonly [ThingName, ThingName, Theme['moment']]>> = {
  sign: ['calendar', 'gifts', { hour: '#ffd890', aside: 230 }],
  holiday: ['chest', 'lantern', { hour: '#e0605c', aside: -260 }],
  rank: ['podium', 'flag', { hour: '#ffffff', aside: 120 }],
  store: ['stall', 'gems', { hour: '#2c3c94', aside: -140 }],
};
function bannerTheme({ key }: Festival, kind: BannerKind): Theme {
  const [own, hosts] = festivalLooks[key];
  // Has to come first: neither `hosts` nor `cardScenes` has an entry for the lottery, so the lines
  // below would find nothing to unpack.
  if (kind === 'lottery') return own;
  const [thing, beside, moment] = cardScenes[kind];
  // Scenery and tone stay the festival's own while the rest changes with the card. The `sign` card
  // of `DRAGON_BOAT` has the priest with calendar and gifts, in the light `#ffd890`, shifted by
  // 230.
  return { ...theme(own.scenery, own.tone, hosts[kind], thing, beside), moment };
}

/** Registers the backdrop of a hub's pages and the bands of its tabs. */
const registerHubGrounds = (folder: string, look: Theme): void =>
  registerPictures(folder, name => (name.startsWith('btn_tab_') ? offerBand(look.tone) : backdropPicture(look)));
/**
 * Registers the full path of a single picture in place of a folder; the callback has no use for a
 * name.
 */
const registerPicture = (path: string, draw: () => Drawing): void => registerPictures(path, draw);
/**
 * Returns a function, so the call at registration only remembers the look, and the banner is built
 * when the picture is asked for.
 */
const bareBanner = (look: Theme) => () => bannerPicture({ ...look, figure: null, props: [] });

const goldTone = '#f0a828';
registerPicture('Common/Textures/UI/common_pack_yellow_item_bg', () => offerGround(goldTone));
registerPicture('Common/Textures/UI/panel_bg_04_08_gr2', () => ui.card);
registerPicture('Common/Textures/UI/chengjiu_bg_03', () => offerBand('#4c84c8'));

for (const [type, { festival }] of collections) {
  const look = themeOfFestival(festival);
  // The file name itself is the kind of banner, for instance `rank`. The cast does not check it,
  // so files in this folder have to be named after the kinds.
  registerPictures(`${COLLECTION_FOLDER}/Entrance/Textures/Bg/${type}`, kind => bannerPicture(bannerTheme(festival, kind as BannerKind)));
  registerHubGrounds(`${COLLECTION_FOLDER}/MainActivity/Textures/Bg/${type}`, look);
  // Both pages share the festival's tone; only `nameBg` is a band, any other name gets a ground.
  for (const member of [festival.members.pack, festival.members.task])
    registerPictures(`${pageFolderOf(member)}/Textures`, name => (name === 'nameBg' ? offerBand : offerGround)(look.tone));
}

for (const [name, festival, Module] of [
  ['ActivityDragonBoat', festivals.dragonBoat, ActivityDragonBoatEntranceModule],
  ['ActivityEnergyForest', festivals.energyForest, ActivityEnergyForestEntranceModule],
] as const) {
  const look = themeOfFestival(festival);
  registerPictures(`Activity/${name}/Textures/Entrance/Bg`, file => {
    // The module's data is read when a picture is wanted, not on import. The slash makes the whole
    // file name count: `bg_1` does not match a path that ends in `/big_bg_1`. Without a match the
    // result is undefined.
    const banner = Module.Instance.Data.banners.find(({ bannerPath }) => bannerPath.endsWith(`/${file}`));
    return banner && bannerPicture(bannerTheme(festival, banner.kind));
  });
  registerHubGrounds(`Activity/${name}/Textures/Bussiness/ActivityBg`, look);
  // Grounds whose names end in `_05` are golden in both events, whatever the festival's tone.
  registerPictures(`Activity/${name}/Textures/Bussiness`, file =>
    file === 'nameBg' ? offerBand(look.tone) : offerGround(file.endsWith('_05') ? goldTone : look.tone),
  );
}

// These two take their themes directly, as they have no entry among the festivals' looks and no
// hosts for cards.
for (const [name, look] of [
  ['HavocTemple', themes.havocTemple],
  ['ThreeKingDoms', themes.threeKingdoms],
] as const) {
  registerHubGrounds(`Activity/${name}/Textures/ActivityBg`, look);
  for (const folder of ['Pack', 'Task'])
    registerPictures(`Activity/${name}/Textures/${folder}`, file => (file.includes('title') ? offerBand : offerGround)(look.tone));
}

for (const festival of allFestivals)
  for (const kind of boardKinds) {
    // The paths differ by festival and kind of board, but the grounds are the same everywhere; the
    // top banner, the tab's icon and the heading tell boards apart.
    const { bg, topBg, row, ownRow, tittle, tabIcon } = rankLooks[festival.key][kind];
    registerPicture(bg, () => ui.paper);
    registerPicture(topBg, bareBanner(themeOfFestival(festival)));
    registerPicture(row, () => ui.card);
    registerPicture(ownRow, () => ui.cardOwn);
    registerPicture(tabIcon, () => (kind === 'selfRank' ? icon('ribbon-medal', 'silver') : icon('podium', 'gold')));
    // Not each board has a heading of its own, so an absent path is skipped. The text depends on
    // the festival alone, not on the kind of board.
    if (tittle) registerPicture(tittle, () => headingPicture(languages[`festival_${festival.key}_rank`]));
  }

registerPicture('Activity/RankCommon/Textures/tghd_paihang_01', bareBanner(themes.havocTemple));
registerPicture('Activity/RankCommon/Textures/newserver_bg_di_01', () => ui.paper);
/**
 * A prefix, not a folder: the endings below complete it to four file names.
 */
const fieldBoard = 'Activity/ThreeKingDoms/Textures/Rank/sanguo_list_';
registerPicture(`${fieldBoard}bg_01`, bareBanner(themes.threeKingdoms));
registerPicture(`${fieldBoard}bg_di_01`, () => ui.paper);
registerPicture(`${fieldBoard}tab_01`, () => ui.card);
registerPicture(`${fieldBoard}tab_02`, () => ui.cardOwn);
