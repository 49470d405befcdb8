/*
 * Builds the luck ranking popup: a list of rows made by `rank`, and below it the player's own
 * value. The rows start blank and hand their labels and card to the cell component, while the
 * player's value goes straight to the view.
 */
import { ActivityQiXiRankGridViewCell, ActivityQiXiRankView } from '#activities/lotteries/wishes/ActivityQiXiRankView';
import { popup, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';
import { listedWisher } from './wishers';

/**
 * A function rather than a shared node, since a node has one parent and the icon appears in the
 * rows and in the footer.
 */
const clover = () => sprite('icon/clover/buttonGreen', 36);

function rank(): ActivityQiXiRankGridViewCell {
  const rankLabel = label('', { look: 'count', size: 38, w: 60 });
  const card = listedWisher(72);
  const scoreLabel = label('', { look: 'bold', colour: 'power', size: 28 });
  const root = row({ h: 92, bg: 'card', pad: [0, 22, 0, 10], gap: gap.s }, [rankLabel, card, clover(), scoreLabel]);
  return attach(root, ActivityQiXiRankGridViewCell, { rankLabel, card, scoreLabel });
}

export default () => {
  const listView = list<pb.WishLotteryRankItem>(rank, { h: 550, gap: gap.s });
  const valueLabel = label('', { look: 'rim', colour: 'gold', size: 32 });
  // Stands outside the sheet, so it stays in place while the list scrolls.
  const own = row({ h: 48, gap: gap.s, justify: 'center' }, [label('我的幸运值', { look: 'rim' }), clover(), valueLabel]);
  return view(popup('幸运榜', { theme: 'wishes', motto: '榜首得大奖' }, [sheet({}, [listView]), own]), ActivityQiXiRankView, {
    listView,
    valueLabel,
  });
};
