import { unzlibSync, zlibSync } from 'fflate';
import { CryptoUtils } from '../cipher/CryptoUtils';
import { Convert } from '../text/Convert';

/** Turns text into deflated data as Base64, and back. The text stands for bytes, one character each. */
export class GZip {
  static compressToBase64(data: Uint8Array | string): string {
    return GZip.uint8ArrayToBase64(zlibSync(typeof data === 'string' ? CryptoUtils.stringToUint8Array(data) : data));
  }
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
