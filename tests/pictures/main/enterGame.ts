/*
 * Brings the client from nothing to the main screen by calling the start-up steps directly. First
 * the local services, languages and views are set up, then the account service is asked for
 * addresses, the game server is connected and logged in to, and the tables are loaded. After that
 * the modules learn of the login, the menus are built and the game is declared started. The order
 * matters, since later steps use what earlier ones returned or set up.
 */
import { ModuleList } from '../../../src/app/ModuleList';
import type { Prefab } from '../../../src/engine/assets/prefab';
import type { Node } from '../../../src/engine/node';
import { openScene } from '../../../src/engine/scene';
import { EventManager } from '../../../src/framework/bus/EventManager';
import { GameTime } from '../../../src/framework/clock/GameTime';
import { ConfigModule } from '../../../src/framework/config/ConfigModule';
import { ResManager } from '../../../src/framework/content/ResManager';
import { Framework, FrameworkConfig } from '../../../src/framework/Framework';
import { EventEnum } from '../../../src/framework/lists/EventEnum';
import { initLanguages } from '../../../src/framework/text/initLanguages';
import { GameSetting } from '../../../src/framework/util/GameSetting';
import { BroadcastService } from '../../../src/net/BroadcastService';
import { GameNetService } from '../../../src/net/GameNetService';
import type { WorldSynchronisation } from '../../../src/net/worldSync';
import { pb } from '../../../src/protocol/pb';
import { initViewForms } from '../../../src/ui/lists/initViewForms';
import { MenuViewManager } from '../../../src/ui/menu/MenuViewManager';
import { FutureManager } from '../../../src/ui/views/FutureManager';
import { GameViewCtrl } from '../../../src/ui/views/GameViewCtrl';
// All that the main screen asks.
import '../../../src/app/ModuleMap';

/**
 * A world that is never being synchronised, whose last attempt succeeded and which has no request
 * to send; it is handed to the net service at game start.
 */
const calmWorld: WorldSynchronisation = {
  getSyncStatus: () => 0,
  isSyncingWorld: () => false,
  isLastSyncSuccess: () => true,
  getSyncWorldInfoReq: () => null,
  completeSyncWorldInfo: () => {},
  resetSyncTimer: () => {},
};

/** The road from the address of the account service to the main screen, without the launch's own screens. Gives the root's node. */
export async function enterGame(): Promise<Node> {
  const scene = openScene();
  GameTime.init();
  EventManager.Instance.setEventEnum(EventEnum);
  GameSetting.Instance.init();
  const net = GameNetService.Instance;
  net.onStart();
  BroadcastService.Instance.init();
  ConfigModule.bindRequiredConfig();
  await Promise.all([initLanguages(), initViewForms()]);
  // The root comes from a prefab, and its node is what the caller finally gets.
  const root = scene.add((await ResManager.loadAssetByPath<Prefab>('Common/Prefabs/Root')).instantiate());

  const request = pb.GetWechatGameInfoReq.encode({ OpenID: 'tester' }).finish();
  const info = pb.GetWechatGameInfoRsp.decode((await net.sendHttpReq('getWechatGameInfo', request))!);
  const { SrvURI, CdnHost, ConfigURI } = info.GameAddressInfo!;
  // The table file is named after its checksum, as in `config_md5_<ConfigMD5>.json`, so the name
  // follows from the answer above.
  await Framework.Instance.initialize(new FrameworkConfig(CdnHost + ConfigURI, `config_md5_${info.GameResourceInfo!.ConfigMD5}.json`));
  // Two tokens follow each other: the account service's session key opens the first connection,
  // and the login's `SessionID` replaces it in the address set below.
  net.onInit(`${SrvURI[0]}?token=${info.SessionKey}`);
  await net.onStartConnectGameSrv();
  const login = await net.sendMsg(Object.assign(new pb.GameLoginReq(), { ServerID: 1 }));
  net.setSrvUrl(`${SrvURI[0]}?token=${login!.SessionID}`);
  // A failed load gives a false value instead of throwing. Stopping here keeps the modules from
  // starting without tables.
  if (!(await ConfigModule.loadZipConfig())) throw new Error('tables are missing');

  // Modules start in the order of the list, but nobody waits for them: a hook that is asynchronous
  // may still be running when the top view opens. Modules without the hook are skipped.
  for (const module of ModuleList()) void module.onLoginSuccess?.(login!.UserGameInfo!);
  await GameViewCtrl.Instance.showTopView();
  MenuViewManager.Instance.initPageMenuViewCtrl();
  await MenuViewManager.Instance.initMainMenuView();
  // The second round comes after the main menu was built, so these hooks can count on its being
  // there.
  for (const module of ModuleList()) void module.onGameStart?.();
  net.onGameStart(calmWorld);
  EventManager.Instance.emit(EventEnum.ENTER_GAME);
  FutureManager.Instance.init();
  return root;
}
