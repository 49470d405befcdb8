/** The context on which pictures are painted. */
export type Ctx = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** A picture as a recipe. It is painted on a shared sheet, at the device's scale, when it is first shown. */
export interface Drawing {
  readonly width: number;
  readonly height: number;
  /** The borders for nine-slicing. Without them the picture is painted at the size in which it is shown. */
  readonly inset?: readonly [top: number, right: number, bottom: number, left: number];
  /** How far shadows and ornaments reach outside the box. */
  readonly bleed?: number;
  /** The text in the picture. The picture is painted again when a typeface with one of these letters has loaded. */
  readonly letters?: string;
  /** True for something large and soft, like a backdrop: it is painted with few pixels and stretched. */
  readonly coarse?: boolean;
  /** True for a picture of slow gradients only. It is painted with far fewer pixels than a coarse one. */
  readonly smooth?: boolean;
  /** Paints the box from (0, 0) to (width, height), y down. `enlarged` is the shown size relative to the picture's own. */
  draw(c: Ctx, width: number, height: number, enlarged?: number): void;
}

/** A piece of a drawing, placed anywhere: figures are lists of them. */
export interface Quad {
  readonly drawing: Drawing;
  /**
   * x and y of the four corners: upper left, upper right, lower right, lower left. They are y up, from the middle of the lower edge of the
   * sprite's box.
   */
  readonly corners: readonly number[];
  /** The shown part of the drawing's box, bleed included: left, top, right and bottom as fractions. All of it when absent. */
  readonly cut?: readonly [number, number, number, number];
  readonly alpha?: number;
  /** True if the piece is light, which brightens the pixels behind it instead of covering them. */
  readonly light?: boolean;
  /** True when the piece lies on the ground, and takes no flash or tint. */
  readonly ground?: boolean;
}

/** A picture for sprites. Frames are shared, so compare them by identity. */
export interface SpriteFrame {
  /** The last segment of the path. */
  readonly name: string;
  /** The asset's id, which is unique. */
  readonly id: string;
  readonly width: number;
  readonly height: number;
  readonly drawing?: Drawing;
  /** The pieces of a figure. Called once, when the frame is first drawn. */
  readonly quads?: () => readonly Quad[];
  /** A loaded picture, from a file or the network. */
  readonly image?: CanvasImageSource;
  /** False once the frame was released. It then draws nothing. */
  isValid: boolean;
}

export type PictureRecipe = (name: string) => Drawing | { width: number; height: number; quads: () => readonly Quad[] } | undefined;

const recipes = new Map<string, PictureRecipe>();

/** Sets the recipe for all pictures below a folder. It gets the rest of the path as the name. Where folders overlap, the longest wins. */
export function registerPictures(folder: string, recipe: PictureRecipe): void {
  recipes.set(folder, recipe);
}

export function findPicture(path: string): ReturnType<PictureRecipe> {
  for (let end = path.length; end > 0; end = path.lastIndexOf('/', end - 1)) {
    const recipe = recipes.get(path.slice(0, end));
    if (recipe) return recipe(path.slice(end + 1));
  }
  return undefined;
}
