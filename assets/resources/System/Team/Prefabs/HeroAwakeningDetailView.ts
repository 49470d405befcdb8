/*
 * Builds the full-screen awakening page in two halves: a stage where the hero stands under an arch
 * of level badges, and a panel with tips, attribute gains, the skill, the cost and the button.
 * levelOnArch and gainLine make the repeated pieces, each with its own component attached. The
 * default export gathers most of its nodes in one object, lays them out from there and hands the
 * same object to HeroAwakeningDetailView.
 */
import { languages } from '#framework/text/languages';
import type { AwakeningGain } from '#heroes/team/awakening/awakening';
import { AwakeningLevelNode, AwakeningTalentItem } from '#heroes/team/awakening/awakeningRows';
import { HeroAwakeningDetailView } from '#heroes/team/awakening/HeroAwakeningDetailView';
import { costLine } from '#kit/buttons';
import { figure } from '#kit/figure';
import { fullScreen, halves } from '#kit/frames';
import { heroPicture, powerBand } from '#kit/heroes';
import { list } from '#kit/lists';
import { attach, column, free, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { at } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { awakeningSkill } from '#resources/System/Team/awakeningSkill';
import { largeButton } from '#resources/System/Team/growthPage';
import { halo, heroPager, sparkle } from '#resources/System/Team/pieces';

/** The five levels stand on an arch over the hero, the first at the left. */
function levelOnArch(position: number): AwakeningLevelNode {
  // The angle in radians, from 170 degrees in steps of 40 down to 10. Position 0 lands at about x
  // -258, y 185; position 2 is at 90 degrees, the top, with x 0 and y 402; position 4 mirrors the
  // first at x 258. The five badges use up the arch: a sixth would come out at -30 degrees, below
  // its centre.
  const turn = ((170 - position * 40) * Math.PI) / 180;
  const bg = sprite(null, 96);
  const sign = sprite(null, 54);
  const light = halo(210, 'gold').node;
  const levelTxt = label('', { look: 'count', size: 22 });
  const upgradeSpine = sparkle(300);
  // Children go from back to front: the halo shines from behind the disc, and the sparkle plays
  // over the whole badge. Both are larger than the 96 box and reach past it.
  const root = stack({ w: 96, h: 96 }, [light, bg, sign, stack({ w: 44, bg: 'tag', pin: { bottom: -10 } }, [levelTxt]), upgradeSpine]);
  return attach(at(Math.cos(turn) * 262, 140 + Math.sin(turn) * 262, root), AwakeningLevelNode, {
    bg,
    icon: sign,
    light,
    levelTxt,
    upgradeSpine,
  });
}

function gainLine(): AwakeningTalentItem {
  const nameTxt = label('', { colour: 'sky', size: 22 });
  const valueTxt = label('', { look: 'rim', w: 130 });
  const nextValueTxt = label('', { look: 'rim', colour: 'lime', w: 130 });
  // The space pushes the values to the right edge, and their fixed widths of 130 keep the columns
  // aligned from row to row, however long a name is. At a height of 40, three rows take 120 of the
  // list's 130.
  const root = row({ h: 40, pad: [0, 24], gap: 10 }, [nameTxt, space(), valueTxt, sprite('arrowRight', 22), nextValueTxt]);
  return attach(root, AwakeningTalentItem, { nameTxt, valueTxt, nextValueTxt });
}

export default () => {
  const body = figure(0, 260);
  const power = powerBand({ pin: { bottom: 2 } });
  // The keys double as field names of HeroAwakeningDetailView, because the object is spread into
  // it at the end. Renaming one here means renaming the field too.
  const parts = {
    pager: heroPager({ pin: { left: 0, right: 0, bottom: 20 } }),
    levelNode: [0, 1, 2, 3, 4].map(levelOnArch),
    tipsTxt: label('', { look: 'gold', size: 32 }),
    maxTipsTxt: label(languages.common_max_awake_level, { look: 'gold', size: 32 }),
    awakeningSkillNode: awakeningSkill(),
    attrListView: list<AwakeningGain>(gainLine, { h: 130, bg: 'well' }),
    costItemContainer: column({ align: 'start', gap: 4 }),
    awakeingBtn: largeButton('main', languages.awakening_btn_txt),
  };
  // A box of 1 by 1 serves as the origin for the stage, so hero, pedestal and badges keep their
  // places relative to each other when the pin moves it. The halo's height of 140 is also the
  // centre of the arch in levelOnArch.
  const arch = free({ w: 1, h: 1, pin: { bottom: 80 } }, [
    at(0, 140, halo(520, 'sky', { opacity: 120 })),
    sprite(heroPicture('heroDetail/pedestal/4'), 320, 110),
    at(0, 124, body),
    ...parts.levelNode,
  ]);
  const stage = free({ grow: 1 }, [arch, power, parts.pager]);
  // The two tips take the same 44 high place at the top, so they can be read only one at a time.
  const panel = column({ bg: 'popup', pad: [18, 22], gap: 8, align: 'stretch' }, [
    stack({ h: 44 }, [parts.tipsTxt, parts.maxTipsTxt]),
    parts.attrListView,
    parts.awakeningSkillNode,
    row({ h: 88, gap: 50, justify: 'center' }, [parts.costItemContainer, parts.awakeingBtn]),
  ]);
  const frame = fullScreen(
    '',
    { theme: 'awakening', topBar: true, double: true, untitled: true, pad: [8, 14, 94, 14], gap: 4 },
    halves(stage, panel),
  );
  // The figure and the power label are named apart from parts because their field names differ
  // from the local ones, and because the view needs just the number of the power band.
  return view(frame, HeroAwakeningDetailView, {
    ...parts,
    figure: body,
    powerTxt: power.value,
    // A function and not a node, so that each call yields a new cost line. costItemContainer
    // starts without children.
    costItemPrefab: () => costLine({ size: 40 }).node,
  });
};
