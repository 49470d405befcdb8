/*
 * Builds the community window, whose five tabs hold the game club tasks, the player group, the
 * official account, VIP service and welfare. Buttons, copy rows and picture frames are made first,
 * because the same objects go both into a page and to `CommunityView`. The game club page also
 * carries a view of its own, `GameClubTaskView`, which owns the task list and its rows.
 */
import { button } from '#kit/buttons';
import { heading, popup } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, edges, row, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { pulse } from '#resources/Common/shows/entrance';
import { view } from '#resources/Common/view';
import { CommunityTab } from '#social/community/CommunityModule';
import { CommunityView } from '#social/community/CommunityView';
import type { GameClubTaskData } from '#social/gameClub/GameClubTaskData';
import { GameClubTaskItemView, GameClubTaskView } from '#social/gameClub/GameClubTaskView';
import { benefit, communityTabs, communityTask, paragraph, qrFrame } from '../pieces';

/**
 * `communityTask` returns the root and the parts under the names the item class uses, so the parts
 * can be passed on unchanged. An unfinished task shows a plain text here, not a button.
 */
function clubTask() {
  const task = communityTask(label('未完成', { colour: 'soft' }).node);
  return attach(task, GameClubTaskItemView, task.parts);
}

/**
 * The list, the text about missing permission and the gift tip share one stack. The last two start
 * hidden, and `GameClubTaskView` receives all three to switch between them.
 */
function clubTasks() {
  const tasks = list<GameClubTaskData>(clubTask, { pin: edges, gap: gap.s });
  const noTaskLabel = label('允许读取游戏圈数据后，才能完成任务', { colour: 'soft', hidden: true }).node;
  // The negative pin lets the tip hang 14 below the lower edge of the stack.
  const hasRewardTip = stack({ bg: 'tagRed', pad: [2, 14], pin: { bottom: -14 }, hidden: true }, [
    label('游戏圈里有礼包可领', { look: 'rim', size: 20 }),
  ]);
  pulse(hasRewardTip, 'hasRewardTip');
  const root = stack({ grow: 1, self: 'stretch' }, [tasks, noTaskLabel, hasRewardTip]);
  return attach(root, GameClubTaskView, { list: tasks, noTaskLabel, hasRewardTip });
}

/** A row with a caption, a text and a copy button. The player pastes the text into QQ or WeChat. */
function copyRow(caption: string) {
  const text = label('', { look: 'bold', colour: 'power', size: 'big' });
  const copy = button('other', '复制', { small: true });
  // The button is returned beside the text, since the copying itself is not done here.
  return { root: row({ gap: gap.m }, [label(caption, { colour: 'soft' }), text, copy]), text, button: copy };
}

export default () => {
  const gameGroupBtn = button('main', '进入游戏圈', { w: 240 });
  const welfareBtn = button('main', '前往参加', { w: 240 });
  // The view gets the root of the group row as well, so it can hide caption, number and button in
  // one go. For the account row it gets just the text and the button.
  const group = copyRow('群号');
  const account = copyRow('微信搜索');
  const qqImageLoader = qrFrame('guild', 280);
  const vipImageLoader = qrFrame('vip', 280);
  // `CommunityTab.Welfare` serves as an index into these pages, so their order has to agree with
  // that enum. The welfare page is the last one, at index 4.
  const pages = communityTabs(
    [
      ['游戏圈', [clubTasks(), gameGroupBtn]],
      [
        '玩家群',
        [
          heading('加入官方玩家群'),
          stack({}, [prop('tankard', 200), qqImageLoader]),
          group.root,
          paragraph('聊阵容，找队友，第一时间知道新消息。'),
        ],
      ],
      [
        '公众号',
        [
          heading('关注官方公众号'),
          account.root,
          benefit('icon/present/red', '每周兑换码', '在设置中输入，即可领取'),
          benefit('icon/treasure-map/paper', '冒险攻略', '首领怎么打，英雄怎么搭'),
          benefit('icon/calendar/paper', '版本预告', '新的土地和英雄，抢先知道'),
        ],
      ],
      ['VIP', [heading('VIP专属服务'), vipImageLoader, paragraph('感谢你一路的支持。\n添加专属客服，领取VIP礼包。')]],
      ['福利', [heading('商店页限时福利'), prop('gifts', 200), paragraph('参加商店页的活动，赢取额外的奖励。'), welfareBtn]],
    ],
    CommunityTab.Welfare,
  );
  const frame = popup('社区', { h: 890, theme: 'community', motto: '结伴同行' }, [pages]);
  return view(frame, CommunityView, {
    tabs: pages,
    gameGroupBtn,
    welfareBtn,
    qqGroupNum: group.text,
    groupNode: group.root,
    copyBtn: group.button,
    accountName: account.text,
    copyAccountBtn: account.button,
    qqImageLoader,
    vipImageLoader,
  });
};
