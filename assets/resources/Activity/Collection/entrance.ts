/*
 * Builds the node trees for festival entrance pages, festival screens and preview cards, and
 * attaches view components to them. The component classes come in as arguments, so one layout
 * serves several sets of views. `entranceList` passes its list a factory, so a banner is built
 * when that factory is called with a kind. `entranceScreen` adds a stack to what `festivalScreen`
 * makes, and `previewWindow` frames a card from `previewCard`. Both also work without content and
 * return the stack as `viewParent`, so that a caller can fill it later.
 */
import type { BannerKind } from '#activities/collection/banners';
import type { EntranceBanner, EntranceList } from '#activities/collection/EntranceList';
import type { Festival } from '#activities/collection/festivals';
import { PictureBelow } from '#activities/collection/PictureBelow';
import type { PreviewCard } from '#activities/collection/PreviewCard';
import { themeOfFestival } from '#art/folders/festivals';
import type { Theme } from '#art/scenes/themes';
import { pictureAt } from '#engine/assets/picture';
import type { ComponentType } from '#engine/component';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { button, clickable, redDot } from '#kit/buttons';
import { fullScreen, popup } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { scroll } from '#kit/lists';
import { attach, type Child, column, edges, free, node, type Picture, row, signOf, stack, wrap } from '#kit/node';
import { banner, scenePath } from '#kit/scenes';
import { goodsFrame, label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { appearClip } from '#resources/Common/shows/entrance';
import { Enlarged } from '#ui/views/Enlarged';
import { extraHeight } from '#ui/views/extraHeight';
import { pageContentWidth } from '#ui/views/PageWidth';

/** Number of banners on an entrance page. On a long phone they share the extra height. */
const BANNER_COUNT = 5;

/** A banner on an entrance page. The lottery's banner is larger and has a line to itself. */
function entranceBanner(Banner: ComponentType<EntranceBanner>, kind: BannerKind): EntranceBanner {
  const isMain = kind === 'lottery';
  const tittleText = label('', { look: 'gold', size: isMain ? 54 : 40, w: 330, align: 'left' });
  const descText = label('', { look: 'rim', size: 22, w: 330, align: 'left' });
  const timerView = countdown();
  const redDotItemView = redDot({ right: 2, top: 0 });
  const words = column({ pin: { left: 28 }, gap: isMain ? gap.m : gap.xs, align: 'start' }, [tittleText, descText, timerView]);
  // Base height before the share of extra height is added. With 100 of extra height the function
  // given to `Enlarged` answers 166 + 100 / 5 = 186 for an ordinary banner and 260 + 20 = 280 for
  // the lottery's.
  const height = isMain ? 260 : 166;
  // The words have a node of their own because `Enlarged` receives it as `content`. The red dot
  // stays outside it, directly on the root.
  const content = node({}, [words]);
  // The lottery's width is two ordinary banners plus 10, the gap of the `wrap` in `entranceList`.
  // If that gap changes, this 10 must change with it, or the lottery no longer lines up with the
  // pairs below it.
  const root = free({ name: kind, w: isMain ? 2 * pageContentWidth + 10 : pageContentWidth, h: height, bg: 'night' }, [
    content,
    redDotItemView,
  ]);
  // On double-width pages banners grow 1.48 times, the most that keeps the last line's frame visible.
  attach(root, Enlarged, { content, times: 1.48, height: () => height + extraHeight() / BANNER_COUNT });
  appearClip(root, 'appear', [root]).playOnLoad = true;
  // `bg` is the Sprite on the root itself, so the view changes the banner's background in place
  // and needs no extra picture node.
  return attach(root, Banner, {
    bg: root.need(Sprite),
    tittleText,
    descText,
    timerView,
    redDotItemView,
    clickBtn: clickable(root, 0.97),
  });
}

/** A festival's name over its banners. */
export function entranceList(List: ComponentType<EntranceList>, Banner: ComponentType<EntranceBanner>, festival: Festival): EntranceList {
  const { key } = festival;
  const banners = wrap({ gap: 10, self: 'stretch' });
  const festivalName = row({ h: 76, gap: gap.l, justify: 'center' }, [
    sprite('line', 150, 6),
    label(languages[`festival_${key}_name`], { look: 'gold', size: 56 }),
    sprite('line', 150, 6),
  ]);
  // The picture is fetched first because the node below takes its width and height from it, which
  // keeps the proportions of each festival's scene.
  const frame = pictureAt(scenePath('sight', themeOfFestival(festival)));
  const picture = node({ w: frame.width, h: frame.height, bg: frame, pin: { bottom: 0 } });
  const list = scroll({ grow: 1, pad: [4, 0] }, [banners]);
  // The picture comes before the list so that the banners lie over it. Both share one stack, and
  // `PictureBelow` gets the two nodes to arrange them against each other.
  const room = stack({ grow: 1, align: 'stretch' }, [picture, list]);
  attach(room, PictureBelow, { list: banners, picture });
  const root = column({ pin: edges, gap: gap.xs, align: 'stretch' }, [festivalName, room]);
  // The list starts empty. The view adds banners to `itemParent` by calling `itemPrefab` with a
  // kind, and the kind settles both the size and the node name.
  return attach(root, List, { itemParent: banners, itemPrefab: (kind: BannerKind) => entranceBanner(Banner, kind) });
}

/** A screen below the top bar. `look` picks the background; without it the view sets `scenery`. */
export function festivalScreen(children: readonly Child[], look?: Theme) {
  const frame = fullScreen('', { theme: look, untitled: true, double: true, pad: [6, 14, 100, 14] }, children);
  // With a look, the background is the first child that `fullScreen` made, so this relies on the
  // order of its children. Without one, an empty node is put in at index 0, behind the content,
  // and its new Sprite waits for a picture.
  const scenery = look ? frame.root.children[0].need(Sprite) : frame.root.add(node({ pin: edges }), 0).addComponent(Sprite);
  return { frame, scenery };
}

/** A festival's screen. `viewParent` takes further views; `content` is the first. */
export function entranceScreen(content?: Child, look?: Theme) {
  const viewParent = stack({ grow: 1 }, [content]);
  return { ...festivalScreen([viewParent], look), viewParent };
}

/**
 * Each highlight starts from the same width of 100 and grows by the same factor, so the four in a
 * row share the card evenly whatever their texts.
 */
function highlight(picture: Picture, text: string) {
  return column({ grow: 1, w: 100, bg: 'night', pad: [14, 0], gap: gap.s }, [
    sprite(signOf(picture), 72),
    label(text, { look: 'rim', size: 22 }),
  ]);
}

/**
 * Shared by the card and the window's stack, so the window has its full height even when the card
 * is added later.
 */
const PREVIEW_HEIGHT = 570;

export function previewCard(Card: ComponentType<PreviewCard>, festival: Festival): PreviewCard {
  const { key, ticket } = festival;
  const title = languages[`festival_${key}_name`];
  const subtitle = languages[`festival_${key}_motto`];
  const timeView = countdown();
  const jumpBtn = button('main', languages.common_jump_imd, { w: 260, h: 72 });
  // The lock row and the jump button share one stack at the foot of the card. The lock starts
  // hidden, so until the view decides otherwise the card looks open.
  const lock = row({ gap: gap.s, hidden: true }, [sprite('lock', 34), label('距离开启', { look: 'rim' }), timeView]);
  const root = column({ w: 628, h: PREVIEW_HEIGHT, gap: gap.m, align: 'stretch' }, [
    banner(themeOfFestival(festival), { title, subtitle, h: 330 }),
    row({ gap: gap.m }, [
      highlight(goodsFrame(ticket), languages[`festival_${key}_lottery`]),
      highlight('icon/calendar/paper', '签到好礼'),
      highlight('icon/podium/gold', '积分排行'),
      highlight('icon/shop/gold', '兑换英雄'),
    ]),
    stack({ grow: 1 }, [lock, jumpBtn]),
  ]);
  // The button goes in twice: as `jumpBtn` for its clicks and as `unlock`, its node, which the
  // view can show or hide as the counterpart of `lock`.
  return attach(root, Card, { timeView, jumpBtn, lock, unlock: jumpBtn.node });
}

export function previewWindow(card?: PreviewCard) {
  const viewParent = stack({ h: PREVIEW_HEIGHT }, [card]);
  return { frame: popup('活动预告', {}, [viewParent, closeHint()]), viewParent };
}
