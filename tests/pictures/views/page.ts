/*
 * Shows one view, chosen by the address, over a plain background and without a server. Fonts are
 * loaded first, then the game root is opened, and then the chosen entry of `views` is run and
 * awaited. Most entries ask the game's view controller for a pop-up; a few put nodes of their own
 * into the menu layer. At the end the name of the view is published as the global `result`, which
 * tells the script taking pictures that the view is open.
 */
import '@fontsource-variable/noto-sans-sc/index.css';
import '@fontsource-variable/noto-serif-sc/index.css';
import '@fontsource/lilita-one/index.css';
import { effects } from '../../../assets/resources/Common/effects';
import { node, wrap } from '../../../assets/resources/kit/node';
import netTexts from '../../../content/net/texts';
import uiTexts from '../../../content/ui/texts';
import { SkeletonPlayer } from '../../../src/engine/animation/skeletonPlayer';
import { director } from '../../../src/engine/director';
import { listenToPage } from '../../../src/engine/input/pageInput';
import { openStage } from '../../../src/engine/pixi/openStage';
import { HelpID } from '../../../src/ui/lists/HelpID';
import { GameViewCtrl } from '../../../src/ui/views/GameViewCtrl';
import { openGame } from './openGame';
import { openPad } from './tour';

/** Every common view, as a player sees it. `?view=` names one of these. */
const element = document.querySelector('canvas')!;
const stage = await openStage(element);
listenToPage(element);
// Fonts come in pieces by letter: what the texts need has to be there before they are measured.
const letters = `${Object.values({ ...uiTexts, ...netTexts }).join('')}正由佩戴确定要更换吗守护灵0123456789确认取消是否花费钻石立即完成建造背包已满前往整理烈焰守卫艾德里克
英雄已上阵获得金币仓库空间不足请先清理背包中的物品再回来领取本次活动的全部奖励狂战士之怒每次攻击提高度最多叠加十层今日不再提示点击空白处关闭规则说明，。？`;
await Promise.all(
  ['500 24px "Noto Sans SC Variable"', '700 24px "Noto Sans SC Variable"', '900 24px "Noto Serif SC Variable"', '24px "Lilita One"'].map(
    font => document.fonts.load(font, letters),
  ),
);
const root = await openGame();
// Stands in for the map, so that masks and transparent edges have something behind them.
root.find('GameScene/OperationCanvas')!.add(node({ w: 4000, h: 4000, bg: 'plain', tint: 0x76a850 }));
/**
 * Puts an icon into the menu layer and returns it, for a tip to use as its `clickNode`.
 */
const spot = (x: number, y: number) => {
  const made = root.find('UIScene/UICanvas/Menu')!.add(node({ w: 60, h: 60, bg: 'icon/help/white' }));
  made.setPosition(x, y);
  return made;
};

/** Each at a later moment than the one before. */
function showEffects(): void {
  const made = Object.entries(effects).map(([name, make]) => {
    const effect = node({ w: 170, h: 170, bg: 'slot' }, [make() as SkeletonPlayer]);
    return { name, effect };
  });
  root.find('UIScene/UICanvas/Menu')!.add(
    wrap(
      { w: 720, gap: 6 },
      made.map(m => m.effect),
    ),
  );
  for (const [i, { effect }] of made.entries()) {
    const player = effect.children[0].getComponent(SkeletonPlayer);
    // Effects without a skeleton player, or with an animation already set, are left as they are.
    if (!player || player.animation) continue;
    // Freezes each effect at its own moment, as a time scale of 0 stops the track where it is set:
    // the first stands at 0.06 × 2 = 0.12 seconds, the second at 0.18, the sixth at 0.42. The
    // index also counts effects that were skipped above, so those leave a gap in the row of times.
    player.setAnimation(0, 'appear').trackTime = 0.06 * (i + 2);
    player.timeScale = 0;
  }
}

const game = GameViewCtrl.Instance;
/**
 * Entries are functions so that nothing is opened, and no spot added, before one is chosen.
 * Otherwise the icons of the tips would be in every picture.
 */
const views = {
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
  toasts: async () => {
    const texts = ['英雄已上阵', '获得 128 金币', '仓库空间不足，请先清理背包中的物品，再回来领取本次活动的全部奖励'];
    await Promise.all(texts.map(text => game.showToast(text)));
    // A timer fires after the promise callbacks already waiting, so work that the toasts left to
    // those is done before the stage stops.
    await new Promise(done => setTimeout(done));
    // They would be gone before the picture is taken.
    stage.stop();
    // Moves the game on by hand, by 30 × 0.02 = 0.6 seconds. After that the toasts stand still,
    // however long the picture takes.
    for (let i = 0; i < 30; i++) director.tick(0.02);
  },
  tipLeft: () =>
    game.showCommonTipView({
      tittle: '狂战士之怒',
      desc: '每次攻击提高 <color=#8FDC55>5%</color> 攻击速度，最多叠加十层。',
      clickNode: spot(-300, -450),
    }),
  tipRight: () =>
    game.showCommonTipView({ tittle: '狂战士之怒', desc: '每次攻击提高 5% 攻击速度，最多叠加十层。', clickNode: spot(300, 300) }),
  loading: () => game.showLoading(),
  block: async () => (await game.showBlockClickView())?.showArrow(0, 70),
  white: () => game.showWhiteView(),
  window: () => game.showMailView(),
  page: () => game.showShopView(),
  effects: () => showEffects(),
  tour: () => openPad(root),
} as const;

/**
 * Only a missing parameter falls back to `confirm`. An unknown or empty name finds no function,
 * the call below throws, and `result` is never set.
 */
const view = new URLSearchParams(location.search).get('view') ?? 'confirm';
// Has to come before the view is opened: `toasts` stops the stage again, and a later start would
// let its toasts run on.
stage.start();
await views[view as keyof typeof views]();
Object.assign(globalThis, { stage, root, game, result: view });
