/*
 * Compares the AES helpers with Node's own cipher, then checks the conversions between strings and
 * bytes.
 */
import { createCipheriv } from 'node:crypto';
import { describe, expect, it } from 'vitest';
import { CryptoUtils } from './CryptoUtils';

const key = CryptoUtils.stringToUint8Array('0123456789abcdef');

describe('CryptoUtils', () => {
  // Padding adds a whole block to 0 and 16 bytes, so 16 become 32, while 15 become 16. The longest
  // input outgrows the decryptor's initial 4096-byte buffer.
  it.each([0, 3, 15, 16, 100_000])('gives the bytes that another AES-128-CBC gives, for %i bytes', length => {
    const plain = Uint8Array.from({ length }, (_, i) => i * 7);
    const other = createCipheriv('aes-128-cbc', key, key);
    const cipher = CryptoUtils.encrypt(plain, key);
    expect(Buffer.from(cipher).equals(Buffer.concat([other.update(plain), other.final()]))).toBe(true);
    expect(Buffer.from(CryptoUtils.decrypt(cipher, key)).equals(plain)).toBe(true);
    const decrypt = CryptoUtils.decryptor(key);
    for (const _ of [1, 2]) expect(Buffer.from(decrypt(cipher)).equals(plain)).toBe(true);
    // One byte less is no multiple of the 16-byte block.
    expect(() => decrypt(cipher.slice(1))).toThrow();
  });

  it('keeps every byte as a character and back, also of long data', () => {
    // Long enough to be converted in several chunks of 8192.
    const bytes = Uint8Array.from({ length: 200_000 }, (_, i) => i);
    expect(Buffer.from(CryptoUtils.stringToUint8Array(CryptoUtils.uint8ArrayToString(bytes))).equals(bytes)).toBe(true);
    expect([...CryptoUtils.stringToUint8Array('\u0141')]).toEqual([0x41]);
  });
});
