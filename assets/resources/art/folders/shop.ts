/*
 * Makes the pictures of the shop, its gem offers and the stores of events. An offer's size picks a
 * list of placed pictures in `gemHeap`, and `heap` paints that list in order on one square. Pages
 * and event stores wear a theme, found by the tab's number or by a word in the activity's protocol
 * name. Sizes, tabs and activities that aren't known fall back to a default look.
 */
import { type Drawing, registerPictures } from '#engine/picture';
import { pb } from '#protocol/pb';
import { scalable } from '../brush/scalable';
import { props } from '../scenes/props';
import { backdropPicture, bannerPicture } from '../scenes/scenes';
import { type Theme, theme, themes } from '../scenes/themes';
import { ui } from '../ui/ui';
import { chestPicture } from './goods';
import { memberNames } from './members';

const { STORE_FIRST_TYPE: Tab } = pb;

/** The backdrops of the shop's pages. */
const tabThemes = new Map<number, Theme>([
  [Tab.STORE_FIRST_TYPE_GEM, themes.shop],
  [Tab.STORE_FIRST_TYPE_VIP, themes.vip],
  [Tab.STORE_FIRST_TYPE_PURPLE_DIAMOND, themes.funds],
]);
registerPictures('Common/Textures/UI/CommonBg', name => backdropPicture(tabThemes.get(Number(name)) ?? themes.packs));

/** A picture in a heap of 160 by 160: where the middle of its foot stands, and its width. Heaps are listed from back to front. */
type Placed = readonly [picture: Drawing, x: number, foot: number, width: number];

const heap = (things: readonly Placed[]): Drawing =>
  scalable({
    width: 160,
    height: 160,
    draw(c) {
      for (const [picture, x, foot, width] of things) {
        // One scale for both directions keeps the picture's proportions. A picture of 200 by 100
        // at x 80, foot 116 and width 84 is scaled by 0.42 and starts at 38, 74, so its lower edge
        // lies on 116.
        const scale = width / picture.width;
        // Without saving and restoring, each picture would be moved and scaled relative to the one
        // before it.
        c.save();
        c.translate(x - width / 2, foot - picture.height * scale);
        c.scale(scale, scale);
        picture.draw(c, picture.width, picture.height);
        c.restore();
      }
    },
  });
const chest = (kind: string, width: number): Placed => [chestPicture(kind), 80, 134, width];

/** A heap of gems. `size` is 1 to 6: the dearer the offer, the larger its heap. */
function gemHeap(kind: Drawing, size: number): Drawing {
  const gems = (x: number, foot: number, width: number): Placed => [kind, x, foot, width];
  const heaps = [
    [gems(80, 116, 84)],
    [gems(80, 126, 122)],
    [gems(50, 108, 88), gems(112, 108, 84), gems(80, 138, 104)],
    [gems(80, 80, 92), gems(46, 112, 88), gems(116, 112, 84), gems(80, 146, 112)],
    [chest('3', 128), gems(40, 148, 72), gems(122, 148, 66)],
    [chest('5', 148), gems(34, 140, 64), gems(126, 140, 64), gems(80, 156, 84)],
  ];
  // Sizes count from 1 and the list from 0. A size beyond the list, or one that isn't a number,
  // gets the smallest heap.
  return heap(heaps[size - 1] ?? heaps[0]);
}
registerPictures('System/Shop/Textures/diamond', name => gemHeap(props.gems, Number(name)));
// The size is the last character alone, so it must be a single digit here, while the diamonds
// above use the whole name as their number.
registerPictures('Activity/PurpleGem/Textures', name => gemHeap(props.purpleGems, Number(name.at(-1))));

const activityNames = memberNames(pb.ACTIVITY_TYPE, 'ACTIVITY_TYPE_');
/**
 * The first word found in the activity's name counts, so a name with both an event's word and
 * GUILD gets the event's look.
 */
const themesByWord: readonly (readonly [word: string, look: Theme])[] = [
  ['DRAGON_BOAT', themes.dragonBoat],
  ['ENERGY_FOREST', themes.energyForest],
  ['MAGIC_LOTTERY', themes.magicLottery],
  ['CRAZY_LOTTERY', themes.crazyLottery],
  ['LUCKY_TURNTABLE', themes.turntable],
  ['QIXI', themes.wishes],
  ['HAVOC_TEMPLE', themes.havocTemple],
  ['THREE_KINGDOMS', themes.threeKingdoms],
  ['PUBUP', themes.rateUp],
  ['GUILD', themes.guild],
];
/** The look of the event that an activity belongs to. */
export const themeOfActivity = (type: number): Theme | undefined =>
  themesByWord.find(([word]) => activityNames.get(type)?.includes(word))?.[1];

const commonStore = theme('hall', '#2c7c9c', 'miner', 'trophy', 'coins');
const storePieces: Readonly<Record<string, Drawing>> = { BG_03: ui.night, card_bg_02: ui.card, card_bg_03: ui.smallGold };
// In `12/BG_03` the second part is enough to find a piece that all stores share. Any other piece
// becomes the banner of activity 12, or the common one if that activity belongs to no listed
// event.
registerPictures('System/ExchangeShop/Textures', name => {
  const [folder, piece] = name.split('/');
  return storePieces[piece] ?? bannerPicture(themeOfActivity(Number(folder)) ?? commonStore);
});
registerPictures('System/Shop/Textures', name =>
  name === 'shop_card_bg_01' ? ui.cardGold : name === 'shop_card_bg_02' ? ui.card : ui.night,
);
registerPictures('Activity/RandomStore/Textures', name => (name.includes('card') ? ui.card : ui.tagGold));
