/*
 * Builds the popup for breaking through the team's level limit: attribute lines at the top, and
 * below them either the tasks with the break button or a notice with a trophy. task makes one row
 * of the list, with the description and progress at the left, rewards in the middle and the row's
 * buttons at the right. The task section starts hidden and the notice does not, so the notice is
 * what shows until TeamLevelBreakView changes that.
 */
import { languages } from '#framework/text/languages';
import type { TeamLevelBreakTaskItemData } from '#heroes/team/model/TeamLevelBreakTaskItemData';
import { TeamLevelBreakAttrItem } from '#heroes/team/teamLevel/TeamLevelBreakAttrItem';
import { TeamLevelBreakTaskItem } from '#heroes/team/teamLevel/TeamLevelBreakTaskItem';
import { TeamLevelBreakView } from '#heroes/team/teamLevel/TeamLevelBreakView';
import { button, buttonParts } from '#kit/buttons';
import { bar } from '#kit/controls';
import { heading, popup } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, row, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { view } from '#resources/Common/view';
import { breakLine } from '#resources/System/Team/pieces';

function task(): TeamLevelBreakTaskItem {
  const progress = bar(250, { h: 24 });
  // buttonParts is used in place of button because the caption starts empty and must be reachable,
  // and because the root gets a mark added below.
  const yellow = buttonParts('main', '', { small: true });
  // Spread into the component later, so the keys are its field names. Building adMark also changes
  // the yellow button: the eye becomes its child at the upper left corner, and so comes and goes
  // with it.
  const parts = {
    descTxt: label('', { look: 'bold', size: 23, w: 260, align: 'left' }),
    rewards: rewardStrip({ size: 72, room: 192 }),
    adMark: yellow.root.add(sprite('icon/eyeball/silver', 30, 30, { pin: { left: -10, top: -10 } }).node),
    goBtn: button('main', languages.go_to_finish_go, { small: true }),
    claimBtn: button('take', '领取', { small: true }),
    completedMark: sprite('check', 52).node,
  };
  // Three buttons and the check mark lie over each other in a stack 120 wide. None starts hidden
  // here, so the component has to choose which one a row shows.
  const root = row({ h: 98, bg: 'card', pad: [0, 16], gap: 12 }, [
    column({ grow: 1, gap: 8, align: 'start' }, [parts.descTxt, progress]),
    parts.rewards,
    stack({ w: 120 }, [yellow, parts.goBtn, parts.claimBtn, parts.completedMark]),
  ]);
  // The bar and the yellow button are objects with several parts, so their parts are listed here
  // under the component's own names.
  return attach(root, TeamLevelBreakTaskItem, {
    ...parts,
    progressBar: progress.bar,
    progressTxt: progress.label,
    yellowBtn: yellow.button,
    yellowTxt: yellow.caption,
  });
}

export default () => {
  const attrContainer = column({ bg: 'well', pad: 6, align: 'stretch' });
  // Four rows of 98 with three gaps of 5 take 407, so four tasks fit in the height of 416.
  const taskListView = list<TeamLevelBreakTaskItemData>(task, { h: 416, gap: 5 });
  const levelBreakBtn = button('main', '突破', { w: 230, h: 72, self: 'center' });
  // Heading, list and button share one column, so one switch shows or hides them together.
  const taskSection = column({ gap: 6, align: 'stretch', hidden: true }, [
    heading('完成任务后即可突破', { colour: 'gold' }),
    taskListView,
    levelBreakBtn,
  ]);
  const emptyTxt = label('', { look: 'rim', colour: 'cream', size: 22 });
  const emptyNode = column({ gap: 14, pad: [14, 0] }, [prop('trophy', 150), emptyTxt]);
  const frame = popup('队伍突破', { theme: 'ranks', motto: '突破极限', gap: 8 }, [attrContainer, taskSection, emptyNode]);
  return view(frame, TeamLevelBreakView, {
    attrContainer,
    taskSection,
    taskListView,
    levelBreakBtn,
    emptyNode,
    emptyTxt,
    // Wrapped in a function so that each call returns a new line with its own
    // TeamLevelBreakAttrItem.
    attrPrefab: () => breakLine(TeamLevelBreakAttrItem),
  });
};
