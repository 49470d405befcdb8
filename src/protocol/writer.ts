const TWO_32 = 4294967296;
/** The largest 64-bit values that can be written. Larger doubles round up to a power of two, which would wrap around. */
const MAX_SIGNED = 2 ** 63 - 1024;
const MAX_UNSIGNED = 2 ** 64 - 2048;

const fitted = (value: number, signed: boolean): number =>
  signed ? Math.min(Math.max(value, -(2 ** 63)), MAX_SIGNED) : Math.min(Math.max(value, 0), MAX_UNSIGNED);

/** The buffer of the last finished writer, reused by the next one to save allocations. */
let spare: Uint8Array | null = null;
const LARGEST_SPARE = 1 << 20;

const NOTHING = new Uint8Array(0);
const float = new DataView(new ArrayBuffer(8));

/** Writes values in the protobuf wire format. */
export class Writer {
  private bytes: Uint8Array;
  /** Number of bytes written. Lowering it discards the last bytes. */
  length = 0;

  constructor() {
    this.bytes = spare ?? new Uint8Array(1024);
    spare = null;
  }

  /** Returns a copy of the written bytes, and resets the writer. */
  finish(): Uint8Array {
    const result = this.bytes.slice(0, this.length);
    this.length = 0;
    if (this.bytes.length <= LARGEST_SPARE) spare = this.bytes;
    this.bytes = NOTHING;
    return result;
  }

  uint32(value: number): void {
    const bytes = this.room(5);
    let at = this.length;
    while (value > 127) {
      bytes[at++] = (value & 127) | 128;
      value >>>= 7;
    }
    bytes[at++] = value;
    this.length = at;
  }

  /** Negative numbers take ten bytes, as the wire format demands. */
  int32(value: number): void {
    if (value >= 0) this.uint32(value >>> 0);
    else this.varint64(value >>> 0, TWO_32 - 1);
  }

  int64(value: number): void {
    if (value >= 0 && value < TWO_32) this.uint32(value >>> 0);
    else this.wide(fitted(value, true));
  }

  uint64(value: number): void {
    this.wide(fitted(value, false));
  }

  /** Writes a 64-bit identifier given as a decimal string. Throws if it doesn't fit into 64 bits. */
  text64(text: string, signed: boolean): void {
    const value = BigInt(text);
    if (value !== (signed ? BigInt.asIntN(64, value) : BigInt.asUintN(64, value))) throw new RangeError(`${text} is no 64-bit identifier`);
    const bits = BigInt.asUintN(64, value);
    this.varint64(Number(bits & 0xffffffffn), Number(bits >> 32n));
  }

  sint32(value: number): void {
    this.uint32(((value << 1) ^ (value >> 31)) >>> 0);
  }

  sint64(value: number): void {
    const whole = Math.trunc(Math.max(fitted(value, true), -MAX_SIGNED));
    // Zigzag encoding: negative numbers become odd. The doubled value may need 54 bits, so it is computed in halves.
    const magnitude = whole < 0 ? -whole - 1 : whole;
    const low = magnitude >>> 0;
    const high = Math.floor(magnitude / TWO_32) >>> 0;
    this.varint64(((low << 1) | (whole < 0 ? 1 : 0)) >>> 0, ((high << 1) | (low >>> 31)) >>> 0);
  }

  fixed32(value: number): void {
    const bytes = this.room(4);
    const at = this.length;
    bytes[at] = value;
    bytes[at + 1] = value >>> 8;
    bytes[at + 2] = value >>> 16;
    bytes[at + 3] = value >>> 24;
    this.length = at + 4;
  }

  fixed64(given: number, signed: boolean): void {
    const value = fitted(given, signed);
    this.fixed32(value >>> 0);
    this.fixed32(Math.floor(value / TWO_32) >>> 0);
  }

  float(value: number): void {
    float.setFloat32(0, value, true);
    this.fixed32(float.getUint32(0, true));
  }

