/** Parts shared by the pages `ElementSkillAwakeView` and `ElementFeatureAwakeView`. */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import type { ComponentType } from '#engine/component';
import { languages } from '#framework/text/languages';
import type { BaseAwakeSingleLineData } from '#heroes/growth/elementAwake/BaseAwakeSingleLineData';
import { BaseElementAwakeItem, bodyClipName } from '#heroes/growth/elementAwake/views/BaseElementAwakeItem';
import type { BaseElementAwakeListItem } from '#heroes/growth/elementAwake/views/BaseElementAwakeListItem';
import { clickable, helpButton, iconButton } from '#kit/buttons';
import { bobbing, powerBand } from '#kit/heroes';
import { list } from '#kit/lists';
import { attach, type Child, column, edges, free, node, row, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { pulse } from '#resources/Common/shows/entrance';
import { at, blast, blastTracks, playerOn, shake } from '#resources/Common/shows/show';
import type { HelpID } from '#ui/lists/HelpID';

/**
 * Taken from the parameter of `bodyClipName`, so a place that function doesn't know is a type
 * error here.
 */
type Place = Parameters<typeof bodyClipName>[0];

/**
 * Rows stand in the list without a gap, and the rail and the progress bar are as high as a row, so
 * they join into one line through the whole ladder.
 */
const ROW_HEIGHT = 164;

/**
 * The lock shakes for 0.28 seconds, then swells to 1.9 and fades out by 0.5. It ends transparent
 * and needs no hiding to vanish.
 */
const lockBreaks = new Clip({
  name: 'bth_suo',
  tracks: [shake('', 0, 0.28, 16), track('', 'scale', [0.28, 1], [0.5, 1.9, 'cubicOut']), track('', 'opacity', [0.28, 255], [0.5, 0])],
});

/**
 * Makes the two clips of a node's body. Their names come from `bodyClipName`, the function the
 * item's own module exports, so both sides agree on them.
 */
function bodyClips(place: Place): Clip[] {
  // Side nodes slide in from the outside, the left from -90 and the right from 90, while a single
  // node only grows in place.
  const from = { Left: -90, Right: 90, Single: 0 }[place];
  const appear = [
    track('', 'x', [0, from], [0.3, 0, 'cubicOut']),
    track('', 'scale', [0, 0.7], [0.3, 1, 'backOut']),
    track('', 'opacity', [0, 0], [0.2, 255]),
  ];
  return [
    new Clip({ name: bodyClipName(place, 'Appear'), tracks: appear }),
    new Clip({
      name: bodyClipName(place, 'Shake'),
      tracks: [shake('', 0, 0.35, 4), track('', 'scale', [0, 1], [0.1, 1.12], [0.35, 1, 'backOut'])],
    }),
  ];
}

/**
 * Builds one node of the ladder. All its states exist at once as separate parts: locked, ready to
 * be lit and lit. The item component gets them and switches between them. A caption marks the node
 * that stands for a full level.
 */
function nodeView(place: Place, w: number, h: number, caption?: string): BaseElementAwakeItem {
  const icon = sprite(null, 52);
  const titleText = label('', { look: 'rim', size: 20 });
  const attrNameText = label('', { look: 'rim', size: 22 });
  const attrNumText = label('', { look: 'critical', size: 26 });
  const attrWhiteNumText = label('', { look: 'count', size: 26 });
  // A pulsing card, visible while the node can be lit.
  const whiteNode = node({ bg: 'card', pin: edges, hidden: true }, () => {
    // The rim beats by itself as soon as it loads, so the item need only show or hide `whiteNode`.
    const rim = node({ name: 'rim', bg: 'chosen', pin: edges });
    pulse(rim, 'beckon', rim, 1.05).playOnLoad = true;
    return [rim];
  });
  const activedNode = node({ bg: 'cardGold', pin: edges }, [node({ bg: 'chosen', pin: edges })]);
  const values = [attrNameText, attrNumText, attrWhiteNumText];
  // A single node is wide and low, so its values stand side by side; the side nodes are narrower
  // and higher and stack them.
  const words = place === 'Single' ? row({ gap: gap.m }, values) : column({}, values);
  const plate = row({ grow: 1, bg: 'night', justify: 'center', gap: gap.m }, [
    icon,
    column({}, [words, caption ? label(caption, { look: 'rim', colour: 'sky', size: 20 }) : null]),
  ]);
  const content = column({ w, h, bg: 'popup', pad: 8, align: 'stretch' }, [whiteNode, activedNode, titleText, plate]);
  const mask = node({ w, h, bg: 'veil', opacity: 50 });
  // Positions count from the centre, so a node of 320 by 78 puts its lock at -146, 27. The tuple
  // type from `as const` is what allows the spread into `at`.
  const corner = [-w / 2 + 14, h / 2 - 12] as const;
  const lockedNode = at(...corner, sprite('lock', 40));
  // A second lock on the same spot, hidden until the breaking clip is wanted. It stands outside
  // the body, so the body's clips don't move it and its own clip can leave it faded without harm
  // to the real lock.
  const lockedAnimation = attach(at(...corner, sprite('lock', 40, 40, { hidden: true })), ClipAnimation, { clips: [lockBreaks] });
  const upArrowNode = at(w / 2 - 14, h / 2 - 10, free({ w: 1, h: 1 }, [bobbing(sprite('rise', 38).node, 4)]));
  // Points from a side node towards the rail, so it stands on the inner side: with a width of 244,
  // at 140 for the left node and at -140 for the right. A single node has none.
  const sideArrowNode = place === 'Single' ? undefined : at((place === 'Left' ? 1 : -1) * (w / 2 + 18), 0, sprite(`arrow${place}`, 26));
  const activedEffect = playerOn(free({ w: 1, h: 1, hidden: true }, blast(340, 'gold')), { Light: { tracks: blastTracks(0.06, 340) } });
  // The clips play on this inner node because they set `x` and end at 0. On the root they would
  // drag a side node from its place at -186 or 186 into the middle of the row.
  const body = free({ w, h }, [content, mask, lockedNode, upArrowNode]);
  const root = free({ name: `${caption ? 'Full' : place}Node`, w, h }, [sideArrowNode, body, lockedAnimation, activedEffect]);
  return attach(root, BaseElementAwakeItem, {
    content,
    activedNode,
    whiteNode,
    mask,
    lockedNode,
    lockedAnimation,
    upArrowNode,
    sideArrowNode,
    activedEffect,
    icon,
    titleText,
    attrNameText,
    attrNumText,
    attrWhiteNumText,
    clickBtn: clickable(root, 0.96),
    appearAnimation: attach(body, ClipAnimation, { clips: bodyClips(place) }),
  });
}

/**
 * Builds one row of the ladder with every kind of node it may need. `Type` decides which list item
 * component drives it, so both pages share the same layout.
 */
function rung(Type: ComponentType<BaseElementAwakeListItem>): BaseElementAwakeListItem {
  const singleItem = nodeView('Single', 320, 78);
  // Also uses the place `Single`, and with it the same clip names; only the caption sets it apart
  // and names its root `FullNode`.
  const fullItem = nodeView('Single', 440, 98, languages.element_awake_light_all_name);
  const leftItem = nodeView('Left', 244, 124);
  const rightItem = nodeView('Right', 244, 124);
  // Two groups in one array: 0 and 1 belong to the discs of a normal level, 2 and 3 to the stars
  // of a full one. Within each group the locked one comes first.
  const levelTexts = [22, 22, 26, 26].map(size => label('', { look: 'count', size }));
  const [normalLockedLevelNode, normalUnLockLevelNode] = (['disc', 'discGold'] as const).map((bg, i) =>
    stack({ w: 50, h: 50, bg }, [levelTexts[i]]),
  );
  // The offset of 2 skips the texts of the discs, so the grey star takes index 2 and the gold one
  // 3.
  const [fullLockedLevelNode, fullUnLockLevelNode] = (['starOff', 'star'] as const).map((bg, i) =>
    at(0, 48, stack({ w: 70, h: 70, bg }, [levelTexts[i + 2]])),
  );
  const progress = node({ w: 8, h: ROW_HEIGHT, bg: 'plain', tint: 'gold' });
  // Order is depth: rail, progress, nodes, then level signs on top. The single and the full node
  // overlap in the middle, as do the signs, so a row shows only those that fit its level.
  const root = free({ h: ROW_HEIGHT }, [
    node({ w: 14, h: ROW_HEIGHT, bg: 'plain', tint: 'dim', opacity: 70 }),
    progress,
    at(0, -36, singleItem),
    at(0, -28, fullItem),
    at(-186, -5, leftItem),
    at(186, -5, rightItem),
    normalLockedLevelNode,
    normalUnLockLevelNode,
    fullLockedLevelNode,
    fullUnLockLevelNode,
  ]);
  return attach(root, Type, {
    progress,
    singleItem,
    leftItem,
    rightItem,
    fullItem,
    levelTexts,
    normalLockedLevelNode,
    normalUnLockLevelNode,
    fullLockedLevelNode,
    fullUnLockLevelNode,
  });
}

/** Builds the root and the parts of a `BaseElementAwakeView`. The `arrows` stand at both sides of its title. */
export function ladderPage(Row: ComponentType<BaseElementAwakeListItem>, help: HelpID, arrows: readonly Child[] = []) {
  // The caller attaches its own view component to the root, so nothing here depends on which page
  // it is.
  const tittleText = label('', { look: 'gold', size: 42 });
  const featureIcon = sprite(null, 56);
  const levelText = label('', { look: 'rim', size: 24 });
  const power = powerBand({ pad: [0, 50] });
  const attrBtn = iconButton('magnifier', { w: 56, disc: 'blue', pin: { right: 4 } });
  const tipText = rich('', { colour: 'cream', size: 22 });
  // Gets a function, since the list makes its rows itself and each needs new nodes.
  const listView = list<BaseAwakeSingleLineData>(() => rung(Row), { grow: 1, gap: 0, upward: true, padStart: 12 });
  const title = row({ w: 300, justify: 'center', gap: gap.m }, [featureIcon, tittleText]);
  // Without arrows both places in the title row are undefined and stay empty. The two round
  // buttons are pinned to the edges, so they don't push the title off centre.
  const root = column({ pin: edges, gap: gap.s, align: 'stretch' }, [
    row({ h: 68, justify: 'center' }, [helpButton(help, { w: 56, pin: { left: 4 } }), arrows[0], title, arrows[1], attrBtn]),
    row({ justify: 'center', gap: gap.l }, [levelText, power]),
    column({ grow: 1, bg: 'well', pad: [0, 6, 6, 6], align: 'stretch' }, [stack({ h: 46 }, [tipText]), listView]),
  ]);
  // The names in `parts` are the fields of the view component, so they can be passed or spread as
  // they are. The help button isn't among them, as it already has its `help` id.
  return { root, parts: { tittleText, featureIcon, attrBtn, tipText, listView, levelText, powerText: power.value } };
}
