import type { Sprite } from '#engine/widgets/sprite';
import type { PNComponent } from '#framework/base/PNComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languageRawGet } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';

const { HERO_ICON_TEXTURE_PATH, QUALITY_TEXTURE_PATH, HERO_TYPE_ICON_TEXTURE_PATH, HERO_DETAIL_PATH, TEAM_TEXTURE_PATH } = ResourceConst;

export const facePath = (hero: HeroData): string => HERO_ICON_TEXTURE_PATH + hero.ResID;
export const qualityPath = (hero: HeroData): string => QUALITY_TEXTURE_PATH + hero.Quality;
export const typePath = (hero: HeroData): string => HERO_TYPE_ICON_TEXTURE_PATH + hero.AttrType;
export const detailPath = (name: string): string => HERO_DETAIL_PATH + name;
export const teamImagePath = (name: string): string => `${TEAM_TEXTURE_PATH}imgs/${name}`;

/** The words for the signs of a hero's main attribute, role and element. */
export const signWords = ({ AttrType, Position, Feature }: HeroData): string[] =>
  [`hero_attribute_type_${AttrType}`, `hero_position_${Position}`, `hero_feature_${Feature}`].map(key => languageRawGet(key) ?? '');

/** Shows the signs of a hero's role and element. Hides a sign if the hero has none. */
export function showSigns(owner: PNComponent, hero: HeroData, position: Sprite, feature: Sprite): void {
  for (const [sign, folder, value] of [
    [position, 'position', hero.Position],
    [feature, 'feature', hero.Feature],
  ] as const) {
    sign.node.active = value !== 0;
    if (value) void owner.setSpriteFrame(sign, detailPath(`${folder}/${value}`));
  }
}
