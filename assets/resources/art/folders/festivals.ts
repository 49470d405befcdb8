import type { BannerKind } from '#activities/collection/banners';
import { COLLECTION_FOLDER, collections, pageFolderOf } from '#activities/collection/collections';
import { allFestivals, boardKinds, type Festival, festivals } from '#activities/collection/festivals';
import { rankLooks } from '#activities/collection/members/rankLooks';
import { ActivityDragonBoatEntranceModule } from '#activities/themed/dragonBoat/ActivityDragonBoatEntranceModule';
import { ActivityEnergyForestEntranceModule } from '#activities/themed/energyForest/ActivityEnergyForestEntranceModule';
import { type Drawing, registerPictures } from '#engine/picture';
import { languages } from '#framework/text/languages';
import { icon } from '../icons/icon';
import type { PropName } from '../scenes/props';
import type { SceneryName } from '../scenes/sceneries';
import { backdropPicture, bannerPicture } from '../scenes/scenes';
import { type FigureName, type Theme, theme, themes } from '../scenes/themes';
import { ui } from '../ui/ui';
import { heading } from './activities';
import { offerBand, offerGround } from './offers';

/** Each festival wears its own scenery and colour. Its cards are of that colour, but each has a scene and a host of its own. */

type Scene = readonly [host: FigureName, scenery: SceneryName];
type Scenes = Readonly<Record<Exclude<BannerKind, 'lottery'>, Scene>>;

const looks: Readonly<Record<Festival['word'], readonly [Theme, Scenes]>> = {
  DRAGON_BOAT: [
    themes.dragonBoat,
    { sign: ['priest', 'meadow'], holiday: ['archer', 'festival'], rank: ['berserker', 'arena'], store: ['herder', 'hall'] },
  ],
  ENERGY_FOREST: [
    themes.energyForest,
    { sign: ['herder', 'meadow'], holiday: ['priest', 'festival'], rank: ['knight', 'arena'], store: ['goblin', 'cavern'] },
  ],
  MAGIC_LOTTERY: [
    themes.magicLottery,
    { sign: ['mage', 'hall'], holiday: ['frost-queen', 'snow'], rank: ['dragon-king', 'arena'], store: ['miner', 'night'] },
  ],
  CRAZY_LOTTERY: [
    themes.crazyLottery,
    { sign: ['miner', 'cavern'], holiday: ['mage', 'festival'], rank: ['berserker', 'arena'], store: ['rogue', 'night'] },
  ],
  LUCKY_TURNTABLE: [
    themes.turntable,
    { sign: ['archer', 'forest'], holiday: ['militia', 'meadow'], rank: ['dragon-king', 'arena'], store: ['herder', 'hall'] },
  ],
  QIXI: [
    themes.wishes,
    { sign: ['priest', 'sea'], holiday: ['herder', 'forest'], rank: ['knight', 'hall'], store: ['frost-queen', 'snow'] },
  ],
};
export const themeOfFestival = ({ word }: Festival): Theme => looks[word][0];

const propsOf: Readonly<Record<keyof Scenes, readonly PropName[]>> = {
  sign: ['scroll', 'gifts'],
  holiday: ['gifts', 'lantern'],
  rank: ['trophy', 'flag'],
  store: ['coins', 'gems'],
};
function bannerTheme({ word }: Festival, kind: BannerKind): Theme {
  const [own, scenes] = looks[word];
  if (kind === 'lottery') return own;
  const [host, scenery] = scenes[kind];
  return theme(scenery, own.tone, host, ...propsOf[kind]);
}

/** Behind the tabs of a hub, in their order. */
const hubGrounds = (folder: string, look: Theme): void =>
  registerPictures(folder, name => (name.startsWith('btn_tab_') ? offerBand(look.tone) : backdropPicture(look)));
const picture = (path: string, draw: () => Drawing): void => registerPictures(path, draw);

const golden = '#f0a828';
picture('Common/Textures/UI/common_pack_yellow_item_bg', () => offerGround(golden));
picture('Common/Textures/UI/panel_bg_04_08_gr2', () => ui.card);
picture('Common/Textures/UI/chengjiu_bg_03', () => offerBand('#4c84c8'));

for (const [type, { festival }] of collections) {
  const look = themeOfFestival(festival);
  registerPictures(`${COLLECTION_FOLDER}/Entrance/Textures/Bg/${type}`, kind => bannerPicture(bannerTheme(festival, kind as BannerKind)));
  hubGrounds(`${COLLECTION_FOLDER}/MainActivity/Textures/Bg/${type}`, look);
  for (const member of [festival.members.pack, festival.members.task])
    registerPictures(`${pageFolderOf(member)}/Textures`, name => (name === 'nameBg' ? offerBand : offerGround)(look.tone));
}

for (const [name, festival, Module] of [
  ['ActivityDragonBoat', festivals.dragonBoat, ActivityDragonBoatEntranceModule],
  ['ActivityEnergyForest', festivals.energyForest, ActivityEnergyForestEntranceModule],
] as const) {
  const look = themeOfFestival(festival);
  registerPictures(`Activity/${name}/Textures/Entrance/Bg`, file => {
    const banner = Module.Instance.Data.banners.find(({ bannerPath }) => bannerPath.endsWith(`/${file}`));
    return banner && bannerPicture(bannerTheme(festival, banner.kind));
  });
  hubGrounds(`Activity/${name}/Textures/Bussiness/ActivityBg`, look);
  registerPictures(`Activity/${name}/Textures/Bussiness`, file =>
    file === 'nameBg' ? offerBand(look.tone) : offerGround(file.endsWith('_05') ? golden : look.tone),
  );
}

for (const [name, look] of [
  ['HavocTemple', themes.havocTemple],
  ['ThreeKingDoms', themes.threeKingdoms],
] as const) {
  hubGrounds(`Activity/${name}/Textures/ActivityBg`, look);
  for (const folder of ['Pack', 'Task'])
    registerPictures(`Activity/${name}/Textures/${folder}`, file => (file.includes('title') ? offerBand : offerGround)(look.tone));
}

for (const festival of allFestivals)
  for (const kind of boardKinds) {
    const { bg, topBg, row, ownRow, tittle, tabIcon } = rankLooks[festival.word][kind];
    picture(bg, () => ui.paper);
    picture(topBg, () => bannerPicture({ ...themeOfFestival(festival), figure: null, props: [] }));
    picture(row, () => ui.card);
    picture(ownRow, () => ui.cardOwn);
    picture(tabIcon, () => (kind === 'selfRank' ? icon('ribbon-medal', 'silver') : icon('podium', 'gold')));
    if (tittle) picture(tittle, () => heading(languages[`festival_${festival.word}_rank`]));
  }

const bareBanner = (look: Theme) => () => bannerPicture({ ...look, figure: null, props: [] });
picture('Activity/RankCommon/Textures/tghd_paihang_01', bareBanner(themes.havocTemple));
picture('Activity/RankCommon/Textures/newserver_bg_di_01', () => ui.paper);
const fieldBoard = 'Activity/ThreeKingDoms/Textures/Rank/sanguo_list_';
picture(`${fieldBoard}bg_01`, bareBanner(themes.threeKingdoms));
picture(`${fieldBoard}bg_di_01`, () => ui.paper);
picture(`${fieldBoard}tab_01`, () => ui.card);
picture(`${fieldBoard}tab_02`, () => ui.cardOwn);
