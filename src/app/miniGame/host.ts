/// <reference types="minigame-api-typings/types/wx/lib.wx.api" />

export type Host = WechatMinigame.Wx;
type Timers = Pick<typeof globalThis, 'setTimeout' | 'clearTimeout' | 'setInterval' | 'clearInterval' | 'requestAnimationFrame'>;

/**
 * The host's own globals. The build declares this object before all scripts, since in the game's code the same names refer to `globals.ts`.
 */
declare const hostNames: Timers & { wx?: Host; tt?: Host; global: object; cancelAnimationFrame(request: number): void };

export const names = hostNames;
/** The host's API. Both families of hosts have the functions that the game needs, under the same names. */
export const host: Host = (names.wx ?? names.tt)!;
