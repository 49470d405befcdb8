import type { Drawing, Quad } from '#engine/picture';
import type { Draw } from '../brush/brush';
import { apply, cornersOf, identity, type Matrix, type PointMapping, within } from '../brush/matrix';
import { InkPainter, inkWidth, Painter } from '../brush/painter';
import { type Box, measure } from '../brush/ruler';
import { bend } from './bend';
import { poseAt } from './pose';
import type { Clip, Piece, Pose, Puppet } from './puppet';

/** Pixels per unit from which a figure is painted with all details. A hero is then some 200 pixels high. */
const minDetailedResolution = 2.1;
/**
 * Least scale of a figure with all details, even on a fine screen. Ordinary fighters on a map are smaller, since there are too many of them
 * for details.
 */
const minDetailedScale = 1.6;
/** Pixels per unit from which a boss is painted with all details: on a phone's map, but not on an icon. */
const minDetailedBossResolution = 0.9;
/** The thickness of the ink in a detailed picture, as a share of the usual one. */
const detailedInkShare = 0.75;

/** The number of strips that follow the bend of a neck or a tail. */
const strips = 10;

/** One face of a piece: its colours, and the ink that lies below them. */
interface Picture {
  box: Box;
  ink?: Drawing;
  colours: Drawing;
}

interface Bone {
  piece: Piece;
  parent: number;
  layer: number;
  through?: readonly number[];
}

/** What one quad of a frame shows. */
interface Slot {
  bone: Bone;
  index: number;
  ink: boolean;
  strip?: number;
}

interface Placed {
  matrix: Matrix;
  alpha: number;
  face: string;
}

/** Turns the frames of a puppet's clips into lists of quads. Each list is made when it is first requested. */
export class Figure {
  private readonly puppet: Puppet;
  private readonly bones: Bone[] = [];
  /** Indices of the bones, parents before children. */
  private readonly order: readonly number[];
  private readonly slots: readonly Slot[];
  /** Pieces that are drawn alike share their picture. */
  private readonly pictures = new Map<Draw, Picture>();
  private readonly frames = new Map<string, readonly Quad[]>();

  constructor(puppet: Puppet) {
    this.puppet = puppet;
    const pieces = puppet.pieces();
    const find = (piece: Piece, name: string) => {
      const index = pieces.findIndex(other => other.name === name);
      if (index < 0) throw new Error(`piece "${piece.name}" needs "${name}", which is not there`);
      return index;
    };
    let layer = 0;
    for (const piece of pieces) {
      layer = piece.layer ?? layer;
      const parent = piece.on ? find(piece, piece.on) : -1;
      this.bones.push({ piece, parent, layer, through: piece.through?.map(name => find(piece, name)) });
    }
    const depth = (index: number): number => (index < 0 ? 0 : 1 + depth(this.bones[index].parent));
    this.order = this.bones.map((_, i) => i).sort((a, b) => depth(a) - depth(b));
    this.slots = this.arrange(layer);
  }

  /**
   * Orders what is drawn layer by layer, first all the ink and then all the colours, so that the ink of one piece never crosses another.
   */
  private arrange(top: number): Slot[] {
    const slots: Slot[] = [];
    const drawn = this.bones.map((bone, index) => ({ bone, index })).filter(({ bone }) => bone.piece.draw);
    for (const one of drawn) if (one.bone.piece.ground) slots.push({ ...one, ink: false });
    for (let layer = 0; layer <= top; layer++) {
      for (const ink of [true, false]) {
        for (const one of drawn) {
          const { piece, through } = one.bone;
          if (one.bone.layer !== layer || piece.ground || (ink && piece.kind)) continue;
          if (!through) slots.push({ ...one, ink });
          else for (let strip = 0; strip < strips; strip++) slots.push({ ...one, ink, strip });
        }
      }
    }
    return slots;
  }

  /** The quads at a moment of a clip; `time` is in sixtieths of a second. The same frame always gives the same list. */
  quads(clipName: string, time: number): readonly Quad[] {
    const clip = this.puppet.clips[clipName];
    if (!clip) throw new Error(`no clip "${clipName}"; there are ${Object.keys(this.puppet.clips).join(', ')}`);
    const at = clip.loop ? time % clip.frames : Math.min(time, clip.frames);
    const key = `${clipName}/${at}`;
    let quads = this.frames.get(key);
    if (!quads) {
      quads = this.build(this.place(clip, at));
      this.frames.set(key, quads);
    }
    return quads;
  }

