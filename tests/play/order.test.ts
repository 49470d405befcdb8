/*
 * Records the steps of a real launch and compares them with a written plan. The test wraps the
 * methods named in the plan before the game starts, and each wrapper adds its step to one list,
 * `taken`. Beacons, progress steps and asset paths go into the same list, so the order between the
 * different kinds is checked too. After the launch, the `modules.` entries of the plan are
 * expanded to the modules that have the hook, and calls whose number may vary are taken out of the
 * record.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { patience } from '#scripts/patience';
import { endGame, Game } from './Game';
import { logIn, onMainScreen } from './steps';

vi.setConfig({ testTimeout: patience(2) });
afterEach(endGame);

/**
 * The steps of a launch, in order. Plain numbers are beacons, numbers in brackets steps of the progress bar, names with a "/" assets, and
 * all others method calls.
 */
const plan = `
  GameTime.init GameSetting.init 1 EventManager.setEventEnum MapGameTime.init ResManager.setSupportFileSystem

  2 CorvelSDK.setDebug 3 GameNetService.onStart BroadcastService.init AnalyticsService.init
  ConfigModule.bindRequiredConfig 4 ResManager.loadBundle Const/zh_cn.text
  Const/UnitPrefabConst.text Const/UnitAnimationConst.text Const/ViewForms.text
  5 6 LaunchView.showEnv 7 Common/Prefabs/Root
  UnitPoolManager.createCacheNode Const/AnimRecordConst.text BlockedWords.load

  DeveloperLoginModule.saveOpenID
  8 DeveloperLoginModule.startCorvelLogin 9 BaseLoginModule.onGetGameInfoReq 10 ServerListModule.onGetGameInfoRsp LaunchView.showServerInfo

  LaunchView.showServerInfo LaunchView.onStartGame 11 [0] 12 [1] Framework.initialize 13
  [2] GameNetService.onInit GameNetService.onStartConnectGameSrv 14 [3] BaseLoginModule.startGameLogin 15
  [4] ConfigModule.loadZipConfig [5] DataBridge.setModule DataBridge.setManager

  16 HotUpdateManager.clearOldWritePath PropItemViewFactory.init GameMapManager.onLoginSuccess 17 modules.onLoginSuccess
  FeedGameSubscribeUtils.resetRecruitTimes BattlePoolMgr.initPool GameMapSyncPoolMgr.initPool WorldPoolMgr.initPool
  BattleSettlement.initWithConfig HeroBubbleManager.initWithConfig AdManager.initialize GameViewCtrl.showTopView
  MenuViewManager.initPageMenuViewCtrl LanguageUtils.init 18 MenuViewManager.initMainMenuView 19 GameMapManager.onInitGame 20
  System/Dev/Prefabs/DeveloperView modules.onGameStart NoviceModule.checkIsNovice NoviceModule.checkIsNovice
  GameTime.onGameStart GameNetService.onGameStart TaskCenterModule.onGameStart 21
  AudioManager.playMusicWithPath [6] GameViewCtrl.setFullScreenUI AnalyticsService.onOpenIDReport QuickSDKManager.reportGameEventlog
  LaunchView.destroyRes WorldMapManager.triggerFunctionUnitButton 22
  FeedGameSubscribeUtils.startCheck FutureManager.init NoviceModule.ensureNoviceNewMapMistyUnlocked NoviceModule.checkIsNovice`
  .trim()
  .split(/\s+/);

type Wrapped = Record<string, (...args: unknown[]) => unknown>;
/**
 * The glob yields a function for each path that imports the file only when called, so listing the
 * sources runs none of them.
 */
const sources = import.meta.glob(['../../src/**/*.ts', '!../../src/**/*.test.ts', '!../../src/**/*.testing.ts', '!../../src/app/main.ts']);

/** The files that are named otherwise than what they hold. */
const files: Readonly<Record<string, string>> = { AdManager: 'RewardedVideos' };

/** Imports the running game's object or class of this name. */
async function find(name: string): Promise<object> {
  // The leading slash makes the whole file name match: a search for "/GameTime.ts" doesn't stop at
  // "MapGameTime.ts".
  const path = Object.keys(sources).find(p => p.endsWith(`/${files[name] ?? name}.ts`))!;
  return ((await sources[path]()) as Record<string, object>)[name];
}

