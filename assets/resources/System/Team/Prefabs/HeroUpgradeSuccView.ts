/*
 * Builds the celebration for a hero's upgrade: a crest with the cheering hero, then face and name,
 * the old stars beside the new, the gains and the power. The rows are kept in one array that both
 * the layout and the entrance clip use, so a row added there is shown and animated alike. Lines
 * for gains and for a new star talent are handed over as functions, while attrContainer starts
 * empty.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { HeroUpgradeSuccView } from '#heroes/team/detail/HeroUpgradeSuccView';
import { HeroStarTalentAttrNode } from '#heroes/team/detail/talentRows';
import { figure } from '#kit/figure';
import { heroFace, powerBand } from '#kit/heroes';
import { attach, column, row } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { stars } from '#kit/stars';
import { appearClip } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { celebration, starMark } from '#resources/System/Team/pieces';
import { gainLine } from '../pieces';

function talentLine(): Node {
  const mark = starMark();
  const desc = rich('', { size: 28, colour: 'white' });
  const root = row({ h: 62, bg: 'bandGold', justify: 'center', gap: 10 }, [
    label('新天赋', { look: 'rim', colour: 'gold', size: 28 }),
    mark,
    desc,
  ]);
  // The component gets the star mark and the description, the two parts that differ between
  // talents. The caption stays fixed.
  return attach(root, HeroStarTalentAttrNode, { starMark: mark, desc }).node;
}

export default () => {
  const cheering = figure(0, 340);
  // The figure must exist before the crest that holds it. It also goes to the component
  // separately, which can then set the hero without reaching into the crest.
  const crest = resultShow({ win: languages.hero_upgrade_succ_title, hero: cheering });
  const hero = heroFace(84);
  const nameTxt = label('', { look: 'title', size: 44 });
  const power = powerBand();
  const oldStarListView = stars(42);
  const newStarListView = stars(56);
  // Gives the old star list a hidden empty star, as a child of the list and of the same size, 42,
  // as its other stars. The new list gets none.
  oldStarListView.emptyStarNode = oldStarListView.node.add(sprite('starOff', 42, 42, { hidden: true }).node);
  const attrContainer = column({ w: 600, bg: 'night', pad: 12, gap: 4, align: 'stretch' });
  const pieces = [
    row({ gap: 14 }, [hero, nameTxt]),
    row({ gap: 18 }, [oldStarListView, sprite('arrowRight', 30), newStarListView]),
    attrContainer,
    power.root,
  ];
  const root = celebration([crest, ...pieces]);
  // Made after the root, which by then holds the rows to animate. The crest is not among them, and
  // the delay gives it a moment alone.
  const rewardAnimation = appearClip(root, 'HeroUpgradeSuccView_appear', pieces, { delay: 0.35 });
  return attach(root, HeroUpgradeSuccView, {
    rewardAnimation,
    crest,
    cheering,
    hero,
    nameTxt,
    powerTxt: power.value,
    oldStarListView,
    newStarListView,
    attrContainer,
    attrPrefab: gainLine,
    starTalentPrefab: talentLine,
  });
};
