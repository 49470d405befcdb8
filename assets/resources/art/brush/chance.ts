/** Returns a generator of random numbers from 0 to 1. Equal seeds give equal numbers, so that drawings look the same at every start. */
export function chance(seed: number): () => number {
  // Neighbouring seeds must not begin alike.
  let state = (scramble(seed) % 2147483646) + 1;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

function scramble(seed: number): number {
  let value = Math.imul(seed ^ (seed >>> 16), 0x45d9f3b);
  value = Math.imul(value ^ (value >>> 16), 0x45d9f3b);
  return (value ^ (value >>> 16)) >>> 0;
}

/** A whole number from any text. */
export function hash(text: string): number {
  let value = 2166136261;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 16777619);
  return value >>> 0;
}

export const pick = <T>(from: readonly T[], random: () => number): T => from[Math.floor(random() * from.length)];
