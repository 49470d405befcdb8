/*
 * Builds the server records that a build can choose from, and files them by platform. `record`
 * makes one stage's entry, `fromTest` makes the four stages from test to release, and `domestic`
 * or `overseas` adds a development entry and wraps the five in an `AppEnvInfo`. All sets are built
 * once, on import, from `thisBuild` and the runtime constants. The update URLs contain the running
 * build's platform name, so URLs in the entries of other platforms can carry a foreign name.
 */
import { system } from '#engine/host/system';
import { APP_ENV, DEV_APP_ENV } from './APP_ENV';
import type { StageRoots } from './BuildSettings';
import { GAME_PLATFORM } from './GAME_PLATFORM';
import { PLATFORM_NAME_DICT } from './platformNames';
import { cgiIp, RUNTIME_DEV_ENV, RUNTIME_PLATFORM } from './runtime';
import { thisBuild } from './thisBuild';

/** The servers of one stage. */
export interface EnvInfo {
  /** The name that developers see. The chosen environment is stored by its name. */
  readonly name: string;
  /** Root of the account service; ends in "/accsrv/api/". */
  readonly cgiRoot: string;
  readonly env: APP_ENV;
  /** Root URL of the update files. A build without one never updates itself. */
  readonly cdnRoot?: string;
}

/**
 * `word` becomes part of the environment's name and `folder` the end of its update URL. `DEVELOP`
 * and `TEST` share a folder.
 */
const STAGES = {
  DEVELOP: { env: APP_ENV.DEVELOP, word: '开发', folder: 'TestEnv' },
  TEST: { env: APP_ENV.TEST, word: '测试', folder: 'TestEnv' },
  BETA: { env: APP_ENV.BETA, word: '预发布', folder: 'BetaEnv' },
  REVIEW: { env: APP_ENV.REVIEW, word: '审核', folder: 'ReviewEnv' },
  RELEASE: { env: APP_ENV.RELEASE, word: '生产', folder: 'ReleaseEnv' },
} as const;
type Stage = keyof typeof STAGES;
type Records<S extends Stage = Stage> = Record<S, EnvInfo>;

const developers = Object.entries(thisBuild.developers).map(([key, { name, cgiRoot }]) => [key, { name, cgiRoot, env: APP_ENV.DEVELOP }]);

/**
 * Servers by `DEV_APP_ENV` number. All count as stage `DEVELOP`, even the overseas test server,
 * and none has a `cdnRoot`. The developers' machines are spread last, so one with a number already
 * listed would replace that entry.
 */
export const DeveloperEnvList: { readonly [key: number]: EnvInfo } = {
  [DEV_APP_ENV.DEV]: { name: '开发环境', cgiRoot: `${cgiIp}:${thisBuild.devAccountPort}/accsrv/api/`, env: APP_ENV.DEVELOP },
  [DEV_APP_ENV.PRODUCT]: { name: '产品地图环境', cgiRoot: `${thisBuild.designServer}/designerone/accsrv/api/`, env: APP_ENV.DEVELOP },
  [DEV_APP_ENV.NUMERICAL]: { name: '数值策划环境', cgiRoot: `${thisBuild.designServer}/designertwo/accsrv/api/`, env: APP_ENV.DEVELOP },
  [DEV_APP_ENV.OVERSEAS_TEST]: { name: '海外测试环境', cgiRoot: thisBuild.accountRoots.overseas.TEST, env: APP_ENV.DEVELOP },
  ...Object.fromEntries(developers),
};

/** The environments that a platform's builds can use, one for each stage. */
export class AppEnvInfo {
  readonly EnvList: readonly EnvInfo[];

  constructor(records: Records) {
    this.EnvList = [records.DEVELOP, records.TEST, records.BETA, records.REVIEW, records.RELEASE];
  }

  /**
   * Finds by exact name, or returns undefined. Changing a word or prefix therefore makes names
   * stored earlier unfindable.
   */
  getAppEnvInfoByName(name: string): EnvInfo | undefined {
    return this.EnvList.find(info => info.name === name);
  }

  /**
   * Returns undefined for `APP_AUDIT`, which no set contains.
   */
  getAppEnvInfoByEnv(env: APP_ENV): EnvInfo | undefined {
    return this.EnvList.find(info => info.env === env);
  }
}

interface EnvOptions {
  /** Prefix of the environments' names. */
  namePrefix?: string;
  /** Root URL of the update files, without the stage's folder. */
  updateRoot?: (stage: Stage) => string;
}

/**
 * Joins prefix, word and suffix: `BETA` with prefix '海外' gives '海外预发布环境' and, if `updateRoot` is
 * given, a `cdnRoot` that ends in "/BetaEnv". Otherwise the record has no `cdnRoot`.
 */
function record(stage: Stage, cgiRoot: string, { namePrefix = '', updateRoot }: EnvOptions): EnvInfo {
  const { env, word, folder } = STAGES[stage];
  const info = { name: `${namePrefix}${word}环境`, cgiRoot, env };
  return updateRoot ? { ...info, cdnRoot: `${updateRoot(stage)}/${folder}` } : info;
}

