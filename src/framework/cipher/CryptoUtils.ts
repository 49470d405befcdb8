import { cbc } from '@noble/ciphers/aes.js';

/** Characters that one call of `String.fromCharCode` surely takes. */
const SLICE = 8192;

/** The cipher of all traffic: AES-128-CBC with PKCS#7 padding, where the key serves as the initialisation vector too. */
export class CryptoUtils {
  static encrypt(plain: Uint8Array, key: Uint8Array): Uint8Array {
    return cbc(key, key).encrypt(plain);
  }

  /** Nothing proves that the sender had the key: damaged input throws or gives garbage. */
  static decrypt(cipher: Uint8Array, key: Uint8Array): Uint8Array {
    return cbc(key, key).decrypt(cipher);
  }

  /** For a stream of small messages: faster, since every result lies in the same memory and holds only until the next. */
  static decryptor(key: Uint8Array): (cipher: Uint8Array) => Uint8Array {
    const aes = cbc(key, key);
    let memory = new Uint8Array(4096);
    return cipher => {
      if (cipher.length > memory.length) memory = new Uint8Array(2 * cipher.length);
      return aes.decrypt(cipher, memory.subarray(0, cipher.length));
    };
  }

  /** One byte per character: the low 8 bits of its code. */
  static stringToUint8Array(text: string): Uint8Array {
    const bytes = new Uint8Array(text.length);
    for (let i = 0; i < text.length; i++) bytes[i] = text.charCodeAt(i);
    return bytes;
  }

  /** One character per byte. */
  static uint8ArrayToString(bytes: Uint8Array): string {
    let text = '';
    for (let i = 0; i < bytes.length; i += SLICE) text += String.fromCharCode(...bytes.subarray(i, i + SLICE));
    return text;
  }
}
