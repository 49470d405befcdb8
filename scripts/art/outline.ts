/** The number of coordinates that each path command takes. */
const lengths: Record<string, number> = { m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, q: 4, t: 2, a: 7, z: 0 };

interface Step {
  command: string;
  values: number[];
}

/** Splits path data into single commands. Repeated commands are written out. */
function* steps(path: string): Generator<Step> {
  for (const [, letter, rest] of path.matchAll(/([a-z])([^a-z]*)/gi)) {
    const length = lengths[letter.toLowerCase()];
    const values = (rest.match(/-?(?:\d+\.?\d*|\.\d+)(?:e-?\d+)?/g) ?? []).map(Number);
    if (!length) yield { command: letter, values: [] };
    for (let at = 0; length && at < values.length; at += length) {
      const command = at && letter === 'm' ? 'l' : at && letter === 'M' ? 'L' : letter;
      yield { command, values: values.slice(at, at + length) };
    }
  }
}

/**
 * Rounds path data to whole numbers, which halves its size. Every point is rounded at its absolute position, so errors don't add up. The
 * outlines are 512 wide, and shown at a quarter of that at most.
 */
export function wholeNumbers(path: string): string {
  let [x, y] = [0, 0];
  let [startX, startY] = [0, 0];
  let [roundX, roundY] = [0, 0];
  let result = '';
  let last = '';
  const write = (command: string, values: number[]) => {
    const body = values.map((value, i) => (value < 0 || (i === 0 && command !== last) ? `${value}` : ` ${value}`)).join('');
    result += command === last && command !== 'm' ? body : command + body;
    last = command;
  };
  for (const { command, values } of steps(path)) {
    const kind = command.toLowerCase();
    if (kind === 'z') {
      write('z', []);
      [x, y] = [startX, startY];
      [roundX, roundY] = [Math.round(x), Math.round(y)];
      continue;
    }
    const [baseX, baseY] = command === kind ? [x, y] : [0, 0];
    const places =
      kind === 'h'
        ? [baseX + values[0], y]
        : kind === 'v'
          ? [x, baseY + values[0]]
          : values.map((value, i) => value + (i % 2 ? baseY : baseX));
    if (kind === 'a') {
      [x, y] = [baseX + values[5], baseY + values[6]];
      const end = [Math.round(x) - roundX, Math.round(y) - roundY];
      write('a', [...values.slice(0, 3).map(Math.round), values[3], values[4], ...end]);
    } else {
      [x, y] = places.slice(-2);
      const relative = places.map((value, i) => Math.round(value) - (i % 2 ? roundY : roundX));
      write(kind, kind === 'h' ? [relative[0]] : kind === 'v' ? [relative[1]] : relative);
    }
    [roundX, roundY] = [Math.round(x), Math.round(y)];
    if (kind === 'm') [startX, startY] = [x, y];
  }
  return result;
}
