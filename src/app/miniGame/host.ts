/// <reference types="minigame-api-typings/types/wx/lib.wx.api" />

export type Host = WechatMinigame.Wx;
type Timers = Pick<typeof globalThis, 'setTimeout' | 'clearTimeout' | 'setInterval' | 'clearInterval' | 'requestAnimationFrame'>;

/**
 * The names that the host gives to scripts. The build declares this object before the first script, since the same names mean `globals.ts`
 * in the game's own code.
 */
declare const hostNames: Timers & { wx?: Host; tt?: Host; global: object; cancelAnimationFrame(request: number): void };

export const names = hostNames;
/** The host's interface. Both families of hosts offer what the game needs under the same names. */
export const host: Host = (names.wx ?? names.tt)!;