/** True while a watched method runs. The watched methods that it calls aren't recorded. */
let isInStep = false;
/** Calls `onCall` at each call of a method of a class or object. */
function watch(owner: object, method: string, onCall: (...args: unknown[]) => void): void {
  const { prototype = {} } = owner as { prototype?: object };
  // Looks on the prototype first, then for a static method or one of a plain object, and last on
  // the singleton in `Instance`. The wrapper must sit where the method is found, or calls would
  // bypass it.
  const target = (method in prototype ? prototype : method in owner ? owner : (owner as { Instance: object }).Instance) as Wrapped;
  const original = target[method];
  target[method] = function (this: unknown, ...args: unknown[]) {
    // The flag is shared by all watched methods, so a step called from within another one runs
    // normally but leaves no entry.
    if (isInStep) return original.apply(this, args);
    onCall(...args);
    isInStep = true;
    try {
      return original.apply(this, args);
    } finally {
      // Reset even if the method throws; otherwise nothing would be recorded from then on. An
      // async method returns at its first `await`, so the steps that it takes after that are
      // recorded.
      isInStep = false;
    }
  };
}

it('the launch takes every step in its order', async () => {
  const taken: string[] = [];
  let modules: string[] = [];
  const prepare = async (): Promise<void> => {
    const { gameModules } = await import('#app/ModuleList');
    const hooks = ['onLoginSuccess', 'onGameStart'];
    // A module may have one hook, both or none, and only existing hooks are wrapped.
    for (const [name, type] of Object.entries(gameModules))
      for (const hook of hooks) if (hook in type.Instance) watch(type.Instance, hook, () => void taken.push(`${name}.${hook}`));
    // Lists the hooks in the order of `gameModules`, first all of `onLoginSuccess` and then all of
    // `onGameStart`. This is the order in which the launch is expected to call them.
    modules = hooks.flatMap(hook =>
      Object.entries(gameModules).flatMap(([name, type]) => (hook in type.Instance ? [`${name}.${hook}`] : [])),
    );
    // The pattern accepts "GameTime.init" but neither beacons, "[4]" nor paths with a slash. The
    // `modules.` entries are left out because their hooks are already watched. The set drops
    // repeats, such as `LaunchView.showServerInfo`, which the plan has twice.
    for (const step of new Set(plan.filter(s => /^\w+\.\w+$/.test(s) && !s.startsWith('modules.')))) {
      const [owner, method] = step.split('.');
      watch(await find(owner), method, () => void taken.push(step));
    }
    const { AnalyticsService } = await import('#platform/analytics/AnalyticsService');
    watch(AnalyticsService.Instance, 'onEnterGameReport', beacon => void taken.push(String(beacon)));
    // The brackets keep progress step 4, recorded as "[4]", apart from beacon 4, recorded as "4".
    watch(await find('LaunchView'), 'setStepProgress', step => void taken.push(`[${step}]`));
    const { assets } = await import('#engine/assets/assets');
    // Many more assets are loaded than the plan names, so other paths are ignored.
    watch(assets, 'load', path => void (plan.includes(path as string) && taken.push(path as string)));
  };
  const game = await Game.start({ prepare });
  await game.run(1);
  await logIn(game);
  await onMainScreen(game);
  await game.run(1);
  const hooksOf = (hook: string): string[] => modules.filter(m => m.endsWith(hook));
  // Cutting off the 8 characters of "modules." leaves the hook's name, so "modules.onGameStart"
  // becomes one entry for each module with that hook.
  const expected = plan.flatMap(step => (step.startsWith('modules.') ? hooksOf(step.slice(8)) : [step]));
  // Cuts out what was recorded between the two steps. With `onInitGame` at 50 and "20" at 53, it
  // removes the 2 entries at 51 and 52, so that the rest can be compared with the plan.
  const loading = taken.splice(
    taken.indexOf('GameMapManager.onInitGame') + 1,
    taken.indexOf('20') - taken.indexOf('GameMapManager.onInitGame') - 1,
  );
  // The map also calls `checkIsNovice` while it loads.
  expect(loading.filter(step => step !== 'NoviceModule.checkIsNovice')).toEqual([]);
  // The launch screen opens earlier, and calls `setEventEnum` on its own.
  const steps = taken.slice(taken.indexOf(plan[0]));
  // Other features also call `checkIsNovice` after the launch.
  while (steps.length > expected.length && steps.at(-1) === 'NoviceModule.checkIsNovice') steps.pop();
  expect(steps).toEqual(expected);
});
