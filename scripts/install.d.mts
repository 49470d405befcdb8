/**
 * Gives TypeScript callers the types of plain JavaScript in install.mjs.
 */
export const root: string;
export function prepare(): void;
export function findChromium(): string | undefined;
