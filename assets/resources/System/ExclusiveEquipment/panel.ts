/*
 * Builds the window for exclusive equipment and the grid cell that it repeats, without attaching a
 * view class to the window itself. piecePanel takes a title, the buttons and an optional widget to
 * go beside the level, and returns the popup frame with a record of the parts that a main view
 * needs to drive. The head and the cells get their wearer badge from the same helper, each with
 * its own nodes. Texts and pictures start empty, so nothing meaningful shows until a view fills
 * them in.
 */
import { GRID_WIDTH, PANEL_LAYOUTS, SKILL_PANEL_WIDTH } from '#equipment/exclusive/BaseExclusiveEquipmentMainView';
import { ExclusiveEquipmentPropItemView } from '#equipment/exclusive/cells';
import { type Cell, GRID_COLUMNS } from '#equipment/exclusive/ExclusiveEquipmentData';
import { clickable } from '#kit/buttons';
import { pieceFace, pieceGrades } from '#kit/exclusive';
import { popup } from '#kit/frames';
import { grid } from '#kit/lists';
import { attach, type Child, column, edges, free, node, row, shield, space, stack } from '#kit/node';
import { heroIcon } from '#kit/portraits';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { at } from '#resources/Common/shows/show';
import { halo } from '#resources/System/Team/pieces';

const CELL_SIZE = 124;

/**
 * The badge starts hidden and without a picture, so a caller needs both results: face to set the
 * portrait and root to show or hide the whole badge.
 */
function wearerMark() {
  const face = sprite(null, 38);
  return { face, root: stack({ w: 46, h: 46, bg: 'slotNight', pin: { left: -2, top: -2 }, hidden: true }, [face]) };
}

/**
 * The grid receives this function itself and calls it for its cells, so it must build new nodes on
 * each call and share none between cells.
 */
function cell(): ExclusiveEquipmentPropItemView {
  const qualityBg = sprite(null, CELL_SIZE);
  const icon = sprite(null, 100);
  const grades = pieceGrades();
  const wearer = wearerMark();
  // The veil measures 124 - 8 = 116, so when centred it leaves a rim of 4 on each side where the
  // quality background still shows. The selection frame goes the other way: 124 + 6 = 130
  // overhangs the cell by 3 on each side.
  const forbiddenNode = stack({ w: CELL_SIZE - 8, h: CELL_SIZE - 8, bg: 'veil', opacity: 200 }, [sprite('lock', 40)]);
  const equipedNode = sprite('check', 32, 32, { pin: { left: 8, bottom: 8 } }).node;
  const selectedNode = sprite('chosen', CELL_SIZE + 6).node;
  // The order matters because later children lie over earlier ones. The veil dims the background
  // and the icon, while the grades, the check mark, the selection frame and the wearer badge stay
  // readable above it.
  const content = stack({ w: CELL_SIZE, h: CELL_SIZE }, [
    qualityBg,
    icon,
    forbiddenNode,
    ...grades.marks,
    equipedNode,
    selectedNode,
    wearer,
  ]);
  // The slot background and the click area belong to root, not to content, so a view can hide
  // content and still leave an empty slot that has its size and takes clicks.
  const root = stack({ w: CELL_SIZE, h: CELL_SIZE, bg: 'slotNight' }, [content]);
  return attach(root, ExclusiveEquipmentPropItemView, {
    clickBtn: clickable(root, 0.96),
    qualityBg,
    icon,
    content,
    levelText: grades.level,
    stageLevelText: grades.stage,
    equipedHeroNode: wearer.root,
    equipedHeroIcon: wearer.face,
    selectedNode,
    equipedNode,
    forbiddenNode,
  });
}

/** The window of both main views, which position the blocks below the head to fit the piece's skills. */
export function piecePanel(title: string, buttons: readonly Child[], besideLevel?: Child) {
  const wearer = wearerMark();
  const hero = heroIcon({ w: 92 });
  // Only the stage mark is taken from the grades, since the head shows the level as text in
  // equipLevelText.
  const stageLevelText = pieceGrades().stage;
  const face = pieceFace(132, [stageLevelText, wearer]);
  const equipNameText = label('', { look: 'gold', size: 34 });
  const equipLevelText = label('', { look: 'rim', size: 22 });
  const lineUpedNode = stack({ bg: 'tagGreen', pad: [1, 10], pin: { bottom: -12 }, hidden: true }, [
    label('已佩戴', { look: 'rim', size: 20 }),
  ]);
  const head = row({ w: GRID_WIDTH, gap: 16 }, [
    stack({}, [halo(250, 'gold', { opacity: 130 }), face]),
    column({ gap: gap.s, align: 'start' }, [equipNameText, row({ gap: gap.s }, [equipLevelText, besideLevel])]),
    space(),
    stack({}, [hero, lineUpedNode]),
  ]);

  // The first layout only supplies starting positions and the starting height of the grid.
  const [layout] = PANEL_LAYOUTS;
  // This block and the button row enter the free panel without a position, unlike their
  // neighbours, so whoever uses the panel has to place them.
  const skillNode = column({ w: SKILL_PANEL_WIDTH, bg: 'paper', align: 'stretch', justify: 'center', hidden: true });
  const attrItemParent = at(0, layout.attrY, column({ w: SKILL_PANEL_WIDTH, h: 172, bg: 'paper', pad: 10, align: 'stretch' }));
  const btnLayoutTrans = row({ w: GRID_WIDTH, h: 120, gap: 50, justify: 'center' }, buttons);
  const iconListView = grid<Cell>(cell, {
    w: GRID_WIDTH,
    h: layout.gridHeight,
    bg: 'well',
    columns: GRID_COLUMNS,
    gap: 10,
    cellGap: 12,
    padStart: 12,
    padEnd: 12,
  });
  const panel = free({ h: 830 }, [at(0, 336, head), skillNode, attrItemParent, btnLayoutTrans, at(0, layout.gridY, iconListView)]);
  // It follows the panel in the popup and is pinned to the edges, so once shown it lies over the
  // panel's content.
  const emptyCastNode = shield(node({ pin: edges, hidden: true }));
  return {
    frame: popup(title, { w: 630, pad: [50, 24, 20, 24] }, [panel, emptyCastNode]),
    parts: {
      equipQualityBg: face.qualityBg,
      equipIcon: face.icon,
      equipedHeroIconNode: wearer.root,
      equipedHeroIcon: wearer.face,
      equipNameText,
      equipLevelText,
      stageLevelText,
      heroIcon: hero,
      lineUpedNode,
      skillNode,
      attrItemParent,
      btnLayoutTrans,
      iconListView,
      emptyCastNode,
    },
  };
}
