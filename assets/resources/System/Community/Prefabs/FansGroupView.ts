/*
 * Builds the fan club window, with a tab of tasks, a tab of VIP benefits and the buttons to join
 * or enter the group below them. The task rows come from `communityTask`, here with a button in
 * the place for unfinished tasks.
 */
import { theme } from '#art/scenes/themes';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, stack } from '#kit/node';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import type { FansGroupTaskData } from '#social/fansGroup/FansGroupTaskData';
import { FansGroupTaskItemView, FansGroupTaskView } from '#social/fansGroup/FansGroupTaskView';
import { FansGroupView } from '#social/fansGroup/FansGroupView';
import { communityTabs, communityTask, vipBenefits } from '../pieces';

/**
 * The button is handed over twice, its node as `unfinishedNode` and itself as `yellowBtn`. Hiding
 * the first therefore hides the button too.
 */
function fansTask() {
  const yellowBtn = button('main', languages.go_to_finish_go, { small: true });
  const task = communityTask(yellowBtn.node);
  return attach(task, FansGroupTaskItemView, { ...task.parts, yellowBtn });
}

export default () => {
  const tasks = list<FansGroupTaskData>(fansTask, { grow: 1, self: 'stretch', gap: gap.m });
  // `FansGroupTaskView` is attached to the list's own node, so the list is both the page's content
  // and the view's `list`.
  const pages = communityTabs([
    ['粉丝任务', [attach(tasks, FansGroupTaskView, { list: tasks })]],
    ['VIP服务', [column({ gap: gap.xs, self: 'stretch' }, vipBenefits())]],
  ]);
  // Both buttons lie in one stack at the same spot, so the view should show one of them at a time.
  const joinBtn = button('main', '加入粉丝群', { w: 240 });
  const enterBtn = button('main', '进入粉丝群', { w: 240 });
  const frame = popup('粉丝团', { h: 824, theme: theme('festival', '#9c48e8', 'archer', 'flag', 'gifts'), motto: '入团有礼' }, [
    pages,
    stack({}, [joinBtn, enterBtn]),
  ]);
  return view(frame, FansGroupView, { tabs: pages, joinBtn, enterBtn });
};
