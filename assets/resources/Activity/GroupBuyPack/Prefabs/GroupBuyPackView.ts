/*
 * Builds the group buying popup: a banner with a free reward, a list of packs and a line naming
 * the servers that count together. Each pack cell has its rewards, a buy button and a bar of bonus
 * stages reached by everyone's purchases. `reward` makes the item with its claim marks for both
 * the stages and the free gift. Lists and bars receive factories, and the components create cells
 * and stages from them as data arrives.
 */
import type { ActivityGroupBuyPackItem } from '#activities/packs/groupBuy/ActivityGroupBuyPackData';
import { ActivityGroupBuyPackServerInfo, ActivityGroupBuyPackView } from '#activities/packs/groupBuy/ActivityGroupBuyPackView';
import {
  ActivityGroupBuyPackGridViewCell,
  ActivityGroupBuyPackProgressList,
  GroupBuyPackProgressGridViewCell,
  STAGE_SPACING,
} from '#activities/packs/groupBuy/groupBuyCells';
import { theme } from '#art/scenes/themes';
import type { Node } from '#engine/node';
import { clickable } from '#kit/buttons';
import { popup } from '#kit/frames';
import { itemView, rewardStrip } from '#kit/items';
import { list, scroll } from '#kit/lists';
import { attach, column, node, row, space, stack } from '#kit/node';
import { priceButton } from '#kit/prices';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { pulsingRim } from '#resources/Activity/SignIn/dayCards';
import { view } from '#resources/Common/view';

/**
 * Used for the stage cells and for the spacing sums in `progressBar`, so the bar stays aligned
 * when the size changes.
 */
const stageSize = 64;

/** An item with the marks of a reward. */
function reward(size: number, name: string) {
  const item = itemView({ size, name });
  const canClaimNode = pulsingRim();
  // The tick takes seven tenths of the item, rounded to a whole number: 45 for a stage of 64, 56
  // for the free reward of 80.
  const hasClaimNode = sprite('check', Math.round(size * 0.7), undefined, { pin: {}, hidden: true }).node;
  // The marks are grouped under the names the components use, so that callers can spread them
  // straight into the parts.
  return { root: stack({ w: size, h: size }, [item, canClaimNode, hasClaimNode]), item, marks: { canClaimNode, hasClaimNode } };
}

function stageCell(): Node {
  const bonus = reward(stageSize, 'stageBonus');
  const needCountLabel = label('', { look: 'count', size: 20 });
  // The count hangs 24 below the stage and adds nothing to the cell's height. The viewport in
  // `progressBar` leaves padding at its bottom for it.
  const root = stack({ w: stageSize, h: stageSize }, [bonus, stack({ bg: 'tag', pad: [0, 10], pin: { bottom: -24 } }, [needCountLabel])]);
  return attach(root, GroupBuyPackProgressGridViewCell, { bonusItem: bonus.item, needCountLabel, ...bonus.marks }).node;
}

function progressBar(): ActivityGroupBuyPackProgressList {
  const fillTransform = node({ w: 0, h: 18, bg: 'bar', tint: 'gold' });
  // Both widths start at 0 and are set by the component: the outer node is the bar's whole length,
  // the inner one the part filled. The pin to the left makes it grow to the right.
  const fillContent = row({ w: 0, h: 18, bg: 'barBack', pin: { left: 0 } }, [fillTransform]);
  // Spacing is measured between the centres of stages. For a `STAGE_SPACING` of 100 the gap is 36
  // and the left padding 68, so the first centre is at 68 + 32 = 100 and the next at 200. The
  // centre of stage n is thus n spacings from the bar's start, which lets the fill be computed
  // from the same constant.
  const parentNode = row({ h: stageSize, gap: STAGE_SPACING - stageSize, pad: [0, 18, 0, STAGE_SPACING - stageSize / 2] });
  // Bar and stages share one stack inside the scroll, so they move together, and the bar comes
  // first so that the stages cover it.
  const viewport = scroll({ horizontal: true, grow: 1, h: 104, pad: [0, 0, 22, 0] }, [stack({}, [fillContent, parentNode])]);
  return attach(viewport, ActivityGroupBuyPackProgressList, { itemPrefab: stageCell, parentNode, fillContent, fillTransform });
}

