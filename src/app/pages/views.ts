/*
 * Turns a table of scenes into pages that each open the game and then run one scene on its root
 * node. Most scenes only ask the view controller for a popup with sample texts; others add their
 * own nodes to the menu layer, which exists only once the game is open. The effects and toasts are
 * also frozen partway, so that they can be looked at.
 */
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import { node, wrap } from '#kit/node';
import { effects } from '#resources/Common/effects';
import { HelpID } from '#ui/lists/HelpID';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { openGame } from './game';
import { standStillAfter } from './scene';
import { openPad } from './tour';

const game = GameViewCtrl.Instance;

/** Adds a node that can be tapped. `x` and `y` are relative to the middle of the screen. */
function spot(root: Node, x: number, y: number): Node {
  // The tip scenes pass this node as `clickNode`, one to the left and above the middle, one to the
  // right and below if y points up.
  const made = root.find('UIScene/UICanvas/Menu')!.add(node({ w: 60, h: 60, bg: 'icon/help/white' }));
  made.setPosition(x, y);
  return made;
}

/** Shows all effects at once. Each one is paused a little later in its animation than the previous one. */
function showEffects(root: Node): void {
  const made = Object.values(effects).map(make => node({ w: 170, h: 170, bg: 'slot' }, [make() as SkeletonPlayer]));
  root.find('UIScene/UICanvas/Menu')!.add(wrap({ w: 720, gap: 6 }, made));
  for (const [i, effect] of made.entries()) {
    const player = effect.children[0].getComponent(SkeletonPlayer);
    // Effects without a player, or with an animation already running, are left as they are.
    if (!player || player.animation) continue;
    // The first effect stops at 0.12 seconds, the sixth at 0.42. The time must be set by hand,
    // since a time scale of 0 keeps the player from advancing.
    player.setAnimation(0, 'appear').trackTime = 0.06 * (i + 2);
    player.timeScale = 0;
  }
}

async function showToasts(): Promise<void> {
  const texts = ['英雄已上阵', '获得 128 金币', '仓库空间不足，请先清理背包中的物品，再回来领取本次活动的全部奖励'];
  // Each toast is awaited before the next is requested, which keeps them in the order of the list.
  for (const text of texts) await game.showToast(text);
  await new Promise(done => setTimeout(done, 300));
  // Plays half a second of game time in steps of 0.02, after which every tick passes 0 and the
  // toasts stay as they are.
  standStillAfter(0.5);
}

const desc = '每次攻击提高 <color=#8FDC55>5%</color> 攻击速度，最多叠加十层。';
const scenes: Readonly<Record<string, (root: Node) => unknown>> = {
  confirm: () =>
    game.showConfirmPopup({
      richContent: '是否花费 <color=#EC4C48>200</color> 钻石，立即完成建造？',
      todayNotTipTimeKey: 'PUB_SKIP_ANIM_TIP',
    }),
  ask: () => game.showConfirmPopup({ content: '背包已满，是否前往整理？', clickEmptyEnabled: true, okTxt: '前往整理' }),
  network: () =>
    game.showNetworkConfirmPopup({ title: '温馨提示', content: '网络连接已断开，请检查网络后重试', hideCancel: true, isMask: true }),
  change: () => game.showChangeConfirmPopupView({ Name: '烈焰守卫', heroData: { HeroName: '艾德里克' } }),
  team: () => game.showCommonTeamLessTipView({ tip: '当前上阵英雄不足，是否继续战斗？' }),
  help: () => game.showCommonHelpView(HelpID.GUILD),
  toasts: showToasts,
  tipLeft: root => game.showCommonTipView({ tittle: '狂战士之怒', desc, clickNode: spot(root, -300, -450) }),
  tipRight: root => game.showCommonTipView({ tittle: '狂战士之怒', desc, clickNode: spot(root, 300, 300) }),
  loading: () => game.showLoading(),
  // The arrow belongs to the view, so it can only be shown after the view has been awaited;
  // without a view, nothing more happens.
  block: async () => (await game.showBlockClickView())?.showArrow(0, 70),
  effects: showEffects,
  tour: openPad,
};

/** Pages that show each common view like in the game. */
export const views = Object.fromEntries(Object.entries(scenes).map(([name, show]) => [name, async () => show(await openGame())]));
