/*
 * Builds the top bar: the player's face and standing on the left, the currencies on the right, a
 * shade behind them and an alarm below. Small builders make one group each and return the nodes
 * along with the labels and buttons inside. The default export puts the groups in place and hands
 * these pieces to `TopView`, which finds them by field name. The flashes come last, as they need
 * the icons to be in their pills already.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import type { Component } from '#engine/component';
import { ImageLoader } from '#framework/content/ImageLoader';
import { button, clickable, overMap, redDot } from '#kit/buttons';
import { attach, column, edges, free, node, row, shield, stack } from '#kit/node';
import { goodsFrame, label, sprite } from '#kit/show';
import { pb } from '#protocol/pb';
import { MapCover } from '#ui/helpers/MapCover';
import { TopBarShade } from '#ui/topBar/TopBarShade';
import { TopBarWidth } from '#ui/topBar/TopBarWidth';
import { TopView } from '#ui/topBar/TopView';
import { TopViewCurrencyView } from '#ui/topBar/TopViewCurrencyView';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { BothLooks } from '#ui/views/BothLooks';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';
import { maxWindowScale } from '#ui/views/WindowSize';
import { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { currencyPill } from '../currencyPill';
import { menuTop } from '../entry';

/**
 * Dims to 120 and returns to full within 0.8 seconds, over and over. The empty path means the node
 * that holds the animation.
 */
const dangerClip = new Clip({
  name: 'danger',
  wrapMode: WrapMode.Loop,
  tracks: [track('', 'opacity', [0, 255], [0.4, 120], [0.8, 255])],
});

/** A flash on a counter when an item arrives there. */
const hit = new Clip({
  name: 'Hit_idle',
  tracks: [track('', 'scale', [0, 0.4], [0.12, 1.2, 'sineOut'], [0.3, 0.6]), track('', 'opacity', [0, 255], [0.12, 255], [0.3, 0])],
});
/**
 * Adds the spark beside the icon, not inside it, so that the icon's own scale doesn't change the
 * flash. The icon must have a parent by then.
 */
function flash(icon: Component): ClipAnimation {
  const spark = sprite('spark', 64, 64, { pin: {}, hidden: true });
  icon.node.parent!.add(spark.node);
  return attach(spark, ClipAnimation, { clips: [hit] });
}

/** The player's face in a golden frame. */
function head() {
  // The frame is 100 wide and the face 86, so a border of 7 stays in sight on each side.
  const headFrame = sprite('quality5', 100);
  const headIcon = sprite(null, 86);
  const root = stack({ w: 100, h: 100 }, [headFrame, headIcon]);
  const clickBtn = overMap(clickable(root, 0.96));
  const imageLoader = attach(headIcon, ImageLoader, { renderSprite: headIcon });
  return attach(root, CommonHeadIcon, { headFrame, headIcon, clickBtn, imageLoader });
}

/** Level, power and experience. */
function standing() {
  // This label isn't placed here. The caller sets it on a plate below the face.
  const levelLabel = label('', { look: 'rim', size: 20 });
  const fightingLabel = label('', { look: 'gold', size: 32 });
  const expBar = sprite('bar', 176, 20, { tint: 'lime' });
  expBar.fill = 'horizontal';
  const expTxt = label('', { look: 'rim', size: 20 });
  const expNode = stack({ w: 176, h: 20, bg: 'barBack' }, [expBar, expTxt]);
  const levelBreakBtn = button('main', '突破等级', { small: true, w: 150, h: 40 });
  const levelBreakNode = stack({ hidden: true }, [levelBreakBtn]);
  const power = row({ gap: 4 }, [sprite('icon/crossed-swords/gold', 32), fightingLabel]);
  const userPlate = column({ gap: 4, align: 'start', w: 190, h: 92, justify: 'center' }, [power, expNode, levelBreakNode]);
  return { userPlate, levelLabel, fightingLabel, expBar, expTxt, expNode, levelBreakBtn, levelBreakNode };
}

/**
 * Two pills of 170 and a gap of 10 make 350, the width of the row beneath. The pills' left padding
 * of 2 puts their buy buttons at 2 and at 180 + 2 = 182, exactly where the two shields of
 * `maskBtn` lie. Whoever changes a pill's width, gap or padding must move the shields too.
 */
