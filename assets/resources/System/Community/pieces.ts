/*
 * Shared pieces of the community windows: tabs over a sheet, centred text, benefit rows, a frame
 * for loaded pictures and the task row. `communityTabs` and `qrFrame` return a finished component,
 * whereas `communityTask` returns bare parts so that each window can attach its own item class.
 * The bare import of `#art/folders/all` is there for what that module does when it loads.
 */
import { pictureAt } from '#engine/assets/picture';
import { ImageLoader } from '#framework/content/ImageLoader';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { bar } from '#kit/controls';
import { tabbed } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { attach, column, row, stack } from '#kit/node';
import { type Look, scenePath } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { tab, tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { CommunityTabs } from '#social/community/CommunityTabs';
import '#art/folders/all';
import type { Node } from '#engine/node';
import type { Child, Picture } from '#kit/node';

/** Tabs over one sheet. The tab with the index `leading` is shown first. */
export function communityTabs(pages: readonly (readonly [text: string, children: readonly Child[]])[], leading = 0): CommunityTabs {
  const strip = tabs(
    pages.map(([text]) => text),
    { make: (text, box) => tab(text, { ...box, w: 110 }) },
  );
  // This moves the tab on the strip and nothing else: `redDots` and `panels` keep the order of
  // `pages`. With five pages and `leading` 4 the player sees the tabs 4, 0, 1, 2, 3, yet index 4
  // still means the fifth page. At least one page is needed, or there is no tab to move.
  strip.tabs[leading].root.siblingIndex = 0;
  // All panels start hidden, and `CommunityTabs` gets them to show the chosen one.
  const panels = pages.map(([, children]) => column({ grow: 1, gap: 16, justify: 'center', hidden: true }, children));
  return attach(tabbed(strip, {}, panels), CommunityTabs, { group: strip.group, redDots: strip.tabs.map(({ dot }) => dot), panels });
}

export const paragraph = (text: string) => label(text, { w: 520, wrap: true, align: 'center', lineHeight: 36 });

/** A row that describes one benefit. */
export const benefit = (icon: Picture, title: string, text: string): Node =>
  row({ h: 92, bg: 'card', pad: [0, 18], gap: 16, self: 'stretch' }, [
    stack({ w: 68, h: 68, bg: 'disc' }, [sprite(icon, 46)]),
    column({ align: 'start', gap: 2 }, [label(title, { look: 'bold', size: 26 }), label(text, { colour: 'soft', size: 'small' })]),
  ]);

const vipIcons = ['icon/present/red', 'icon/key/gold', 'icon/chat-bubble/blue', 'icon/cut-diamond/buttonGreen'] as const;
/**
 * Icons count from 0 and the texts from 1, so the first icon goes with
 * `native_vip_pop_small_title1`. A further icon needs a title and a content text with the next
 * number.
 */
export const vipBenefits = (): Node[] =>
  vipIcons.map((icon, i) =>
    benefit(icon, languages[`native_vip_pop_small_title${i + 1}`], languages[`native_vip_pop_small_content${i + 1}`]),
  );

/** A frame for a picture from the network. The theme's picture shows until the download is done. */
export function qrFrame(look: Look, size: number): ImageLoader {
  // The sprite starts with this picture and the loader gets it as its default too, so both agree
  // before a download.
  const defaultSpriteFrame = pictureAt(scenePath('banner', look));
  // The picture is 28 smaller than the frame, which leaves a golden border: a frame of 280 holds a
  // picture of 252.
  const renderSprite = sprite(defaultSpriteFrame, size - 28);
  return attach(stack({ w: size, h: size, bg: 'cardGold' }, [renderSprite]), ImageLoader, {
    renderSprite,
    defaultSpriteFrame,
  });
}

/** The root and the parts of a `CommunityTaskRow`. */
export function communityTask(unfinishedNode: Node) {
  const taskDesc = label('', { look: 'bold', w: 250, align: 'left' });
  const progress = bar(230, { h: 22 });
  const rewardContainer = rewardStrip({ size: 72, room: 174 });
  // This button, the tick and `unfinishedNode` stand for the three states of a task and share one
  // stack 120 wide. None is hidden here, so the item class has to choose which one shows.
  const claimBtn = button('take', languages.common_btn_reward, { small: true });
  const receivedTick = sprite('check', 48).node;
  const root = row({ h: 104, bg: 'card', pad: [0, 16], gap: gap.m }, [
    column({ grow: 1, gap: gap.s, align: 'start' }, [taskDesc, progress]),
    rewardContainer,
    stack({ w: 120 }, [unfinishedNode, claimBtn, receivedTick]),
  ]);
  // The names must match the fields of the item classes, since callers pass this object on as it
  // is. The progress control is split into its label and its bar for that reason.
  const parts = {
    taskDesc,
    taskProgress: progress.label,
    taskProgressBar: progress.bar,
    rewardContainer,
    unfinishedNode,
    claimBtn,
    receivedTick,
  };
  return { root, parts };
}
