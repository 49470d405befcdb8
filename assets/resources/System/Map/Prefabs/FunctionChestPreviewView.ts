/*
 * Builds the window in which a found chest is shown and opened. The chest's player gets its
 * motions by name, the strips and labels start empty, and the nodes that change are handed to
 * FunctionChestPreviewView under the names it uses. Title, chest and card stand in one column, so
 * one clip on `stage` can bring them in together.
 */
import { chests } from '#content/map/looks';
import { button } from '#kit/buttons';
import { heading, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { column, free, row, shield, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap, type Quality } from '#kit/theme';
import { appearClip, pulse } from '#resources/Common/shows/entrance';
import { chestShow, type VesselMotions } from '#resources/Common/shows/openings';
import { cued } from '#resources/Common/shows/show';
import { largeWindow, view } from '#resources/Common/view';
import { FunctionChestPreviewView } from '#world/functionChests/FunctionChestPreviewView';

/** Chest quality by unit id, matching the chest's look on the map. All others are golden. */
const qualities = { [chests.monsterChest.id]: 4, [chests.fineChest.id]: 3 } as const;

export default () => {
  // Makes one pair of motions, with the unit id added to both names. A unit 12 would give `idle12`
  // and `open12`; without a unit the names are plain `idle` and `open`, and the quality is left to
  // the defaults.
  const motions = (m: VesselMotions, quality?: Quality, unit = '') => ({
    [`idle${unit}`]: m.found(quality),
    [`open${unit}`]: cued(m.open(quality), 'burst', 'lit'),
  });
  // The plain pair is merged with one pair for each entry of `qualities`. The ids in the names
  // keep the pairs from overwriting one another, so a further special chest needs only an entry
  // there.
  const spine = chestShow(5, { h: 320 }, m =>
    Object.assign(motions(m), ...Object.entries(qualities).map(([unit, quality]) => motions(m, quality, unit))),
  );
  const hLayout = rewardStrip({ size: 96, gap: gap.l, justify: 'center' });
  const content = rewardStrip({ size: 96, gap: gap.m, columns: 5 });
  const btnClaim = button('main', '开启', { w: 240 });
  const btnDirectClaim = button('other', '直接开启', { w: 230 });
  const btnWatchAd = button('main', '看视频领双倍', { w: 270, icon: 'icon/clapperboard/paper' });
  const activateNoAdBtn = button('other', '开通免广告', { small: true, w: 180 });
  const leftCountTxt = label('', { look: 'count', colour: 'gold' });
  const title = label('发现宝箱', { look: 'gold', size: 56 });
  const card = column({ w: 620, bg: 'popup', pad: 22, gap: gap.l }, [
    sheet({ self: 'stretch', pad: [16, 14, 22, 14] }, [heading('开启后可获得'), hLayout, content]),
    row({ gap: gap.s }, [label('今日还可开启', { colour: 'cream' }), leftCountTxt]),
    row({ gap: gap.l }, [btnClaim, btnDirectClaim, btnWatchAd]),
    activateNoAdBtn,
  ]);
  const prizes = rewardStrip({ size: 104, gap: gap.m });
  // The strip of prizes hangs on a node without width or height, in the same stack as the chest.
  const flight = free({ w: 0, h: 0 }, [prizes]);
  // Darkens the map behind the chest.
  const shade = sprite('glow', 1100, 900, { tint: 'black', opacity: 220, pin: { y: 190 } });
  const stage = column({ gap: gap.s }, [shade, title, stack({ h: 320 }, [spine, flight]), card]);
  appearClip(stage, 'FunctionChestPreviewView_appear', [spine, title, card]);
  const itemAnimation = pulse(stage, 'FunctionChestPreviewView_idle', title, 1.05);
  const parts = {
    spine,
    hLayout,
    content,
    btnClaim,
    btnDirectClaim,
    btnWatchAd,
    activateNoAdBtn,
    leftCountTxt,
    itemAnimation,
    title,
    card,
    prizes,
    flight,
  };
  return view({ root: largeWindow(shield(column({}, [stage]))) }, FunctionChestPreviewView, parts);
};
