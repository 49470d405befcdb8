/*
 * Builds a community window with a tab for each entry of `links`, holding a text, rewards and a
 * button. The rewards and buttons reach `NativeCommunityView` as arrays in the order of `links`,
 * so one index selects a tab with its parts.
 */
import { button } from '#kit/buttons';
import { dropDown } from '#kit/dropDowns';
import { heading, popup } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { view } from '#resources/Common/view';
import { NativeCommunityView } from '#social/overseas/NativeCommunityView';
import { communityTabs, paragraph } from '../pieces';

/**
 * LINE must stay last, because the drop-down of groups is placed on the last tab. For the tabs
 * before it, the condition yields `false` in the child list.
 */
const links = [
  ['论坛', '逛逛官方论坛，看看别人的冒险故事。'],
  ['粉丝页', '追踪官方粉丝页，活动消息不再错过。'],
  ['社团', '加入官方社团，和大家一起研究阵容。'],
  ['LINE', '选一个群组加入，随时都能找到同伴。'],
];

export default () => {
  const rewardContainers = links.map(() => rewardStrip({ size: 100, gap: 16, room: 564 }));
  const gameGroupBtns = links.map(() => button('main', '前往'));
  const lineGroupDDL = dropDown<string>(String, { w: 260 });
  const pages = communityTabs(
    links.map(([name, text], i) => [
      name,
      [paragraph(text), i === links.length - 1 && lineGroupDDL.node.parent, heading('首次前往可得'), rewardContainers[i], gameGroupBtns[i]],
    ]),
  );
  const frame = popup('社区', { h: 740, theme: 'community', motto: '结伴同行' }, [pages]);
  return view(frame, NativeCommunityView, { tabs: pages, rewardContainers, gameGroupBtns, lineGroupDDL });
};
