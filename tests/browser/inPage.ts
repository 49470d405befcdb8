// Runs in the page, where the client's own modules tell what it shows.
import { director } from '#engine/director';
import { player } from '#engine/input/player';
import { nodeToScreen } from '#engine/input/touch';
import { screen } from '#engine/screen';
import { Label } from '#engine/widgets/label';

/** The position, in CSS pixels, of the foremost label with this text. Null if there is none. */
export function find(text: string): { x: number; y: number; frame: number; isFree: boolean } | null {
  const labels = director.scene?.getComponentsInChildren(Label) ?? [];
  const label = labels.findLast(l => l.isRunning && l.string === text);
  // Before the first frame nothing is laid out.
  if (!label || !director.totalFrames) return null;
  const { node } = label;
  const { x, y } = nodeToScreen(node, node.left + node.width / 2, node.bottom + node.height / 2);
  const page = document.querySelector('canvas')!.getBoundingClientRect();
  const place = { x: page.left + (x * page.width) / screen.width, y: page.bottom - (y * page.height) / screen.height };
  return { ...place, frame: director.totalFrames, isFree: player.reaches(node) };
}
export const has = (path: string): boolean => !!director.scene?.find(path);
