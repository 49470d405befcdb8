/** Whether a language code means traditional Chinese. "zh-Hans-TW" doesn't. */
export const isTraditional = (code: string): boolean => !/hans|zh-cn/i.test(code) && /hant|zh[-_](tw|hk|mo)/i.test(code);
