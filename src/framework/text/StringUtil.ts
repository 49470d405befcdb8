export const StringUtil = {
  /** Obfuscates a text, or restores it. This is no encryption. */
  xorString: (text: string, key = 7): string => text.replace(/./gs, unit => String.fromCharCode(unit.charCodeAt(0) ^ key)),
};
