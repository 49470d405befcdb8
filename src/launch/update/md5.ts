/** Bits that each of the 64 steps turns left by: four steps take turns in each round. */
const TURNS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const SINES = Int32Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32));

/** The digest under which the file hosts know a file: 32 small hexadecimal digits. */
export function md5(bytes: Uint8Array): string {
  const state = Int32Array.of(0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476);
  const whole = bytes.length & ~63;
  const block = new Int32Array(16);
  for (let at = 0; at < whole; at += 64) mix(state, readBlock(bytes, at, block));
  for (const end of lastBlocks(bytes, whole)) mix(state, readBlock(end, 0, block));
  return Array.from(new Uint8Array(state.buffer), byte => byte.toString(16).padStart(2, '0')).join('');
}

function readBlock(bytes: Uint8Array, at: number, block: Int32Array): Int32Array {
  for (let i = 0; i < 16; i++, at += 4) block[i] = bytes[at] | (bytes[at + 1] << 8) | (bytes[at + 2] << 16) | (bytes[at + 3] << 24);
  return block;
}

/** What is left over, a closing bit, and the length in bits. */
function lastBlocks(bytes: Uint8Array, from: number): Uint8Array[] {
  const left = bytes.length - from;
  const end = new Uint8Array(left < 56 ? 64 : 128);
  end.set(bytes.subarray(from));
  end[left] = 0x80;
  const view = new DataView(end.buffer);
  view.setUint32(end.length - 8, (bytes.length << 3) >>> 0, true);
  view.setUint32(end.length - 4, Math.floor(bytes.length / 2 ** 29), true);
  return end.length === 64 ? [end] : [end.subarray(0, 64), end.subarray(64)];
}

function mix(state: Int32Array, block: Int32Array): void {
  let [a, b, c, d] = state;
  for (let i = 0; i < 64; i++) {
    const round = i >> 4;
    let f: number;
    let word: number;
    if (round === 0) {
      f = (b & c) | (~b & d);
      word = i;
    } else if (round === 1) {
      f = (d & b) | (~d & c);
      word = (5 * i + 1) & 15;
    } else if (round === 2) {
      f = b ^ c ^ d;
      word = (3 * i + 5) & 15;
    } else {
      f = c ^ (b | ~d);
      word = (7 * i) & 15;
    }
    const sum = (a + f + SINES[i] + block[word]) | 0;
    const turn = TURNS[(round << 2) | (i & 3)];
    a = d;
    d = c;
    c = b;
    b = (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0;
  }
  state[0] += a;
  state[1] += b;
  state[2] += c;
  state[3] += d;
}
