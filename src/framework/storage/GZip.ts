/*
 * Packs data in the zlib format and writes it as Base64, so that bytes can be kept where only text
 * fits; decompression takes the same steps backwards. The format isn't that of .gz files, which
 * have another header.
 */
import { unzlibSync, zlibSync } from 'fflate';
import { CryptoUtils } from '../cipher/CryptoUtils';
import { Convert } from '../text/Convert';

/** Compresses data to Base64 text, and back. In uncompressed text, each character stands for one byte. */
export class GZip {
  static compressToBase64(data: Uint8Array | string): string {
    return GZip.uint8ArrayToBase64(zlibSync(typeof data === 'string' ? CryptoUtils.stringToUint8Array(data) : data));
  }
  /**
   * Throws if the decoded bytes aren't valid zlib data.
   */
  static decompressFromBase64(text: string): string {
    return GZip.uint8ArrayToString(unzlibSync(GZip.base64ToUint8Array(text)));
  }
  static uint8ArrayToString(bytes: Uint8Array): string {
    return CryptoUtils.uint8ArrayToString(bytes);
  }
  static uint8ArrayToBase64(bytes: Uint8Array): string {
    return Convert.bytesToBase64(bytes);
  }
  static base64ToUint8Array(text: string): Uint8Array {
    return Convert.base64ToBytes(text);
  }
}
