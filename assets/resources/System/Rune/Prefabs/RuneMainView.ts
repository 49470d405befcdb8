/*
 * Builds the main rune screen: a wheel with three plates of three sockets each, page tabs, power
 * and the buttons below. `lattice` makes a socket, `plate` sets three of them into a triangle, and
 * the screen sets the plates into a larger triangle with the same helper. Each level has its own
 * component, and RuneMainView gets the plates, which hold their sockets. A second component on the
 * root shows or hides the attribute list by the shape of the screen.
 */
import type { Node } from '#engine/node';
import { RuneLatticeItem } from '#equipment/runes/RuneLatticeItem';
import { RuneMainView } from '#equipment/runes/RuneMainView';
import { RunePlateItem } from '#equipment/runes/RunePlateItem';
import { languages } from '#framework/text/languages';
import { button, clickable, iconButton, redDot } from '#kit/buttons';
import { enlarged, halves, sheet } from '#kit/frames';
import { powerBand } from '#kit/heroes';
import { itemView } from '#kit/items';
import { scrollUpTo } from '#kit/lists';
import { attach, type Child, column, edges, free, row, space, stack } from '#kit/node';
import { runePicture } from '#kit/runes';
import { label, sprite } from '#kit/show';
import { choice, tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { at } from '#resources/Common/shows/show';
import { roundButton } from '#resources/System/Equipment/wardrobe';
import { attrSection } from '#resources/System/Goddess/blessings';
import { halo } from '#resources/System/Team/pieces';
import { BothLooks } from '#ui/views/BothLooks';

/**
 * Used for the pictures and for the plate's own box, so the sockets' offsets from the centre fit
 * the drawing. A change here calls for a look at both triangle radii.
 */
const PLATE_SIZE = 310;

/** Puts pieces into a triangle: the first at the top, the others below it to the left and to the right. */
const inTriangle = (radius: number, pieces: readonly (Child & object)[]): Node[] =>
  pieces.map((piece, i) =>
    at(Math.round(-radius * Math.sin((i * 2 * Math.PI) / 3)), Math.round(radius * Math.cos((i * 2 * Math.PI) / 3)), piece),
  );

/**
 * Makes one socket. `type` runs from 1 to 3 and chooses the picture, while `index` only goes into
 * the node's name. The item, the plus and the level lock start hidden, so a fresh socket shows
 * just its shape until the view decides.
 */
function lattice(type: number, index: number): RuneLatticeItem {
  const propItemView = itemView({ hidden: true });
  const redDotItemView = redDot({ right: 8, top: 10 });
  // A triangle's centre of gravity lies below the middle of its box.
  const drop = type === 1 ? -12 : 0;
  // The item is a child of `addNode`, so it can be seen only while that node is active too, even
  // when the item itself is switched on.
  const addNode = free({ w: 1, h: 1, hidden: true }, [at(0, drop, sprite('plus', 30)), propItemView]);
  const levelLockTip = label('', { look: 'rim', size: 20 });
  const levelLock = at(0, drop, column({ hidden: true }, [sprite('lock', 30), levelLockTip]));
  const effectParent = free({ w: 1, h: 1 });
  // `effectParent` comes after the item and the lock, so effects play above them, and the red dot
  // stays on top of everything.
  const root = free({ name: `lattice${index}`, w: 104, h: 104, bg: runePicture(`socket/${type}`) }, [
    addNode,
    levelLock,
    effectParent,
    redDotItemView,
  ]);
  return attach(root, RuneLatticeItem, {
    clickBtn: clickable(root, 0.95),
    addNode,
    propItemView,
    levelLock,
    levelLockTip,
    effectParent,
    redDotItemView,
  });
}

/**
 * Makes one plate with its three sockets and a button in the middle. The dark face shows at first
 * and the lit one is hidden; the view must switch them as a pair.
 */
function plate(type: number): RunePlateItem {
  // Sockets are numbered through the whole wheel: plate 1 has 1 to 3, plate 2 has 4 to 6 and plate
  // 3 has 7 to 9.
  const runeLatticeItems = [1, 2, 3].map(i => lattice(type, 3 * (type - 1) + i));
  // A face is a plate picture with a small disc and sign in its centre. The picture's name is put
  // together from the word and the type, such as `plate/lit2`.
  const face = (name: string, disc: 'disc' | 'discGold', sign: Child, hidden: boolean): Node =>
    stack({ hidden }, [sprite(runePicture(`plate/${name}${type}`), PLATE_SIZE), stack({ w: 58, h: 58, bg: disc }, [sign])]);
  const lockedNode = face('dark', 'disc', sprite('icon/triquetra/steel', 34, 34, { opacity: 140 }), false);
  const activedNode = face('lit', 'discGold', sprite('icon/triquetra/paper', 36), true);
  const lockTipNode = sprite('lock', 34, 34, { hidden: true }).node;
  // Apart from the lock this button is empty: it is a touch area of 62 over the disc of 58 that
  // belongs to the faces. That way it keeps working whichever face shows.
  const plateAttrBtn = clickable(free({ w: 62, h: 62 }, [lockTipNode]));
  // Radius 90 puts the sockets at (0, 90), (-78, -45) and (78, -45). The lower two are 156 apart,
  // which is enough for their width of 104, and the faces must come first so that they don't cover
  // them.
  const root = free({ name: `plate${type}`, w: PLATE_SIZE, h: PLATE_SIZE }, [
    lockedNode,
    activedNode,
    ...inTriangle(90, runeLatticeItems),
    plateAttrBtn,
  ]);
  return attach(root, RunePlateItem, { runeLatticeItems, plateAttrBtn, lockedNode, activedNode, lockTipNode });
}

export default () => {
  // `map` also passes the index and the array, which `plate` ignores. A second parameter on
  // `plate` would silently receive the index.
  const runePlateItems = [1, 2, 3].map(plate);
  const unlockQualityImg = sprite(null, 88);
  const activeNode = stack({ hidden: true }, [halo(300, 'gold'), unlockQualityImg]);
  const lockedNode = sprite(runePicture('QualityIcon/1'), 80).node;
  // The locked picture and the active node lie on each other in the wheel's centre, the locked one
  // visible at first. The halo is 300 wide and reaches well beyond the button's box of 84.
  const qualityAttrBtn = clickable(free({ w: 84, h: 84 }, [lockedNode, activeNode]));
  // Radius 184 puts the plates at (0, 184), (-159, -92) and (159, -92). The lower two are 318
  // apart and 310 wide, so just 8 are left between them; a smaller radius would make them overlap.
  const wheel = free({ w: 690, h: 716 }, [sprite(runePicture('wheel'), 712), ...inTriangle(184, runePlateItems), qualityAttrBtn]);

  const pages = tabs(['壹', '贰', '叁'], { make: (text, box) => choice(text, { ...box, w: 84, h: 52 }) });
  const combineBtn = iconButton('question', { w: 56, disc: 'blue' });
  const totals = roundButton('icon/scroll-unfurled/paper', '属性');
  const power = powerBand();
  const unlockTip = label(languages.rune_unlock_total_lattice, {
    look: 'rim',
    size: 20,
    colour: 'sky',
    hidden: true,
    pin: { bottom: 52 },
  }).node;
  // Added after the wheel is built, the tip becomes its last child and lies over the plates.
  wheel.add(unlockTip);
  const pickDownBtn = button('other', '全部卸下');
  const composeBtn = button('main', '符文合成');

  const gains = attrSection(languages.rune_attr_main_tittle_name, 'dark', {});
  // The list can scroll, so a long set of attributes doesn't push the buttons below it away.
  const attributePanel = sheet({ bg: 'well', grow: 0 }, [scrollUpTo(470, { align: 'stretch' }, [gains])]);
  // The wheel is scaled as a whole, so the sizes and offsets above stay in unscaled units.
  const stage = column({ grow: 1, justify: 'center', gap: gap.m }, [enlarged(wheel, 0.94, wheel.height), power]);
  const bottomPanel = column({ self: 'stretch', bg: 'popup', pad: [20, 30, 22, 30], gap: gap.l, align: 'stretch' }, [
    attributePanel,
    row({ gap: gap.l }, [totals, space(), pickDownBtn, composeBtn]),
  ]);
  const root = column({ pin: edges, gap: gap.s, pad: [4, 0, 10, 0] }, [
    row({ self: 'stretch' }, [pages, space(), combineBtn]),
    ...halves(stage, bottomPanel),
  ]);
  // This component shares the root with RuneMainView but touches only the panel. `gains` is handed
  // to the view in either case, so the view can fill it even while the panel is off.
  attach(root, BothLooks, {
    arrange(isWide) {
      // Only wide screens have room for the list of what the runes give.
      attributePanel.active = isWide;
    },
  });
  return attach(root, RuneMainView, {
    runePlateItems,
    pageTabGroup: pages.group,
    activeNode,
    lockedNode,
    unlockTip,
    unlockQualityImg,
    powerText: power.value,
    gains,
    combineBtn,
    totalAttrBtn: totals.button,
    qualityAttrBtn,
    composeBtn,
    pickDownBtn,
  });
};
