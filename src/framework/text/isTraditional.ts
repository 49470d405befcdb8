/** Whether a language code asks for the traditional script. "zh-Hans-TW" doesn't. */
export const isTraditional = (code: string): boolean => !/hans|zh-cn/i.test(code) && /hant|zh[-_](tw|hk|mo)/i.test(code);
