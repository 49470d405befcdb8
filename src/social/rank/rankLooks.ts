/*
 * Maps a leaderboard's type, and for rows also the rank, to picture paths, prefab paths and text
 * colours. Most lookups first pass the type through lookOf or test for an element tower, so that
 * those towers share one set of looks. The functions keep no state.
 */
import { pb } from '#protocol/pb';
import { isElementTowerRank } from './RankConst';

// Pictures and colours of the leaderboards and their rows.

type Type = pb.USER_RANK_TYPE;

const T = pb.USER_RANK_TYPE;
const textures = 'System/Rank/Textures/';

/** The type whose pictures a leaderboard uses. The element towers use those of the trial tower. */
const lookOf = (type: Type): Type => (isElementTowerRank(type) ? T.USER_RANK_TYPE_INFTOWER : type);
/**
 * Ranks 1 to 3 count as top; 0 and 4 both get the ordinary look.
 */
const isTop = (rank: number): boolean => rank >= 1 && rank <= 3;
/**
 * Rank 2 gives charts_0_002 on every leaderboard, in the player's own row too. From rank 4 on, the
 * kind and the leaderboard choose the picture.
 */
const rowBgPath = (kind: 'normal' | 'mine', type: Type, rank: number): string =>
  isTop(rank) ? `System/RankItemBg/charts_0_00${rank}` : `${textures}charts_${kind}_${lookOf(type)}`;

/**
 * Uses the type itself, not lookOf, so each element tower needs a title picture of its own.
 */
export const getRankTittleImgPath = (type: Type): string => `${textures}charts_title_${type}`;
export const getRankTopImgPath = (type: Type): string => `${textures}charts_bg_ditu_${lookOf(type)}`;
export const getRankBottomImgPath = (type: Type): string => `${textures}charts_bg_di_0${lookOf(type)}`;
/**
 * The element towers share the prefab numbered 11 here, not the one of the trial tower.
 */
export const getRankListViewPath = (type: Type): string => `System/Rank/Prefabs/RankListView${isElementTowerRank(type) ? 11 : type}`;
export const getRankBottomIconBg = (type: Type): string =>
  `System/BottomIcon/Icon/${isElementTowerRank(type) ? 'Other/bottom_element_01' : `Rank/${type}`}`;
export const getRankBottomIconName = (type: Type): string =>
  `System/BottomIcon/Name/${isElementTowerRank(type) ? 'Other/bottom_element_01_2' : `Rank/${type}`}`;
export const getRankItemBgPath = (type: Type, rank: number): string => rowBgPath('normal', type, rank);
export const getSelfRankItemBgPath = (type: Type, rank: number): string => rowBgPath('mine', type, rank);

const LIKED_TEXT_NORMAL_COLOR = 0x994444;
const defaultColours = { name: 0x43231e, server: 0x43231e, likes: 0x43231e };
/**
 * Looked up by lookOf, so element towers find the trial tower's entry. A leaderboard without an
 * entry gets defaultColours.
 */
const colours = new Map<Type, typeof defaultColours>([
  [T.USER_RANK_TYPE_POWER, { name: 0x43231e, server: 0x57392d, likes: 0x5d3030 }],
  [T.USER_RANK_TYPE_CAMPAGIN, { name: 0x1c3c44, server: 0x57392d, likes: 0x1c3c44 }],
  [T.USER_RANK_TYPE_INFTOWER, { name: 0x2b3b54, server: 0x2b3b54, likes: 0x2d3e59 }],
  [T.USER_RANK_TYPE_ARENA, { name: 0x43231e, server: 0x57392d, likes: 0x461e1e }],
]);
const coloursOf = (type: Type) => colours.get(lookOf(type)) ?? defaultColours;

export const getRankItemNameColor = (type: Type): number => coloursOf(type).name;
export const getRankItemServerNameColor = (type: Type): number => coloursOf(type).server;
/**
 * The top three rows have the same backgrounds on all leaderboards, so their likes have one colour
 * too.
 */
export const getRankItemLikeNumColor = (type: Type, rank: number): number =>
  isTop(rank) ? LIKED_TEXT_NORMAL_COLOR : coloursOf(type).likes;
