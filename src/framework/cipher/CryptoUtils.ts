import { cbc } from '@noble/ciphers/aes.js';

/** The number of characters that one call of `String.fromCharCode` takes on every host. */
const SLICE = 8192;

/** The cipher of all traffic: AES-128-CBC with PKCS#7 padding. The key is also the initialisation vector. */
export class CryptoUtils {
  static encrypt(plain: Uint8Array, key: Uint8Array): Uint8Array {
    return cbc(key, key).encrypt(plain);
  }

  /** Damaged input throws or gives garbage: the cipher doesn't prove that the sender had the key. */
  static decrypt(cipher: Uint8Array, key: Uint8Array): Uint8Array {
    return cbc(key, key).decrypt(cipher);
  }

  /** Returns a faster way for a stream of small messages. All results lie in the same memory, and hold only until the next one. */
  static decryptor(key: Uint8Array): (cipher: Uint8Array) => Uint8Array {
    const aes = cbc(key, key);
    let memory = new Uint8Array(4096);
    return cipher => {
      if (cipher.length > memory.length) memory = new Uint8Array(2 * cipher.length);
      return aes.decrypt(cipher, memory.subarray(0, cipher.length));
    };
  }

  /** Makes one byte of each character: the low 8 bits of its code. */
  static stringToUint8Array(text: string): Uint8Array {
    const bytes = new Uint8Array(text.length);
    for (let i = 0; i < text.length; i++) bytes[i] = text.charCodeAt(i);
    return bytes;
  }

  /** Makes one character of each byte. */
  static uint8ArrayToString(bytes: Uint8Array): string {
    let text = '';
    for (let i = 0; i < bytes.length; i += SLICE) text += String.fromCharCode(...bytes.subarray(i, i + SLICE));
    return text;
  }
}
