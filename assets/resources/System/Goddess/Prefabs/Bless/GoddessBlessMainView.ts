/*
 * Builds the main screen for blessings: an altar with the worn blessing beside two attribute
 * sections, and below them the collection grid and the summon buttons. Grid cells come from
 * listItem, while the sections and the summon panel come from the helpers shared with the other
 * blessing windows. The tree is attached directly to GoddessBlessMainView, which gets the parts it
 * must fill or switch.
 */
import { pictureAt } from '#engine/assets/picture';
import type { GoddessBlessItemData } from '#heroes/growth/goddess/GoddessBlessItemData';
import { GoddessBlessMainItemView, GoddessBlessMainView } from '#heroes/growth/goddess/GoddessBlessMainView';
import { button, clickable } from '#kit/buttons';
import { bar } from '#kit/controls';
import { halves } from '#kit/frames';
import { bobbing } from '#kit/heroes';
import { itemView } from '#kit/items';
import { grid } from '#kit/lists';
import { attach, column, edges, free, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { attrSection, COLLECTED_TITLE, summonPanel, WORN_TITLE } from '#resources/System/Goddess/blessings';
import { halo, sparkle } from '#resources/System/Team/pieces';

/**
 * Each cell is built with all its states present: both bars, both discs, the rise arrow and the
 * compose tag. None of them is hidden here, so the item view has to choose which ones show for its
 * data.
 */
function listItem(): GoddessBlessMainItemView {
  const propView = itemView({ size: 108, pin: { top: 4 } });
  const level = label('', { look: 'count', size: 20 });
  const count = label('', { look: 'count', size: 20 });
  const blue = bar(92, { h: 22, colour: 'sky' });
  const green = bar(92, { h: 22 });
  // The green bar is fixed at full. That is why the view gets its root node, to show or hide,
  // while for the blue bar it gets the bar itself, whose progress can change.
  green.bar.progress = 1;
  const blueTittleImg = sprite('discBlue', 36).node;
  const greenTittleImg = sprite('discGreen', 36).node;
  // The 1 by 1 holder carries the pin and the sprite inside it bobs, so the movement doesn't
  // disturb the placement. The altar's slot uses the same arrangement.
  const levelUpTip = free({ w: 1, h: 1, pin: { right: 16, top: 18 } }, [bobbing(sprite('rise', 34).node, 3)]);
  const canCompose = stack({ bg: 'tagGreen', pad: [1, 10], pin: { top: 80 } }, [label('可合成', { look: 'rim', size: 20 })]);
  // The green bar follows the blue one in its stack and covers it when both show; the count comes
  // last so that it stays readable over either.
  const root = stack({ name: 'blessing', w: 116, h: 148 }, [
    propView,
    stack({ pin: { right: 0, bottom: 7 } }, [blue, green, count]),
    stack({ pin: { left: -2, bottom: 0 } }, [blueTittleImg, greenTittleImg, level]),
    levelUpTip,
    canCompose,
  ]);
  return attach(root, GoddessBlessMainItemView, {
    propView,
    level,
    count,
    levelUpTip,
    canCompose,
    blueTittleImg,
    greenTittleImg,
    blueProgress: blue.bar,
    greenProgress: green.root,
  });
}

export default () => {
  // Starts hidden, which leaves the faint wings in the slot visible until a blessing is shown
  // there.
  const blessProp = itemView({ size: 196, hidden: true });
  const slot = stack({ name: 'slot', w: 188, h: 188, bg: 'slotNight' }, [
    sprite('icon/angel-wings/steel', 112, 112, { opacity: 110 }),
    blessProp,
  ]);
  const altar = stack({ w: 300, h: 430 }, [
    halo(500, 'sky', { pin: { bottom: 240 }, opacity: 170 }),
    sprite(pictureAt('System/Pub/Textures/quality/7'), 300, 114, { pin: { bottom: 24 } }),
    free({ w: 1, h: 1, pin: { bottom: 246 } }, [bobbing(slot)]),
  ]);
  // Both sections share this look and differ only in height. The constant assertion keeps bg as a
  // literal type instead of widening it to string.
  const panel = { bg: 'glass', pad: [10, 6] } as const;
  const lineUpAttrs = attrSection(WORN_TITLE, 'dark', { ...panel, h: 142 });
  const collectAttrs = attrSection(COLLECTED_TITLE, 'dark', { ...panel, h: 226 });
  // Two sparkles are pinned at 100 and 150 from the top of the collection section. They are added
  // after the section has been built, so they come after its rows, and the view gets them as an
  // array to play together.
  const collectEffects = [100, 150].map(top => sparkle(320, { pin: { top } }));
  for (const effect of collectEffects) collectAttrs.node.add(effect.node);

  const blessCollectCount = label('', { look: 'rim', size: 26 });
  const attrBtn = button('other', '属性总览', { small: true, w: 140 });
  // The grid grows to fill the row around it, whose height is fixed at 324, so a longer collection
  // doesn't push the summon buttons down.
  const listView = grid<GoddessBlessItemData>(listItem, { grow: 1, gap: 6, cellGap: 8, padStart: 8 });
  const summons = summonPanel();
  const stage = row({ grow: 1, gap: gap.m }, [altar, column({ grow: 1, gap: gap.m, align: 'stretch' }, [lineUpAttrs, collectAttrs])]);
  const bottomPanel = column({ bg: 'popup', pad: [20, 20, 20, 20], gap: gap.m, align: 'stretch' }, [
    row({ gap: gap.s, pad: [0, 8] }, [sprite('icon/angel-wings/gold', 36), blessCollectCount, space(), attrBtn]),
    row({ h: 324, bg: 'well', pad: [2, 6], align: 'stretch' }, [listView]),
    summons,
  ]);
  // The screen is pinned to the edges of its parent, and halves divides it between the stage and
  // the bottom panel.
  const root = column({ pin: edges, align: 'stretch', gap: gap.m }, halves(stage, bottomPanel));
  // The click area is the slot and not the blessing inside it, so the altar still reacts while
  // blessProp is hidden.
  return attach(root, GoddessBlessMainView, {
    blessProp,
    blessPropBtn: clickable(slot),
    lineUpAttrs,
    collectAttrs,
    collectEffects,
    blessCollectCount,
    attrBtn,
    listView,
    summonPanel: summons,
  });
};
