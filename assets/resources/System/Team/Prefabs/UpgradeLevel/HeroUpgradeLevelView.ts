/*
 * Builds the page for raising a hero's level by filling in the shared growthPage with this page's
 * words, talent, three skills and a small figure. growthPage returns the root and its parts, and
 * HeroUpgradeLevelView is attached to that root with those parts and the nodes made here.
 */
import { languages } from '#framework/text/languages';
import { HeroUpgradeLevelView } from '#heroes/team/detail/HeroUpgradeLevelView';
import { HeroSkillNodeView } from '#heroes/team/detail/skillViews';
import { clickable } from '#kit/buttons';
import { figure } from '#kit/figure';
import { attach, column, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { growthPage, levelTalent } from '#resources/System/Team/growthPage';
import { sparkle } from '#resources/System/Team/pieces';

function skill(): HeroSkillNodeView {
  const sign = sprite(null, 78);
  const nameTxt = label('', { look: 'rim', size: 20, w: 104, align: 'left' });
  const levelTxt = label('', { look: 'bold', colour: 'gold', size: 20 });
  const upgradeSpine = sparkle(170);
  // Growing alike, the three rows share the column's height evenly. The sparkle, at 170, is larger
  // than the 78 box of the icon it plays over.
  const root = row({ name: 'skill', grow: 1, bg: 'well', pad: [0, 8], gap: 8 }, [
    stack({ w: 78, h: 78 }, [sign, upgradeSpine]),
    column({ align: 'start', gap: 2 }, [nameTxt, levelTxt]),
  ]);
  // The whole row is the button, not just the icon.
  return attach(root, HeroSkillNodeView, { btn: clickable(root, 0.96), icon: sign, nameTxt, levelTxt, upgradeSpine });
}

export default () => {
  const skillNodes = [skill(), skill(), skill()];
  const companion = figure(0, 96);
  const { root, parts } = growthPage({
    talent: levelTalent,
    step: languages.hero_upgrade_btn_upgrade,
    go: languages.hero_go_upgrade_star_txt,
    top: languages.common_max_level,
    beside: column({ gap: 6, align: 'stretch' }, skillNodes),
    companion,
  });
  // The skills and the figure were already placed by growthPage and are passed again so that the
  // component can reach them. Coming after the spread, they would win over parts of the same name.
  return attach(root, HeroUpgradeLevelView, { ...parts, skillNodes, HeroNode: companion });
};
