export const StringUtil = {
  /** Makes a text unreadable at a glance, or readable again. It protects no secret. */
  xorString: (text: string, key = 7): string => text.replace(/./gs, unit => String.fromCharCode(unit.charCodeAt(0) ^ key)),
};
