import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { given } from '#settings/given';
import { cgiIp, RUNTIME_PLATFORM } from '#settings/runtime';
import { thisBuild } from '#settings/thisBuild';

/** Whether the player types an id. Used until the login module is loaded, whose `isDevelop` decides then. */
export const isDeveloperLogin = RUNTIME_PLATFORM === GAME_PLATFORM.DESKTOP_BROWSER;

/** Settings that the publisher gives to a build. */
export const launchSettings = {
  /** The address of the notice that is shown before the login. */
  configCentre: `${cgiIp}:${given('VITE_CONFIG_CENTRE_PORT') ?? thisBuild.devAccountPort}/configcenter/ironquill/ironquill_cn`,
  links: {
    /** The national registry of licensed games. */
    licence: given('VITE_LICENCE_PAGE') ?? 'https://beian.miit.gov.cn/',
    userAgreement: given('VITE_AGREEMENT_PAGE') ?? '',
    privacyPolicy: given('VITE_PRIVACY_PAGE') ?? '',
  },
  licence: {
    rightsHolder: given('VITE_RIGHTS_HOLDER'),
    approval: given('VITE_APPROVAL_NUMBER'),
    icpFiling: given('VITE_ICP_FILING'),
    registration: given('VITE_SOFTWARE_REGISTRATION'),
    publisher: given('VITE_PUBLISHING_UNIT'),
    isbn: given('VITE_ISBN'),
  },
};

/** A line of legal details, with a dash for each missing value. Left out if the build gives none of its values. */
const legal = (words: TemplateStringsArray, ...values: (string | undefined)[]): string[] =>
  values.some(Boolean) ? [String.raw({ raw: words }, ...values.map(value => value || '—'))] : [];

/** The legal notices on the first screen. */
export function policyText(): string {
  const { rightsHolder, approval, icpFiling, registration, publisher, isbn } = launchSettings.licence;
  return [
    '《健康游戏忠告》',
    '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
    '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
    ...legal`著作权人：${rightsHolder}  审批文号：${approval}`,
    ...legal`ICP备案号: ${icpFiling}  登记号：${registration} `,
    ...legal`出版单位：${publisher}  出版物号：ISBN ${isbn}`,
  ].join('\n');
}
