/** How somebody is built. All joints stay, so every clip fits everybody. */
export interface Build {
  /** How much longer the legs are. */
  readonly leg: number;
  /** Thickness of arms and legs. */
  readonly limb: number;
  /** How much further each shoulder lies from the middle. */
  readonly shoulder: number;
  readonly trunk: readonly [width: number, height: number];
  readonly head: number;
}

export const builds = {
  stocky: { leg: 0, limb: 1, shoulder: 0, trunk: [1, 1], head: 1 },
  /** Wide as a barrel, on short legs. */
  stout: { leg: -2, limb: 1.34, shoulder: 6, trunk: [1.38, 1.06], head: 0.94 },
  lithe: { leg: 8, limb: 0.88, shoulder: -2, trunk: [0.86, 1.12], head: 0.88 },
  /** Broad shoulders under a helmet. */
  guard: { leg: 4, limb: 1.16, shoulder: 4, trunk: [1.16, 1.14], head: 0.88 },
  /** Long legs, a narrow waist and a small head. */
  slender: { leg: 8, limb: 0.86, shoulder: -2, trunk: [0.86, 1.26], head: 0.82 },
  /** Shoulders like a door. */
  mighty: { leg: 6, limb: 1.28, shoulder: 4, trunk: [1.18, 1.24], head: 0.84 },
  giant: { leg: 5, limb: 1.46, shoulder: 8, trunk: [1.38, 1.3], head: 0.8 },
} satisfies Record<string, Build>;

export type BuildName = keyof typeof builds;
export const buildOf = ({ build = 'stocky' }: { readonly build?: BuildName }): Build => builds[build];

/** The height of the hips over the ground. */
export const hipsOf = ({ leg }: Build): number => 17 + leg;
/** The height of the neck over the ground. */
export const neckOf = (build: Build): number => hipsOf(build) + 23 * build.trunk[1];
