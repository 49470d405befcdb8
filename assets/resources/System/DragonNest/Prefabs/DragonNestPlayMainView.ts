/*
 * Builds the Dragon Nest lobby on the shared lobby layout. The stage holds the dragon's anchor,
 * the nest's title and difficulty, and the best record, while the bottom panel holds a progress
 * bar with chests. The portrait is created last, because it needs both the dragon's anchor and the
 * root that `lobby` returns.
 */
import { languages } from '#framework/text/languages';
import { bossPortrait } from '#kit/bosses';
import { helpButton } from '#kit/buttons';
import { menuIcon } from '#kit/cells';
import { bar } from '#kit/controls';
import { lobby } from '#kit/lobby';
import { attach, column, free, row } from '#kit/node';
import { chest } from '#kit/rewards';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { DragonNestPlayMainView } from '#modes/dragonNest/DragonNestPlayMainView';
import { DragonNestPlayProgressView, stageBar } from '#modes/dragonNest/DragonNestPlayProgressView';
import { view } from '#resources/Common/view';
import { HelpID } from '#ui/lists/HelpID';
import { nestRecord } from '../records';

/**
 * The bar and the chest container are children of one scaled track, so they shrink together and
 * chest positions can use the bar's own coordinates. The content comes after the bar, which puts
 * the chests on top.
 */
function stages(): DragonNestPlayProgressView {
  const progress = bar(stageBar.width, { h: 20, colour: 'gold' });
  // The bar is placed by its centre, so half its width is added to bring its left end to
  // `stageBar.left`. With a left of 40 and a width of 500, x would be 290.
  progress.root.x = stageBar.left + stageBar.width / 2;
  const content = free({ w: 1, h: 1 });
  const tittleText = label('', { look: 'rim', size: 20, w: 100, wrap: true, align: 'center', pin: { left: 0 } });
  // The track is a little smaller, since the last chest needs room at the right.
  const track = free({ w: 1, h: 1, scale: 0.9 }, [progress, content]);
  track.setPosition(14, 8);
  const root = free({ w: 648, h: 96 }, [track, tittleText]);
  // Each call makes a separate chest, so the progress view can create one for each stage.
  const progressItemPrefab = () => chest({ w: 64 }).node;
  return attach(root, DragonNestPlayProgressView, { content, progressBar: progress.bar, tittleText, progressItemPrefab });
}

export default () => {
  const tittleText = label('', { look: 'gold', size: 32 });
  const diffText = label('', { look: 'rim', size: 22, colour: 'sky' });
  const record = nestRecord();
  const rankText = label('', { look: 'rim', size: 22, colour: 'lime' });
  const emptyRecordContent = label('暂无纪录', { colour: 'dim', size: 22 }).node;
  // The window starts in the state without a record: the record is inactive and the placeholder
  // text is visible. The two share a row, so the view should show one at a time.
  record.node.active = false;
  const dragon = free({ w: 1, h: 1, pin: { bottom: 52 } });
  // This anchor comes last in the stage list, so whatever is put into it is drawn over the dragon
  // and both plates.
  const enterNextSpineParent = free({ w: 1, h: 1, scale: 2, pin: {} });
  const plate = row({ h: 60, bg: 'glass', pad: [0, 20], gap: gap.m, pin: { left: 0, bottom: 2 } }, [tittleText, diffText]);
  const best = row({ h: 60, bg: 'glass', pad: [0, 20], gap: gap.m, pin: { right: 0, bottom: 2 } }, [
    column({}, [label('最高纪录', { look: 'rim', size: 20, colour: 'sky' }), rankText]),
    record,
    emptyRecordContent,
  ]);
  const rewardBtn = menuIcon('icon/present/gold', '奖励').button;
  const stageView = stages();
  const { root, parts } = lobby({
    title: '龙巢',
    theme: 'dragonNest',
    enemyTip: languages.dragon_nest_enemy_attr_tip,
    stage: [dragon, plate, best, enterNextSpineParent],
    bottomPanel: [stageView],
    left: [helpButton(HelpID.DRAGON_NEST)],
    right: [rewardBtn],
  });
  // These parts are spread after the lobby's, so they win if a name occurs in both.
  const own = { tittleText, diffText, record, rankText, emptyRecordContent, rewardBtn, stageView, enterNextSpineParent };
  return view({ root }, DragonNestPlayMainView, { ...parts, ...own, portrait: bossPortrait(dragon, root) });
};
