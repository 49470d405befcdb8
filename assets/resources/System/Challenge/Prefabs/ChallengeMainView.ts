/*
 * Builds the challenge screen: a list of mode cards, a strip of foot tabs and a camp scene of
 * three heroes that starts hidden. The list takes `card` as its row factory, and a card in turn
 * holds two `figureRow`s. Cards are built without data, and their changing parts go to
 * `ChallengeMainItemView`, while the list, the camp and the tab group go to `ChallengeMainView`.
 */
import { heroes } from '#content/world';
import { Sprite } from '#engine/widgets/sprite';
import { buttonParts } from '#kit/buttons';
import { figure } from '#kit/figure';
import { enlarged, fullScreen } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, edges, node, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { footTabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import type { ChallengeItemData } from '#modes/challenge/ChallengeItemData';
import { ChallengeMainDescItem, ChallengeMainItemView } from '#modes/challenge/ChallengeMainItemView';
import { ChallengeMainView } from '#modes/challenge/ChallengeMainView';
import { view } from '#resources/Common/view';

/**
 * Shared by a card's picture and the veil over it, so that the two cover the same area. The card
 * is 226 + 98 = 324 high: 8 above the picture, 226 for it and 90 below for the figures and the
 * button.
 */
const PICTURE_HEIGHT = 226;

/**
 * The row has two value labels, a small dim one and a large gold one. Both start empty, and
 * `ChallengeMainDescItem` gets them to fill.
 */
function figureRow(): ChallengeMainDescItem {
  const tittleText = label('', { colour: 'sky', size: 22 });
  const valueNormalText = label('', { look: 'rim', size: 22, colour: 'dim' });
  const valueNumText = label('', { look: 'count', size: 30, colour: 'gold' });
  return attach(row({ gap: gap.s }, [tittleText, valueNormalText, valueNumText]), ChallengeMainDescItem, {
    tittleText,
    valueNormalText,
    valueNumText,
  });
}

function card(): ChallengeMainItemView {
  // The width follows from the left and right pins. The sprite has no picture yet and is handed
  // over as `bg`.
  const bg = node({ h: PICTURE_HEIGHT, pin: { left: 8, right: 8, top: 8 } }).addComponent(Sprite);
  const tittle = sprite(null, 243, 58, { pin: { left: 22, top: 22 } });
  const lootDesc = label('', { look: 'rim', size: 22 });
  const samples = rewardStrip({ size: 72, gap: 10 });
  const timeView = countdown();
  const valueDescItem = figureRow();
  const rankDescItem = figureRow();
  // The open and the locked content are two layers over the same full card, so changing state
  // means showing one and hiding the other. Neither is hidden here.
  const unLockNode = node({ pin: edges }, [
    column({ pin: { left: 32, top: 96 }, gap: gap.m, align: 'start' }, [lootDesc, samples]),
    column({ h: 76, pin: { left: 32, bottom: 10 }, align: 'start', justify: 'center' }, [
      row({ gap: gap.xl }, [valueDescItem, rankDescItem]),
      timeView,
    ]),
  ]);
  const lockText = label('', { look: 'rim', size: 24, colour: 'gold' });
  const lockNode = node({ pin: edges }, [
    node({ h: PICTURE_HEIGHT, bg: 'veil', pin: { left: 8, right: 8, top: 8 } }),
    sprite('lock', 72, 72, { pin: { left: 100, top: 110 } }),
    row({ h: 76, pin: { left: 32, bottom: 10 } }, [lockText]),
  ]);
  const goButton = buttonParts('main', '', { w: 170, pin: { right: 20, bottom: 14 } });
  // Later children are drawn over earlier ones. The veil in `lockNode` therefore darkens the
  // picture, while the title and the button stay bright above it.
  const root = node({ h: PICTURE_HEIGHT + 98, bg: 'popup' }, [bg, unLockNode, lockNode, tittle, goButton]);
  return attach(root, ChallengeMainItemView, {
    bg,
    tittle,
    lootDesc,
    samples,
    timeView,
    valueDescItem,
    rankDescItem,
    unLockNode,
    lockNode,
    lockText,
    challengeBtn: goButton.button,
    challengeBtnText: goButton.caption,
  });
}

export default () => {
  const listView = list<ChallengeItemData>(card, { grow: 1, gap: gap.m });
  const strip = footTabs(['冒险', '公会']);
  // The second tab is made with the strip and then switched off, so the player sees just the first
  // one.
  strip.tabs[1].root.active = false;
  // Aligning to the end puts the three heroes on one ground line although the knight in the middle
  // is larger, 330 against 250.
  const camp = row({ pin: { bottom: 260 }, align: 'end', hidden: true }, [
    sprite('glow', 720, 240, { tint: 'gold', opacity: 150, pin: { bottom: -100 } }),
    figure(heroes.archer.id, 250),
    figure(heroes.knight.id, 330),
    figure(heroes.mage.id, 250),
  ]);
  return view(
    fullScreen('挑战', { theme: 'tower', topBar: true, double: true }, [camp, enlarged(listView.node, 1), strip]),
    ChallengeMainView,
    {
      listView,
      camp,
      tabGroup: strip.group,
    },
  );
};