function packCell(): ActivityGroupBuyPackGridViewCell {
  const nameLabel = label('', { look: 'bold', size: 26 });
  const limitLabel = label('', { size: 'small', colour: 'soft' });
  const bonuses = rewardStrip({ size: 76, room: 406 });
  const buy = priceButton({ name: 'buyNode', w: 170, h: 66, size: 26 });
  // As wide as the buy button and in the same row, hidden at first. The cell shows one or the
  // other, and the row keeps its layout.
  const hasSoldOutNode = stack({ w: 170, h: 48, bg: 'tagGrey', hidden: true }, [label('已售罄', { look: 'rim' })]);
  const progressLabel = label('', { look: 'count', size: 34, colour: 'gold' });
  const progressList = progressBar();
  const sold = column({ w: 150, h: 84, bg: 'night', justify: 'center' }, [
    label('全服已购', { size: 'small', colour: 'cream' }),
    progressLabel,
  ]);
  // The height is a sum: rows of 34, 78 and 104 make 216, the padding adds 20, and 10 is left for
  // the two gaps. A taller row needs a taller cell. The limit label has a 170 wide box so that it
  // is centred over the buy button.
  const root = column({ h: 246, bg: 'card', pad: [12, 20, 8, 20], gap: gap.xs, align: 'stretch' }, [
    row({ h: 34 }, [nameLabel, space(), stack({ w: 170 }, [limitLabel])]),
    row({ h: 78 }, [bonuses, space(), buy, hasSoldOutNode]),
    row({ h: 104 }, [sold, progressList]),
  ]);
  return attach(root, ActivityGroupBuyPackGridViewCell, {
    nameLabel,
    limitLabel,
    bonuses,
    hasSoldOutNode,
    progressLabel,
    progressList,
    buyNode: buy.button,
    priceLabel: buy.price,
  });
}

function serverLine(): ActivityGroupBuyPackServerInfo {
  const serverListLabel = label('', { size: 22, colour: 'sky' });
  const root = row({ h: 36, gap: gap.s, self: 'center' }, [serverListLabel, sprite('question', 26)]);
  // The whole line reacts to a tap, not just the question mark, which makes a larger target. It is
  // handed over as `targetNode`.
  return attach(root, ActivityGroupBuyPackServerInfo, { serverListLabel, targetNode: clickable(root, 0.97) });
}

export default () => {
  const leftTime = countdown();
  // The free reward uses the same item and marks as a stage, but its marks go to the main view,
  // which looks after it directly.
  const free = reward(80, 'freeBonus');
  const serverInfo = serverLine();
  const head = banner(
    theme('festival', '#f0883c', 'militia', 'flag'),
    { title: '人多礼更多', subtitle: '全服同买，解锁额外奖励', h: 190 },
    [leftTime],
  );
  // Added after the banner is built, so it lies over the scene. It starts hidden, item and tag
  // together, and the view reveals it through `freeNode`.
  const freeNode = head.root.add(
    column({ pin: { right: 236, bottom: 10 }, hidden: true }, [
      free,
      stack({ bg: 'tagGreen', pad: [0, 12] }, [label('免费', { look: 'rim', size: 'small' })]),
    ]),
  );
  // With cells 246 high, 722 shows two packs and most of a third, and the rest is reached by
  // scrolling.
  const listView = list<ActivityGroupBuyPackItem>(packCell, { h: 722, gap: gap.s });
  const frame = popup('拼团礼包', { gap: gap.s, pad: [62, 24, 20, 24] }, [head, listView, serverInfo]);
  return view(frame, ActivityGroupBuyPackView, { listView, leftTime, freeNode, freeBonus: free.item, ...free.marks, serverInfo });
};
