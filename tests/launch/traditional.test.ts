import { afterEach, it, vi } from 'vitest';
import { serverFor } from '#peer/servers';
import { endGame, Game } from '../play/Game';
import { onMainScreen } from '../play/steps';

vi.mock('#engine/host/system', async original => {
  const host = await original<typeof import('#engine/host/system')>();
  host.system.language = 'zh-TW';
  return host;
});
afterEach(endGame);

const agreement = '歡迎體驗本遊戲的演示版本';
const policy = '我們使用哪些資訊';

it('who reads traditional Chinese gets the health notice and the terms in its letters, also in the settings', async () => {
  const game = await Game.start();
  await game.read('《健康遊戲忠告》\n抵制不良遊戲');
  await game.tap('yonghuxieyi');
  await game.read(agreement, 2);
  await game.tapBeside();
  await game.tap('yinsixieyi');
  await game.read(policy, 2);
  await game.tapBeside();

  game.peer.recommended = serverFor.settled.id;
  game.type('輸入openID...', 'Ann');
  for (const button of ['saveButton', 'tongyixieyi', 'denglubtn']) await game.tap(button);
  await onMainScreen(game);
  await game.open('SettingPanelView');
  await game.tap('agreementBtn');
  await game.read(agreement, 1);
  await game.tap('closeBtn');
  await game.tap('privacyBtn');
  await game.read(policy, 1);
});
