import { cbc } from '@noble/ciphers/aes.js';

/** Number of arguments that `String.fromCharCode` accepts on every host. */
const MAX_ARGUMENTS = 8192;

/** Encrypts and decrypts traffic: AES-128-CBC with PKCS#7 padding. The key also serves as initialisation vector. */
export class CryptoUtils {
  static encrypt(plain: Uint8Array, key: Uint8Array): Uint8Array {
    return cbc(key, key).encrypt(plain);
  }

  /** Decrypts data. Damaged input throws or returns garbage, since the cipher doesn't authenticate. */
  static decrypt(cipher: Uint8Array, key: Uint8Array): Uint8Array {
    return cbc(key, key).decrypt(cipher);
  }

  /** Returns a faster decrypt function for many small messages. All results share one buffer, so each is valid only until the next call. */
  static decryptor(key: Uint8Array): (cipher: Uint8Array) => Uint8Array {
    const aes = cbc(key, key);
    let buffer = new Uint8Array(4096);
    return cipher => {
      if (cipher.length > buffer.length) buffer = new Uint8Array(2 * cipher.length);
      return aes.decrypt(cipher, buffer.subarray(0, cipher.length));
    };
  }

  /** Converts each character to one byte, the low 8 bits of its code. */
  static stringToUint8Array(text: string): Uint8Array {
    const bytes = new Uint8Array(text.length);
    for (let i = 0; i < text.length; i++) bytes[i] = text.charCodeAt(i);
    return bytes;
  }

  /** Converts each byte to one character. */
  static uint8ArrayToString(bytes: Uint8Array): string {
    let text = '';
    for (let i = 0; i < bytes.length; i += MAX_ARGUMENTS) text += String.fromCharCode(...bytes.subarray(i, i + MAX_ARGUMENTS));
    return text;
  }
}