  /** Where a piece's origin is, y up; nothing when the figure has no such piece. */
  locate(pieceName: string, clipName: string, time: number): { x: number; y: number } | undefined {
    const placed = this.place(this.puppet.clips[clipName], time)[this.bones.findIndex(bone => bone.piece.name === pieceName)];
    if (!placed) return undefined;
    const [x, y] = apply(placed.matrix, 0, 0);
    return { x, y: -y };
  }

  private place(clip: Clip, time: number): Placed[] {
    const poses = poseAt(clip, time);
    const { scale } = this.puppet;
    const placed: Placed[] = [];
    for (const index of this.order) {
      const { piece, parent } = this.bones[index];
      const pose: Pose = { ...piece.move?.(time / clip.frames), ...poses.get(piece.name) };
      const [x, y] = [(piece.x ?? 0) + (pose.x ?? 0), (piece.y ?? 0) + (pose.y ?? 0)];
      const above = parent < 0 ? within(identity, 0, 0, 0, scale, scale) : placed[parent].matrix;
      const { size = 1 } = piece;
      const matrix = within(above, x, y, (piece.turn ?? 0) + (pose.r ?? 0), size * (pose.sx ?? 1), size * (pose.sy ?? 1));
      const alpha = (parent < 0 ? 1 : placed[parent].alpha) * (pose.a ?? (piece.hidden ? 0 : 1));
      placed[index] = { matrix, alpha, face: pose.face ?? '' };
    }
    return placed;
  }

  private build(placed: readonly Placed[]): Quad[] {
    const mappings: PointMapping[] = [];
    const quads: Quad[] = [];
    for (const { bone, index, ink, strip } of this.slots) {
      const { alpha, face } = placed[index];
      if (alpha < 0.01) continue;
      const picture = this.picture(bone, face);
      const drawing = ink ? picture.ink : picture.colours;
      if (!drawing) continue;
      mappings[index] ??= this.mappingOf(index, placed);
      const cut = strip === undefined ? undefined : ([0, strip / strips, 1, (strip + 1) / strips] as const);
      const { kind, ground } = bone.piece;
      quads.push({
        drawing,
        corners: this.corners(picture.box, mappings[index], cut),
        ...(cut && { cut }),
        ...(alpha < 1 && { alpha }),
        ...(kind === 'light' && { light: true }),
        ...(ground && { ground }),
      });
    }
    return quads;
  }

  /** Maps a piece's own coordinates to those of the figure. */
  private mappingOf(index: number, placed: readonly Placed[]): PointMapping {
    const { through } = this.bones[index];
    if (through)
      return bend(
        through.map(joint => placed[joint].matrix),
        this.puppet.scale,
      );
    const { matrix } = placed[index];
    return (x, y) => apply(matrix, x, y);
  }

  /** The corners of a piece, or of a strip of it. Figures stand on the lower edge of their box. */
  private corners(box: Box, to: PointMapping, cut?: readonly number[]): number[] {
    const height = box.bottom - box.top;
    const top = cut ? box.top + height * cut[1] : box.top;
    const bottom = cut ? box.top + height * cut[3] : box.bottom;
    const foot = this.puppet.centred ? this.puppet.height / 2 : 0;
    return cornersOf({ ...box, top, bottom }, to, foot);
  }

  private picture({ piece }: Bone, face: string): Picture {
    const draw = piece.faces?.[face] ?? piece.draw!;
    let picture = this.pictures.get(draw);
    if (!picture) this.pictures.set(draw, (picture = this.paint(draw, !piece.kind)));
    return picture;
  }

  private paint(draw: Draw, inked: boolean): Picture {
    const { scale, isBoss } = this.puppet;
    const rim = inked ? inkWidth / Math.max(0.75, scale ** 0.75) : 0;
    const measured = measure(draw, rim);
    // Room for soft edges.
    const pad = 1.5 / scale;
    const box = { left: measured.left - pad, top: measured.top - pad, right: measured.right + pad, bottom: measured.bottom + pad };
    const [width, height] = [box.right - box.left, box.bottom - box.top];
    const drawing = (ink: boolean): Drawing => ({
      width: width * scale,
      height: height * scale,
      draw(c, shownWidth, shownHeight, enlarged = Number.POSITIVE_INFINITY) {
        c.scale(shownWidth / width, shownHeight / height);
        c.translate(-box.left, -box.top);
        const { a, b } = c.getTransform();
        const resolution = Math.hypot(a, b);
        const isDetailed = isBoss
          ? resolution >= minDetailedBossResolution
          : scale * enlarged >= minDetailedScale && resolution >= minDetailedResolution;
        draw(ink ? new InkPainter(c, isDetailed ? rim * detailedInkShare : rim) : new Painter(c, isDetailed));
      },
    });
    return { box, colours: drawing(false), ...(inked && { ink: drawing(true) }) };
  }
}
