/*
 * Builds the tab that raises a hero's stars: growthPage lays out the page with star talents as
 * rows, and the view receives its parts.
 */
import { languages } from '#framework/text/languages';
import { HeroUpgradeStarView } from '#heroes/team/detail/HeroUpgradeStarView';
import { attach } from '#kit/node';
import { growthPage, starTalent } from '#resources/System/Team/growthPage';

export default () => {
  const { root, parts } = growthPage({
    talent: starTalent,
    step: languages.hero_upgrade_star_btn,
    go: '前往升级',
    top: languages.common_max_star,
  });
  return attach(root, HeroUpgradeStarView, parts);
};
