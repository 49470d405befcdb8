import { backend } from '../backend';
import { findPicture, type SpriteFrame } from '../picture';
import { Asset, frameSuffix } from './asset';
import { assets } from './assets';
import { type AssetSource, mainBundle } from './bundle';

/** A sprite frame whose uses are counted. */
export class PictureFrame extends Asset implements SpriteFrame {
  readonly width: number;
  readonly height: number;
  readonly drawing?: SpriteFrame['drawing'];
  readonly quads?: SpriteFrame['quads'];
  readonly image?: SpriteFrame['image'];
  private pinned = false;

  constructor(id: string, picture: Pick<SpriteFrame, 'width' | 'height' | 'drawing' | 'quads' | 'image'>) {
    super(id);
    this.width = picture.width;
    this.height = picture.height;
    this.drawing = picture.drawing;
    this.quads = picture.quads;
    this.image = picture.image;
  }

  /** Keeps the picture for good, for users that don't count themselves: nobody can release it from now on. */
  pin(): this {
    this.pinned = true;
    return this;
  }
  override release(): void {
    if (this.pinned || !this.isValid) return;
    super.release();
    backend.release(this);
  }
}

const known = new Map<string, NonNullable<ReturnType<typeof findPicture>>>();

/**
 * Finds the drawing of a path. It stays the same object when its frame is loaded anew, since it may still lie painted on a sheet. Only a
 * drawing with letters is made anew: its text may have changed.
 */
function find(path: string): ReturnType<typeof findPicture> {
  const found = known.get(path) ?? findPicture(path.slice(0, -frameSuffix.length));
  if (found && !('letters' in found && found.letters)) known.set(path, found);
  return found;
}

function make(path: string): PictureFrame | undefined {
  const found = find(path);
  if (!found) return undefined;
  const { width, height } = found;
  if (!('quads' in found)) return new PictureFrame(path, { width, height, drawing: found });
  const frame = new PictureFrame(path, found);
  // Figures are painted ahead as a whole, with all their movements, when they come near.
  backend.foresee(frame);
  return frame;
}

/** Sprite frames "<path>/spriteFrame", painted by the recipes of their folders. */
export const pictureSource: AssetSource = {
  load: path => (path.endsWith(frameSuffix) ? make(path) : undefined),
};

/** The sprite frame of a picture, without waiting: for what prefabs show from the beginning. */
export function pictureAt(path: string): SpriteFrame {
  const id = assets.redirected(path + frameSuffix);
  const known = assets.getById(id);
  if (known instanceof PictureFrame) return known.pin();
  const frame = make(id);
  if (!frame) throw new Error(`no recipe paints the picture "${path}"`);
  assets.defineBundle(mainBundle).keep(id, frame);
  return frame.pin();
}