function currencyRow() {
  const coin = currencyPill(goodsFrame(pb.PROP_ID.PROP_ID_COIN));
  // Arriving gems make the icon swell around this scale.
  const gem = currencyPill(goodsFrame(pb.PROP_ID.PROP_ID_GEM), 0.8);
  const currencyParent = row({ w: 350, h: 44, bg: 'pill', justify: 'center', gap: 0 });
  // Blocks taps on the two pictures that open a shop.
  const maskBtn = free({ pin: { left: 0, top: 0 }, w: 350, h: 42, hidden: true }, [
    shield(node({ w: 44, h: 42, pin: { left: 2, top: 0 } })),
    shield(node({ w: 44, h: 42, pin: { left: 182, top: 0 } })),
  ]);
  const root = column({ gap: 6, pin: { right: 10, top: 12 } }, [row({ gap: 10 }, [coin, gem]), currencyParent, maskBtn]);
  const parts = { currencyParent, coinCurrency: coin.item, diamondCurrency: gem.item };
  return { root, coin, gem, maskBtn, topCurrencyView: attach(root, TopViewCurrencyView, parts) };
}

/**
 * Position of the alarm, from the middle of the top bar's lower edge. On a phone it is below the name of a place, on a wide screen beside
 * the name, where it covers no fighter.
 */
const alarmPlaces = { phone: { x: 0, y: -130 }, wide: { x: 574, y: -10 } };
/**
 * The root is an empty point on the top bar's lower edge, and `arrange` moves and scales the
 * banner inside it. The caller gets both: the root to place, the banner to show.
 */
function alarm() {
  const warning = stack({ bg: 'bandRed', pad: [8, 120], hidden: true }, [label('强敌来袭', { look: 'title', size: 30 })]);
  attach(warning, ClipAnimation, { clips: [dangerClip], defaultClip: dangerClip });
  const root = free({ w: 0, h: 0, pin: { top: topBarHeight } }, [warning]);
  const arrange = (isWide: boolean): void => {
    Object.assign(warning, alarmPlaces[isWide ? 'wide' : 'phone'], { scale: maxWindowScale() });
  };
  attach(root, BothLooks, { arrange });
  return { root, warning };
}

export default () => {
  const selfCommonHeadIcon = head();
  // `player` gathers the remaining parts of `standing` and is spread into the view below, so a
  // field renamed there must be renamed in `TopView` too.
  const { userPlate, levelLabel, ...player } = standing();
  const { root: currencies, coin, gem, maskBtn, topCurrencyView } = currencyRow();
  const userTitleRed = redDot({ right: -2, top: -4 });
  const levelPlate = stack({ bg: 'tag', pad: [1, 10], pin: { bottom: 0 } }, [levelLabel]);
  const face = stack({ w: 100, h: 112 }, [selfCommonHeadIcon, levelPlate, userTitleRed]);
  const { root: warningLine, warning } = alarm();
  const playerRow = row({ gap: 10, pin: { left: 12, top: 12 } }, [face, userPlate]);
  // The shade is left out here, so it keeps reaching to the edges of the bar.
  for (const held of [playerRow, currencies, warningLine]) attach(held, SaveAreaComponent, {});
  for (const cover of [playerRow, currencies]) attach(cover, MapCover, {});
  const shade = attach(node({ bg: 'fadeDown', pin: edges }), TopBarShade, {});
  // Anchors on the outer sides keep the right edge of the currencies and the left edge of the
  // plate in place if either is scaled.
  currencies.setAnchor(1, 0.5);
  userPlate.setAnchor(0, 0.5);
  // Later children are drawn on top: the shade lies at the back, the alarm in front.
  const root = free({ h: menuTop, pin: { left: 0, right: 0, top: 0 } }, [shade, playerRow, currencies, warningLine]);
  attach(root, TopBarWidth, { currencies, userPlate });
  return attach(root, TopView, {
    ...player,
    levelLabel,
    levelPlate,
    selfCommonHeadIcon,
    userTitleRed,
    topCurrencyView,
    shade,
    maskBtn,
    userBtn: overMap(clickable(userPlate, 1)),
    coinBtn: coin.buyBtn,
    coinNode: coin.item.icon.node,
    coinAnim: flash(coin.item.icon),
    coinLabel: coin.count,
    diamondBtn: gem.buyBtn,
    diamondNode: gem.item.icon.node,
    diamondAnim: flash(gem.item.icon),
    diamondLabel: gem.count,
    jingjienode: warning,
  });
};
