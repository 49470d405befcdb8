import { CryptoUtils } from '../cipher/CryptoUtils';
import { str2utf8 } from '../util/utf8';

/** Conversions between texts, bytes and Base64. */
export const Convert = {
  /** Encodes a text as UTF-8, then as Base64. */
  stringToBase64: (text: string): string => Convert.bytesToBase64(str2utf8(text)),
  bytesToBase64: (bytes: Uint8Array): string => btoa(CryptoUtils.uint8ArrayToString(bytes)),
  base64ToBytes: (text: string): Uint8Array => Convert.stringToBytes(atob(text)),
  /** Converts each character to one byte, the low 8 bits of its code. */
  stringToBytes: CryptoUtils.stringToUint8Array,
};
