/*
 * Builds the celebration for a team's level break: a crest with a cheering figure, then the head
 * and name, the raised attributes and a closing line. As the rows serve both the layout and the
 * entrance clip, they are collected before the root is made, and the clip is made from the root
 * afterwards.
 */
import { languages } from '#framework/text/languages';
import { TeamLevelBreakSuccessAttrItem } from '#heroes/team/teamLevel/TeamLevelBreakAttrItem';
import { TeamLevelBreakSuccessView } from '#heroes/team/teamLevel/TeamLevelBreakView';
import { figure } from '#kit/figure';
import { attach, column, row } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label } from '#kit/show';
import { appearClip } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { breakLine, celebration } from '#resources/System/Team/pieces';

export default () => {
  const cheering = figure(0, 340);
  const crest = resultShow({ win: languages.team_level_break_succ_view_title, hero: cheering });
  const head = headIcon({ w: 84 });
  const nameTxt = label('', { look: 'rim', size: 34 });
  // Has a width but no height and no children, so it is just its padding until lines are added.
  const attrContainer = column({ w: 600, bg: 'night', pad: 12, align: 'stretch' });
  const pieces = [
    row({ gap: 14 }, [head, nameTxt]),
    attrContainer,
    label(languages.team_level_break_success_tips, { look: 'gold', size: 36 }),
  ];
  const root = celebration([crest, ...pieces]);
  return attach(root, TeamLevelBreakSuccessView, {
    crest,
    cheering,
    headIcon: head,
    nameTxt,
    attrContainer,
    rewardAnimation: appearClip(root, 'TeamLevelBreakSuccessView_appear', pieces, { delay: 0.35 }),
    // breakLine takes the component class to attach, which lets one builder serve this view and
    // the popup before the break. Each call makes a new line.
    attrPrefab: () => breakLine(TeamLevelBreakSuccessAttrItem, 30),
  });
};
