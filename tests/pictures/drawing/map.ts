/**
 * Draws nothing and gives back a fixed word as the result.
 */
export function show(): string {
  return 'map';
}
