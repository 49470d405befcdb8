declare module 'zzfx' {
  export const ZZFX: {
    audioContext: AudioContext;
    buildSamples(this: { sampleRate: number; volume: number }, ...parameters: (number | undefined)[]): number[];
  };
}
