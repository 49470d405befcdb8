/**
 * Types the one ZzFX method used here, whose `this` needs just a sample rate and a volume.
 */
declare module 'zzfx' {
  export const ZZFX: {
    buildSamples(this: { sampleRate: number; volume: number }, ...parameters: (number | undefined)[]): number[];
  };
}
