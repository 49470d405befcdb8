import type { heroes } from '../figures/heroes';
import type { monsters } from '../figures/monsters';
import type { AttractionName } from './attractions';
import type { PropName } from './props';
import type { SceneryName } from './sceneries';

/** A thing in a theme. A large one is named first, and its host stands beside it or in it. */
export type ThingName = PropName | AttractionName;
export type FigureName = keyof typeof heroes | keyof typeof monsters;

/** The look of a feature: the scenery, its light, the figure that presents the feature, and the things around. */
export interface Theme {
  readonly scenery: SceneryName;
  /** Written #rrggbb. Sky, cloth and glow are mixed with this colour. */
  readonly tone: string;
  readonly figure: FigureName | null;
  /** Things at the figure's feet. The first stands beside the text; null leaves its room to the text. */
  readonly props: readonly (ThingName | null)[];
  /** For banners: the colour of the light, and how far the view is moved to the side. */
  readonly moment?: { readonly hour: string; readonly aside: number };
}

export const theme = (scenery: SceneryName, tone: string, figure: FigureName | null, ...props: (ThingName | null)[]): Theme => ({
  scenery,
  tone,
  figure,
  props,
});

/**
 * The themes of features, one line each. A theme that only one prefab uses may stay in the prefab, since `theme(…)` is accepted wherever a
 * name is.
 */
export const themes = {
  heroes: theme('hall', '#3c64c8', 'knight', 'flag', 'book'),
  training: theme('arena', '#3c8cc8', 'militia', 'flag', 'anvil'),
  recruit: theme('hall', '#c8642c', 'mage', 'cards', 'tankard'),
  rateUp: theme('night', '#3ca4e8', 'frost-queen', 'cards', 'crystal'),
  awakening: theme('night', '#a43ce0', 'storm-sage', 'crystal', 'book'),
  goddess: theme('night', '#6c8cf0', 'moon-goddess', 'crystal', 'potion'),
  forge: theme('volcano', '#c8501c', 'miner', 'anvil', 'crystal'),
  enchanting: theme('cavern', '#b45cf0', 'mage', 'book', 'potion'),
  runes: theme('cavern', '#3ce0b4', 'storm-sage', 'crystal', 'scroll'),
  daemons: theme('forest', '#3cb4c8', 'slime-blue', 'egg', 'potion'),
  handbook: theme('hall', '#2c8c6c', 'priest', 'book', 'scroll'),
  tasks: theme('meadow', '#4c9ce8', 'archer', 'scroll', 'coins'),
  travel: theme('sea', '#3c9ce8', 'herder', 'scroll', 'flag'),
  guild: theme('hall', '#b42c34', 'berserker', 'flag', 'tankard'),
  guildBoss: theme('cavern', '#f0643c', 'titan', 'flag', 'coins'),
  ranks: theme('arena', '#e0a42c', 'knight', 'trophy', 'flag'),
  arena: theme('arena', '#c8342c', 'berserker', 'flag', 'trophy'),
  peakArena: theme('arena', '#7c3cd0', 'dragon-king', 'trophy', 'purpleGems'),
  dungeon: theme('cavern', '#5cb4f0', 'skeleton', 'scroll', 'coins'),
  tower: theme('night', '#3c6cc8', 'golem', 'flag', 'crystal'),
  elementTower: theme('snow', '#5cc8e8', 'frost-queen', 'crystal', 'potion'),
  dragonNest: theme('volcano', '#c82c2c', 'dragon', 'egg', 'coins'),
  havocTemple: theme('hall', '#5c3c9c', 'rogue', 'lantern', 'crystal'),
  threeKingdoms: theme('warCamp', '#e8743c', 'dragon-king', 'flag', 'scroll'),
  shop: theme('meadow', '#f0b43c', 'herder', 'coins', 'gems'),
  blackMarket: theme('night', '#2c8c7c', 'goblin', 'lantern', 'coins'),
  vip: theme('hall', '#d8a028', 'dragon-king', 'coins', 'gems'),
  funds: theme('cavern', '#f0c03c', 'miner', 'coins', 'purpleGems'),
  packs: theme('festival', '#e8485c', 'priest', 'gifts', 'gems'),
  cards: theme('sea', '#8c6cf0', 'moon-goddess', 'ticket', 'gems'),
  piggyBank: theme('meadow', '#f08cb4', 'herder', 'piggy', 'coins'),
  signIn: theme('meadow', '#58c8a4', 'priest', 'gifts', 'scroll'),
  newServer: theme('festival', '#3c78e8', 'knight', 'flag', 'gifts'),
  holiday: theme('festival', '#e8a02c', 'mage', 'lantern', 'gifts'),
  dragonBoat: theme('river', '#2cb48c', 'militia', 'dragonBoat'),
  energyForest: theme('glade', '#6cc83c', 'archer', 'energyTree', 'gems'),
  wishes: theme('starRiver', '#f064a4', 'moon-goddess', 'lanternBridge', 'gifts'),
  magicLottery: theme('floatingIsles', '#e064e0', 'storm-sage', 'capsuleMachine', 'purpleGems'),
  turntable: theme('fair', '#9c48e8', 'rogue', 'fortuneWheel', 'coins'),
  crazyLottery: theme('lavaFair', '#e8a02c', 'goblin', 'lavaTower', 'gifts'),
  community: theme('forest', '#e8c85c', 'herder', 'tankard', 'gifts'),
} satisfies Record<string, Theme>;
export type ThemeName = keyof typeof themes;
