export const StringUtil = {
  /** Makes a text unreadable at a glance, and readable again. It keeps no secret. */
  xorString: (text: string, key = 7): string => text.replace(/./gs, unit => String.fromCharCode(unit.charCodeAt(0) ^ key)),
};
