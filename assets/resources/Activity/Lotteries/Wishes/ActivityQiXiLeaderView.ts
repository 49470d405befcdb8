/*
 * Builds the popup that lists the star of each round. `round` makes one row with the round's title
 * and bonus, followed by two alternative halves: the winner with a like button and a time, or a
 * placeholder. The list receives `round` as its row factory and the view receives the list.
 */
import { ActivityQiXiLeaderGridViewCell, ActivityQiXiLeaderView } from '#activities/lotteries/wishes/ActivityQiXiLeaderView';
import { languages } from '#framework/text/languages';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, row } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';
import { likeButton, listedWisher } from './wishers';

function round(): ActivityQiXiLeaderGridViewCell {
  const titleLabel = rich('', { look: 'bold' });
  const bonus = itemView({ size: 88 });
  const card = listedWisher(84);
  const timeLabel = label('', { colour: 'soft', size: 20 });
  const like = likeButton();
  // `hasNode` and `emptyNode` both grow into the space beside the bonus, so a row looks right with
  // one of them showing; together they would split the width.
  const hasNode = row({ grow: 1, gap: gap.s }, [card, column({ gap: gap.s }, [like, timeLabel])]);
  const emptyNode = row({ grow: 1, gap: gap.m }, [
    sprite('slot', 84),
    label(languages.qixi_wish_top_one_empty, { colour: 'soft', size: 26 }),
  ]);
  const root = row({ h: 156, bg: 'card', pad: [0, 16], gap: gap.l }, [column({ gap: gap.xs }, [titleLabel, bonus]), hasNode, emptyNode]);
  return attach(root, ActivityQiXiLeaderGridViewCell, { titleLabel, bonus, card, timeLabel, like, hasNode, emptyNode });
}

export default () => {
  const listView = list<pb.WishLotteryRankItem>(round, { h: 490, gap: gap.s });
  return view(popup('每轮之星', { theme: 'wishes', motto: '点赞有礼' }, [sheet({}, [listView])]), ActivityQiXiLeaderView, { listView });
};