/**
 * Leaves out `DEVELOP`, which the two editions fill differently.
 */
function fromTest(roots: StageRoots, options: EnvOptions = {}): Omit<Records, 'DEVELOP'> {
  return {
    TEST: record('TEST', roots.TEST, options),
    BETA: record('BETA', roots.BETA, options),
    REVIEW: record('REVIEW', roots.REVIEW, options),
    RELEASE: record('RELEASE', roots.RELEASE, options),
  };
}

/**
 * These constants must stand above the sets below, whose construction already calls the URL
 * functions.
 */
const platformName = PLATFORM_NAME_DICT[RUNTIME_PLATFORM];
const os = system.os.toLowerCase();
const domesticFiles = () => `${thisBuild.fileHosts.domestic}/cdn/ironquill/platform/${platformName}/build_${os}`;
const overseasFiles = (folder: string) => `${thisBuild.fileHosts.overseas}/cdn/duskharbor/platform/${platformName}/${folder}`;

/**
 * `RUNTIME_DEV_ENV` needs an entry in `DeveloperEnvList`: the `!` checks nothing at run time, and
 * the lookups would read properties of undefined. The options don't reach `DEVELOP`, so a domestic
 * development build has no update URL.
 */
const domestic = (roots: StageRoots, options?: EnvOptions) =>
  new AppEnvInfo({ DEVELOP: DeveloperEnvList[RUNTIME_DEV_ENV]!, ...fromTest(roots, options) });

/** Environments of the overseas edition. It has no development servers, so `DEVELOP` uses the test stage's. */
function overseas(updateRoot: EnvOptions['updateRoot'], namePrefix = '海外'): AppEnvInfo {
  const roots = thisBuild.accountRoots.overseas;
  const options = { namePrefix, updateRoot };
  return new AppEnvInfo({ DEVELOP: record('DEVELOP', roots.TEST, options), ...fromTest(roots, options) });
}

const roots = thisBuild.accountRoots;
const WXAppEnvInfo = domestic(roots.domestic);
const TTAppEnvInfo = domestic(roots.byteDanceMiniGame);
const OVHAppEnvInfo = domestic(roots.quickGames);
/**
 * The release stage alone uses the bare system name: on Linux, "linux/ReleaseEnv" but
 * "build_linux/BetaEnv".
 */
const NativeEnvInfo = overseas(stage => overseasFiles(stage === 'RELEASE' ? os : `build_${os}`));
const NativeGooglePlayEnvInfo = overseas(() => overseasFiles('build_android_googleplay'));
const NativeIOSEnvInfo = overseas(() => overseasFiles('build_ios_appstore'));
const NativeQVEnvInfo = overseas(() => overseasFiles('build_android_qv'), '海外QV');
const NativeTTEnvInfo = domestic(roots.byteDanceApp, { updateRoot: domesticFiles });
const NativeWXEnvInfo = domestic(roots.domestic, { updateRoot: domesticFiles });
/**
 * Both packages can share one set, because the URL takes its platform name from the running build:
 * "ironquill_appwx" or "ironquill_apptaptap".
 */
const NativeTapTapEnvInfo = NativeWXEnvInfo;

/** Environments by platform. Mobile browsers have no entry; callers use that of `WECHAT_GAME`. */
export const ENV_INFO_MAP: Readonly<Partial<Record<GAME_PLATFORM, AppEnvInfo>>> = {
  [GAME_PLATFORM.DESKTOP_BROWSER]: WXAppEnvInfo,
  [GAME_PLATFORM.WECHAT_GAME]: WXAppEnvInfo,
  [GAME_PLATFORM.BYTEDANCE_MINI_GAME]: TTAppEnvInfo,
  [GAME_PLATFORM.HUAWEI_QUICK_GAME]: OVHAppEnvInfo,
  [GAME_PLATFORM.OPPO_MINI_GAME]: OVHAppEnvInfo,
  [GAME_PLATFORM.VIVO_MINI_GAME]: OVHAppEnvInfo,
  [GAME_PLATFORM.QQ_PLAY_GAME]: OVHAppEnvInfo,
  [GAME_PLATFORM.WECHAT_GAME_APP]: WXAppEnvInfo,
  [GAME_PLATFORM.WECHAT_GAME_IOS_H5]: WXAppEnvInfo,
  [GAME_PLATFORM.WECHAT_GAME_GS]: WXAppEnvInfo,
  [GAME_PLATFORM.TT_MINI_GAME_GS]: TTAppEnvInfo,
  [GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP]: NativeEnvInfo,
  [GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY]: NativeGooglePlayEnvInfo,
  [GAME_PLATFORM.NATIVE_IOS_APP_STORE]: NativeIOSEnvInfo,
  [GAME_PLATFORM.NATIVE_ANDROID_QV]: NativeQVEnvInfo,
  [GAME_PLATFORM.NATIVE_ANDROID_TT]: NativeTTEnvInfo,
  [GAME_PLATFORM.NATIVE_ANDROID_WX]: NativeWXEnvInfo,
  [GAME_PLATFORM.NATIVE_ANDROID_TAP_TAP]: NativeTapTapEnvInfo,
};
