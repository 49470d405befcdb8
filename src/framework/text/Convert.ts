import { CryptoUtils } from '../cipher/CryptoUtils';
import { str2utf8 } from '../util/utf8';

/** Converts between texts, bytes and Base64. */
export const Convert = {
  /** Encodes the text's UTF-8 bytes. */
  stringToBase64: (text: string): string => Convert.bytesToBase64(str2utf8(text)),
  bytesToBase64: (bytes: Uint8Array): string => btoa(CryptoUtils.uint8ArrayToString(bytes)),
  base64ToBytes: (text: string): Uint8Array => Convert.stringToBytes(atob(text)),
  /** Makes one byte of each character: the low 8 bits of its code. */
  stringToBytes: CryptoUtils.stringToUint8Array,
};
