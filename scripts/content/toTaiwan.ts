import { createRequire } from 'node:module';

/**
 * Corrections after the conversion. The dictionary takes some words for programming terms, misses the measure word after a number, and
 * leaves some mainland words and quotes.
 */
const corrections: readonly (readonly [RegExp, string])[] = [
  [/賬/g, '帳'],
  [/繫結/g, '綁定'],
  [/重新整理/g, '刷新'],
  [/永珍/g, '萬象'],
  [/指標/g, '指針'],
  [/型別/g, '類型'],
  [/稽核/g, '審核'],
  [/鉅龍/g, '巨龍'],
  [/巖/g, '岩'],
  [/點贊/g, '按讚'],
  [/點過讚/g, '按過讚'],
  [/檢視/g, '查看'],
  [/高階(?!晉升)/g, '高級'],
  [/臺/g, '台'],
  [/“/g, '「'],
  [/”/g, '」'],
  [/(?<=\p{Script=Han}):$/gu, '：'],
  [/周(?=[一二三四五六日{])/g, '週'],
  [/(?<=[\d}])天后/g, '天後'],
  [/回覆/g, '回復'],
  [/漏籤/g, '漏簽'],
  [/的支援/g, '的支持'],
  [/點選/g, '點擊'],
  [/充值/g, '儲值'],
  [/([首累代])充/g, '$1儲'],
  [/支付/g, '付款'],
  [/代金券/g, '抵用券'],
  [/通過(?=郵件|你的分享)/g, '透過'],
  [/獲取/g, '取得'],
  [/關注/g, '追蹤'],
  [/二維碼/g, 'QR Code'],
  [/手機號(?!碼)/g, '手機號碼'],
  [/反饋/g, '回饋'],
  [/拼團/g, '揪團'],
  [/區服/g, '伺服器'],
  [/精英/g, '菁英'],
  [/遺蹟/g, '遺跡'],
  [/錄屏/g, '錄影'],
  [/新增/g, '加入'],
  [/(?<=[\d}])只/g, '隻'],
  // Words of terms and policies.
  [/釋出/g, '發布'],
  [/許可權/g, '權限'],
  [/物件/g, '對象'],
  [/(?<=法律|法定|司法|行政|訴訟|仲裁)程式/g, '程序'],
];

/** Words that stay out of the conversion: it would make an account's closure its logout, and a statement a programmer's declaration. */
const kept: Readonly<Record<string, string>> = { 注销: '註銷', 声明: '聲明' };

let convert: ((text: string) => string) | undefined;

/**
 * Converts a text to Taiwan's words and characters. The dictionary is loaded at the first call, since it is large and most importers never
 * need it.
 */
export function toTaiwan(text: string): string {
  if (!convert) {
    const { Converter }: typeof import('opencc-js/cn2t') = createRequire(import.meta.url)('opencc-js/cn2t');
    convert = Converter({ from: 'cn', to: 'twp' });
  }
  const converted = text.split(/(注销|声明)/).map(part => kept[part] ?? convert!(part));
  return corrections.reduce((own, [wrong, right]) => own.replace(wrong, right), converted.join(''));
}
