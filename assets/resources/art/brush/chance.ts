/** Numbers from 0 to 1 that are always the same for the same seed: what is drawn must not change from start to start. */
export function chance(seed: number): () => number {
  let state = (Math.abs(Math.floor(seed)) % 2147483646) + 1;
  const next = () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
  // Neighbouring seeds begin alike; the first numbers are thrown away.
  next();
  next();
  return next;
}

/** A whole number from any text. */
export function hash(text: string): number {
  let value = 2166136261;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 16777619);
  return value >>> 0;
}

export const pick = <T>(from: readonly T[], random: () => number): T => from[Math.floor(random() * from.length)];
