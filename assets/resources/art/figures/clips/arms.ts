import type { Keys } from '../puppet';

/**
 * Keys for an arm and what it holds, three numbers each: frame, angle of the arm (0 hangs down, 90 points forward),
 * angle of what it holds (0 points up, -90 forward). The rest pose is that of the figure's pieces.
 */
function swing(arm: string, tool: string, rest: { arm: number; tool: number }, keys: readonly number[]): Record<string, Keys> {
  const armKeys: number[] = [];
  const toolKeys: number[] = [];
  for (let i = 0; i < keys.length; i += 3) {
    const [frame, armAngle, toolAngle] = keys.slice(i, i + 3);
    armKeys.push(frame, armAngle - rest.arm);
    toolKeys.push(frame, toolAngle - armAngle - rest.tool);
  }
  return { [arm]: armKeys, [tool]: toolKeys };
}
export const near = (...keys: number[]) => swing('nearArm.r', 'main.r', { arm: -28, tool: 62 }, keys);
export const far = (...keys: number[]) => swing('farArm.r', 'off.r', { arm: 42, tool: -42 }, keys);

/** Keys for a bow that is drawn from one frame until another. */
export const draws = (from: number, to: number): Record<string, Keys> => ({
  'off.face': [0, '', from, 'drawn', to, ''],
  'string.a': [from, 0, from + 0.01, 1, to, 1, to + 0.01, 0],
});
