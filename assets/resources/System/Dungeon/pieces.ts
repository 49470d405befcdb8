/*
 * Holds the pieces that several dungeon prefabs share: the portal and the loot grid. The portal's
 * clips are made once when the module loads and serve every portal.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track, trackOf } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { itemView } from '#kit/items';
import { scrollUpTo } from '#kit/lists';
import { attach, free, node, row, stack, wrap } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { DungeonBagGrid, DungeonBagGridItemView } from '#modes/dungeons/run/DungeonBagView';
import { at } from '#resources/Common/shows/show';

/**
 * Each key becomes the end of a clip's name, as in `DungeonIcon_blue`, so renaming a key breaks
 * whoever plays that clip by name.
 */
const lights = { blue: 0x58b4ff, green: 0x6ce070, purple: 0xc070ff, yellow: 0xffc848, white: 0xdce8ff };

/**
 * The glow ends at 150, where it began, so the loop has no jump. The whirl goes from 0 to 180
 * degrees and starts again, which looks unbroken only if its picture is the same after half a
 * turn. The colour has a single key and holds for the whole clip.
 */
const whirls = Object.entries(lights).map(
  ([name, light]) =>
    new Clip({
      name: `DungeonIcon_${name}`,
      wrapMode: WrapMode.Loop,
      tracks: [
        track('vortex', 'angle', [0, 0], [4, 180]),
        track('glow', 'opacity', [0, 150], [2, 255, 'sineInOut'], [4, 150, 'sineInOut']),
        ...['vortex', 'glow'].map(part => trackOf(Sprite, part, 'colour', [0, light])),
      ],
    }),
);

/** A ring of stones round a whirl, which takes the colour of the clip that it plays. `inside` lies over the whirl. */
export function portal(inside?: Sprite): ClipAnimation {
  // The names `glow` and `vortex` are the paths in the clips' tracks and must match them. Until a
  // clip plays, both keep the tint `dim`.
  const root = free({ w: 420, h: 420 }, [
    at(0, 24, sprite('glow', 620, 620, { name: 'glow', tint: 'dim' })),
    at(0, 24, sprite(pictureAt('System/Dungeon/Textures/vortex'), 280, 280, { name: 'vortex', tint: 'dim' })),
    inside && at(0, 24, inside),
    sprite(pictureAt('System/Dungeon/Textures/ring'), 420, 440),
  ]);
  return attach(root, ClipAnimation, { clips: whirls });
}

function bagCell(): Node {
  const bg = sprite('slotNight', 96).node;
  const propItemView = itemView();
  return attach(stack({ w: 96, h: 96 }, [bg, propItemView]), DungeonBagGridItemView, { bg, propItemView }).node;
}

/**
 * Builds the grid with at most `mostHeight` for its scroll area. Cells come from `bagCell`, which
 * is handed over as a function and called for each one needed.
 */
export function bagGrid(mostHeight: number): DungeonBagGrid {
  const content = wrap({ gap: 14, columns: 5 });
  const emptyNode = row({ gap: gap.m, pin: {} }, [sprite('icon/backpack/steel', 56), label('还没有获得战利品', { colour: 'dim' })]);
  // The empty node keeps the well 128 high, room for one row: a cell of 96 and twice the padding
  // of 16. Without it an empty grid would shrink to the height of its note.
  const root = stack({ bg: 'well', align: 'stretch' }, [
    node({ h: 128 }),
    scrollUpTo(mostHeight, { pad: 16, align: 'stretch' }, [content]),
    emptyNode,
  ]);
  return attach(root, DungeonBagGrid, { content, emptyNode, bagGridItemPrefab: bagCell });
}
