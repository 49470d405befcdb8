/*
 * Fills the picture folders of ranking boards and recharge activities. Importing the module runs
 * the registrations, and each one hands over a function from a picture's name to a drawing. That
 * function picks from a small table by a number in the name, or builds a heading from a translated
 * text. Headings go through one painter that fits the words into a box, which other folders can
 * use as well.
 */
import { type Drawing, registerPictures } from '#engine/picture';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { scalable } from '../brush/scalable';
import { icon } from '../icons/icon';
import { bannerPicture } from '../scenes/scenes';
import { themes } from '../scenes/themes';
import { ui } from '../ui/ui';
import { words } from './compose';
import { memberNames, numberIn } from './members';
import { themeOfActivity } from './shop';
import { nameOf, topicOf } from './topics';

const rankNames = memberNames(pb.USER_RANK_TYPE, 'USER_RANK_TYPE_');
const medals = [ui.medal1, ui.medal2, ui.medal3];
/** The grounds of a board's rows: the first three, all others, and the player's own. */
const rowGrounds = [ui.cardGold, ui.cardGold, ui.cardGold, ui.card, ui.cardOwn];

/** The text of a heading, as large as fits into the middle of its box. */
export function headingPicture(text: string): Drawing {
  const line = words(text, 'gold');
  return scalable({
    width: 400,
    height: 60,
    letters: line.letters,
    draw(c, width, height) {
      // The smaller ratio wins, so nothing is cut off. Four letters measure 124 by 36; in a box of
      // 400 by 60 the scale is min(1.67, 3.23) = 1.67, which fills the height and leaves equal
      // room left and right.
      const scale = Math.min(height / line.height, width / line.width);
      c.translate((width - line.width * scale) / 2, (height - line.height * scale) / 2);
      c.scale(scale, scale);
      line.draw(c, line.width, line.height);
    },
  });
}

function rankTitle(type: number): string {
  const name = rankNames.get(type) ?? '';
  const event = topicOf(name);
  const kind = name.endsWith('_SELF') ? 'SELF_RANK' : name.endsWith('_SERVER') ? 'SEVER_RANK' : 'RANK';
  return (event ? nameOf(event) : '') + languages[`topic_${kind}`];
}

registerPictures('Activity/RankCommon/Textures', name => {
  // Numbers in names count from one and the tables from zero: a name ending in `_icon_2` shows
  // `medals[1]`.
  const number = Number(name.split('_').at(-1));
  if (name.includes('_icon_')) return medals[number - 1];
  if (name.includes('_panel_')) return rowGrounds[number - 1];
  return headingPicture(name.startsWith('newserver') ? languages[`rush_rank_title_${number}`] : rankTitle(number));
});
// The activity's number leads the name, as in `12/bg`, and `parseInt` stops at the slash. The
// overrides come after the spread, so they empty the scene whichever theme was found.
registerPictures('Activity/ActivityRank/Textures', name =>
  name.endsWith('/bg')
    ? bannerPicture({ ...(themeOfActivity(Number.parseInt(name, 10)) ?? themes.ranks), figure: null, props: [] })
    : ui.paper,
);

const A = pb.ACTIVITY_TYPE;
const rechargeSigns = new Map<number | undefined, Drawing>([
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME, icon('swap-bag', 'red')],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE, icon('sun', 'amber')],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN, icon('cut-diamond', 'buttonGreen')],
]);
registerPictures('Activity/AccumulateRecharge/Textures/Icon', name => rechargeSigns.get(numberIn(name)) ?? icon('gold-bar', 'gold'));
registerPictures('Activity/AccumulateRecharge/Textures/Name', name => words(languages[`accumulate_recharge_help_tittle_${name}`]));