  double(value: number): void {
    float.setFloat64(0, value, true);
    this.fixed32(float.getUint32(0, true));
    this.fixed32(float.getUint32(4, true));
  }

  run(value: Uint8Array): void {
    this.uint32(value.length);
    this.room(value.length).set(value, this.length);
    this.length += value.length;
  }

  string(value: string): void {
    const length = value.length;
    this.uint32(length);
    const bytes = this.room(length);
    const start = this.length;
    for (let i = 0; i < length; i++) {
      const code = value.charCodeAt(i);
      if (code > 127) {
        this.unicode(value);
        return;
      }
      bytes[start + i] = code;
    }
    this.length = start + length;
  }

  /** Begins data whose length isn't known yet. Pass the result to `close`. */
  open(): number {
    this.room(1);
    return ++this.length;
  }

  /** Writes the length of the data that began at `start`. If the length takes more than a byte, the data is moved up. */
  close(start: number): void {
    const length = this.length - start;
    if (length < 128) {
      this.bytes[start - 1] = length;
      return;
    }
    const extra = length < 1 << 14 ? 1 : length < 1 << 21 ? 2 : length < 1 << 28 ? 3 : 4;
    this.room(extra).copyWithin(start + extra, start, this.length);
    const end = this.length + extra;
    this.length = start - 1;
    this.uint32(length);
    this.length = end;
  }

  /** Writes a string again, as UTF-8, once a character outside ASCII was found. */
  private unicode(value: string): void {
    this.length -= sizeOfVarint(value.length);
    const start = this.open();
    const bytes = this.room(value.length * 3);
    let at = this.length;
    for (let i = 0; i < value.length; i++) {
      let code = value.charCodeAt(i);
      if (code < 0x80) {
        bytes[at++] = code;
        continue;
      }
      if (code < 0x800) {
        bytes[at++] = 0xc0 | (code >> 6);
      } else {
        if (code >= 0xd800 && code < 0xe000) {
          const low = code < 0xdc00 ? value.charCodeAt(i + 1) : 0;
          if (low >= 0xdc00 && low < 0xe000) {
            i++;
            code = 0x10000 + ((code - 0xd800) << 10) + (low - 0xdc00);
            bytes[at++] = 0xf0 | (code >> 18);
            bytes[at++] = 0x80 | ((code >> 12) & 63);
            bytes[at++] = 0x80 | ((code >> 6) & 63);
            bytes[at++] = 0x80 | (code & 63);
            continue;
          }
          code = 0xfffd;
        }
        bytes[at++] = 0xe0 | (code >> 12);
        bytes[at++] = 0x80 | ((code >> 6) & 63);
      }
      bytes[at++] = 0x80 | (code & 63);
    }
    this.length = at;
    this.close(start);
  }

  private wide(value: number): void {
    this.varint64(value >>> 0, Math.floor(value / TWO_32) >>> 0);
  }

  private varint64(low: number, high: number): void {
    const bytes = this.room(10);
    let at = this.length;
    while (high > 0) {
      bytes[at++] = (low & 127) | 128;
      low = ((low >>> 7) | (high << 25)) >>> 0;
      high >>>= 7;
    }
    while (low > 127) {
      bytes[at++] = (low & 127) | 128;
      low >>>= 7;
    }
    bytes[at++] = low;
    this.length = at;
  }

  private room(more: number): Uint8Array {
    const needed = this.length + more;
    if (needed > this.bytes.length) {
      const larger = new Uint8Array(Math.max(needed, this.bytes.length * 2, 1024));
      larger.set(this.bytes.subarray(0, this.length));
      this.bytes = larger;
    }
    return this.bytes;
  }
}

function sizeOfVarint(value: number): number {
  return value < 1 << 7 ? 1 : value < 1 << 14 ? 2 : value < 1 << 21 ? 3 : value < 1 << 28 ? 4 : 5;
}
