/*
 * Builds the ranking screen: a header with title picture, server switch and reward button, a board
 * area with a place for the player's own entry, and a strip of board tabs along the bottom. The
 * tree is built without any ranking data: pictures and texts that depend on the board start empty,
 * and the lists, own entry and tabs have only empty parents here. RankMainView receives those
 * parents together with the function that makes a tab. The tower tabs carry their own component,
 * which the main view gets as a support item.
 */
import { Sprite } from '#engine/widgets/sprite';
import { buttonParts, clickable, redDot } from '#kit/buttons';
import { fullScreen, tallHalves } from '#kit/frames';
import { scroll, shadeEnds } from '#kit/lists';
import { attach, column, edges, node, row, space, stack } from '#kit/node';
import { prop, writeOn } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { choice, tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { ElementTowerRankMainSupportItem } from '#modes/towers/ElementTowerRankMainSupportItem';
import { view } from '#resources/Common/view';
import { RankMainBtn } from '#social/rank/RankMainBtn';
import { RankMainView } from '#social/rank/RankMainView';
import { TOWER_NAMES } from '../rankList';

/**
 * Makes one board tab and returns its node. The selected mark comes first among the children, so
 * it lies behind the icon and name, and it starts hidden.
 */
function boardTab() {
  const icon = sprite(null, 56);
  const showName = sprite(null, 84, 32);
  const selected = node({ bg: 'choiceOn', pin: edges, hidden: true });
  const redDotItemView = redDot({ right: 2, top: 2 });
  const root = column({ w: 126, h: 100, bg: 'choiceOff', justify: 'center' }, [selected, icon, showName, redDotItemView]);
  return attach(root, RankMainBtn, { icon, showName, selected, redDotItemView, clickBtn: clickable(root, 0.95) }).node;
}

/**
 * Makes one side of the server switch. The mark fills the button and lies under the text, so
 * showing or hiding it changes the look without moving anything. Both marks start visible here, so
 * the view has to hide one of them.
 */
function scope(text: string) {
  const mark = node({ bg: 'choiceOn', pin: edges });
  const root = stack({ w: 140, h: 46, bg: 'choiceOff' }, [mark, label(text, { look: 'rim', size: 22 })]);
  return { root, mark, button: clickable(root, 1) };
}

export default () => {
  const tittleSprite = sprite(null, 208, 78);
  const rankLikeNumText = label('', { look: 'rim', size: 22 });
  const top = stack({ h: 150, grow: 1, bg: 'night' }, []);
  writeOn(top, column({ pin: { left: 26 } }, [tittleSprite, rankLikeNumText]));
  const here = scope('本服');
  const across = scope('跨服');
  // The lock is added to the finished cross-server button, because `scope` makes both sides alike
  // and only this one can be locked.
  const rankLockNode = across.root.add(sprite('lock', 26, 26, { pin: { left: 12 } }).node);
  const serverTabNode = row({ gap: gap.s }, [here, across]);
  // Pinned to all edges, the tower tabs lie over the whole header row instead of taking a place in
  // it. They start hidden, or they would cover the server switch and the reward button.
  const towers = tabs(TOWER_NAMES, { make: (text, box) => choice(text, { ...box, w: 60 }), pin: edges, hidden: true });
  const reward = buttonParts('main', '成就奖励', { small: true, w: 170, icon: 'icon/present/red' });
  const notArriveNode = column({ gap: gap.m, hidden: true }, [prop('trophy', 150), label('虚位以待', { look: 'rim', size: 'big' })]);
  // The empty-board note is a child of the same parent that receives the ranking lists, so it
  // stands where a list would be.
  const rankViewParent = stack({ grow: 1 }, [notArriveNode]);
  const rankItemViewMineParent = column({ h: 124, bg: 'night', pad: 8, align: 'stretch' });
  // The strip is pinned to the frame rather than laid out with the halves. It ends 4 + 104 = 108
  // above the bottom, and the frame's bottom padding of 116 keeps the board 8 clear of it. A tab
  // is 100 high, so raising that height means raising the strip and the padding too.
  const btnParent = shadeEnds(scroll({ horizontal: true, h: 104, gap: 8, pin: { left: 104, right: 14, bottom: 4 } }, []));
  const head = column({ gap: 8, align: 'stretch' }, [top, row({ h: 48 }, [serverTabNode, space(), reward, towers])]);
  const board = column({ grow: 1, gap: 8, align: 'stretch' }, [rankViewParent, rankItemViewMineParent]);
  const frame = fullScreen('排行榜', { topBar: true, double: true, theme: 'ranks', pad: [98, 14, 116, 14], gap: 8 }, [
    ...tallHalves(head, board),
    btnParent,
  ]);
  // `topBg` and `bottomBg` are the Sprites that draw the `night` backgrounds, so both nodes must
  // keep a `bg`. `boardTab` is handed over uncalled, as the view makes the tabs itself.
  return view(frame, RankMainView, {
    tittleSprite,
    rankLikeNumText,
    rankLockNode,
    serverTabNode,
    notArriveNode,
    rankViewParent,
    rankItemViewMineParent,
    btnParent,
    topBg: top.need(Sprite),
    bottomBg: rankItemViewMineParent.need(Sprite),
    rankBtnPrefab: boardTab,
    rewardBtn: reward.button,
    rewardRedDotItemView: reward.dot,
    currentServerBtn: here.button,
    crossServerBtn: across.button,
    rankCurrentServerSelectImg: here.mark,
    rankCrossServerSelectImg: across.mark,
    elementTowerRankSupportItem: attach(towers, ElementTowerRankMainSupportItem, { tabGroup: towers.group }),
  });
};
