/*
 * Judges a build by its platform, stage and terms, and returns a sentence for each thing that
 * players would lack. It only reports; the caller decides what follows. The checks are
 * independent, so one platform can collect several notes.
 */
import { privacyPolicy, userAgreement } from '#content/launch/legal';
import { isPackaged } from './buildPackage';

/** Hosts for which `LoginModuleFactory` has no login. */
const withoutLogin = ['MOBILE_BROWSER', 'WECHAT_GAME_GS', 'TT_MINI_GAME_GS'];

/** Returns what players would miss in a finished build. `terms` are what they have to accept. */
export function shortcomings(settings: Readonly<Record<string, string | undefined>>, terms = privacyPolicy + userAgreement): string[] {
  const { VITE_PLATFORM: platform = 'DESKTOP_BROWSER', VITE_STAGE = 'RELEASE', SDK_FILE, VITE_APP_ID } = settings;
  const found: string[] = [];
  // Adds the sentence only if something is missing, so the order of the calls is the order of the
  // report.
  const note = (isMissing: boolean, what: string): unknown => isMissing && found.push(what);
  note(isPackaged(platform) && !SDK_FILE, "Nobody can log in: SDK_FILE doesn't name the publisher's SDK.");
  note(isPackaged(platform) && !VITE_APP_ID, "No host takes it yet: VITE_APP_ID doesn't give the game's id.");
  note(
    /^(HUAWEI|OPPO|VIVO|QQ|NATIVE)_/.test(platform),
    `This is a web page, which ${platform} can't open: there is no package for it yet.`,
  );
  // The leading space matters, as this is appended directly after a full stop.
  const hint = platform === 'MOBILE_BROWSER' ? ' Phones run the build for DESKTOP_BROWSER, too.' : '';
  note(withoutLogin.includes(platform), `Nobody can log in: there is no login for ${platform}.${hint}`);
  note(
    VITE_STAGE === 'RELEASE' && terms.includes('演示'),
    "Players have to accept a demonstration's terms, by which nothing costs money: write your own into content/launch/legal.ts.",
  );
  return found;
}
