import { backend } from '../backend';
import { findPicture, type SpriteFrame } from '../picture';
import { Asset, frameSuffix } from './asset';
import { assets } from './assets';
import { type AssetSource, mainBundle } from './bundle';

/** A sprite frame with a reference count. */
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

  /** Keeps the picture for good: `release` does nothing from now on. For users that don't count references. */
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
 * Finds the drawing of a path. A released frame gets the same drawing again, since it may still be painted on a sheet. Only a drawing with
 * letters is made anew, since its text may have changed.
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
  // Lets the figure's pieces be painted before the frame is shown.
  backend.prepaint(frame);
  return frame;
}

/** Sprite frames "<path>/spriteFrame", painted by the recipes of their folders. */
export const pictureSource: AssetSource = {
  load: path => (path.endsWith(frameSuffix) ? make(path) : undefined),
};

/** Returns a picture's sprite frame at once, for pictures that prefabs show from the start. */
export function pictureAt(path: string): SpriteFrame {
  const id = assets.redirected(path + frameSuffix);
  const known = assets.getById(id);
  if (known instanceof PictureFrame) return known.pin();
  const frame = make(id);
  if (!frame) throw new Error(`no recipe paints the picture "${path}"`);
  assets.defineBundle(mainBundle).keep(id, frame);
  return frame.pin();
}
