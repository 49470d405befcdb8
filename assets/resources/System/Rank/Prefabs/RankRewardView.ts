/*
 * Builds the popup of ranking rewards: a row of board tabs above a list of milestones. Each list
 * row shows what has to be reached, who reached it first, the reward and the state of the claim.
 * Every state's parts are built into the row at once, and RankRewardItemView gets them all so that
 * it can pick which ones show. The tab group and the list go to RankRewardView, which fills the
 * rows.
 */
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup, tabbed } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, row, space, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label, rich, sprite } from '#kit/show';
import { tab, tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import type { RankRewardItemData } from '#social/rank/RankRewardData';
import { RankRewardItemView } from '#social/rank/RankRewardItemView';
import { RankRewardView } from '#social/rank/RankRewardView';

/**
 * Makes one list row, with the parts for a reached and an unreached milestone side by side and
 * nothing hidden yet. The item view must switch off what doesn't apply whenever a row gets its
 * data.
 */
function milestone() {
  const tittleText = rich('', { look: 'bold', self: 'start' });
  const head = headIcon({ w: 72 });
  const userNameText = label('', { look: 'bold', size: 'small', w: 130, align: 'left' });
  const refreshTimeText = label('', { colour: 'soft', size: 20 });
  // A head of 72 and a name of 130 take 202 of the 214 that the row below gives to this and
  // `notArrivedObj`, so there is room for only one of the two at a time.
  const achiever = row({ gap: gap.s }, [head, column({ align: 'start' }, [userNameText, refreshTimeText])]);
  const notArrivedObj = row({ gap: gap.s }, [
    stack({ w: 72, h: 72, bg: 'slotNight' }, [sprite('icon/person/gray', 44)]),
    label('虚位以待', { colour: 'soft', size: 'small' }),
  ]);
  const rewardContent = rewardStrip({ size: 70, scrollAbove: 3 });
  const canGetBtn = button('take', languages.common_btn_reward, { small: true });
  // Despite their names, the next two can't be pressed.
  const hadGetedBtn = column({}, [sprite('check', 40), label(languages.common_btn_cliamed, { colour: 'good', size: 'small' })]);
  const notArrivedBtn = label('未达成', { colour: 'soft' }).node;
  // The button, the check mark and the "not reached" label are stacked in one box of fixed width,
  // so a change of state doesn't shift the reward beside them.
  const root = column({ h: 144, bg: 'card', pad: [12, 14], gap: gap.s, align: 'stretch' }, [
    tittleText,
    row({ grow: 1 }, [
      row({ w: 214 }, [achiever, notArrivedObj]),
      rewardContent,
      space(),
      stack({ w: 120 }, [canGetBtn, hadGetedBtn, notArrivedBtn]),
    ]),
  ]);
  const parts = {
    tittleText,
    achiever,
    userNameText,
    refreshTimeText,
    notArrivedObj,
    rewardContent,
    canGetBtn,
    hadGetedBtn,
    notArrivedBtn,
  };
  // The head goes in under the name `headIcon`, which is also the name of the imported function.
  // That is why it isn't part of `parts`.
  return attach(root, RankRewardItemView, { ...parts, headIcon: head });
}

export default () => {
  // The tab texts are looked up by board type, from `rank_name_1` to `rank_name_4`. The order of
  // the numbers is the order of the tabs, so a fifth board needs both a number here and a text
  // with that key.
  const boards = tabs(
    [1, 2, 3, 4].map(type => languages[`rank_name_${type}`]),
    { make: (text, box) => tab(text, { ...box, w: 120 }) },
  );
  const listView = list<RankRewardItemData>(milestone, { grow: 1, gap: gap.s });
  const frame = popup(languages.common_reward_name, { h: 980, theme: 'ranks', motto: '一人达成，全服有奖' }, [
    tabbed(boards, {}, [listView]),
  ]);
  return view(frame, RankRewardView, { tabGroup: boards.group, listView });
};
