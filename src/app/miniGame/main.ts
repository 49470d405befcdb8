import '../library';
import './facts';
import { director } from '#engine/director';
import { application } from '#engine/host/application';
import { useCanvasContexts } from '#engine/host/canvasContext';
import { useHttpTransport } from '#engine/host/http';
import { useLocalStorage } from '#engine/host/localStorage';
import { useWebSocket } from '#engine/host/webSocket';
import { touchInput } from '#engine/input/touch';
import { family } from '#engine/pixi/faces';
import { openStage } from '#engine/pixi/openStage';
import { drawWithoutPage } from '#engine/pixi/withoutPage';
import { designSize, screen } from '#engine/screen';
import { useTextInput } from '#engine/widgets/textInput';
import { fetchNeeded } from '#launch/fetchChunk';
import { LaunchView } from '#launch/view/LaunchView';
import { roomBesideButtons } from '#ui/views/SafeAreaComponent';
import { addGameManager, openLaunchScene } from '../launchScene';
import { createHostCanvas } from './canvas';
import { type Host, host } from './host';
import { HostKeyboard } from './keyboard';
import { hostTransport, MiniGameSocket } from './network';
import { HostStorage } from './storage';

/** Starts the client in a mini-game host. The main package has the launch screen, and a second package has everything else. */
async function start(): Promise<void> {
  // The first canvas to be created is the visible one.
  const canvas = host.createCanvas() as unknown as HTMLCanvasElement;
  useCanvasContexts(createHostCanvas);
  drawWithoutPage(canvas);
  useHttpTransport(hostTransport);
  useWebSocket(MiniGameSocket);
  useLocalStorage(new HostStorage());
  useTextInput(new HostKeyboard());
  loadNumbers();

  const stage = await openStage(canvas, followWindow);
  passOnTouches();
  host.onShow(() => application.show());
  host.onHide(() => application.hide());
  const root = openLaunchScene();
  stage.start();
  const view = director.scene!.getComponentsInChildren(LaunchView)[0];
  await view.introduce(() =>
    addGameManager(
      root,
      fetchNeeded(() => import('./rest')),
    ),
  );
}

/** Loads the font for numbers. Titles use the device's own letters. */
function loadNumbers(): void {
  const face: string | null = host.loadFont('fonts/number.ttf');
  if (face) family.number = `"${face}", ${family.number}`;
}

function followWindow(): void {
  const measure = (): void => {
    const { windowWidth, windowHeight, pixelRatio, safeArea } = host.getSystemInfoSync();
    // Must come first, since it sets `screen.scale`.
    screen.resize(windowWidth, windowHeight, Math.min(3, pixelRatio));
    const { top, left, right, bottom } = safeArea ?? { top: 0, left: 0, right: windowWidth, bottom: windowHeight };
    // The host's own button covers a corner of the screen. On short screens, the top bar doesn't move below the button, where it would
    // cover the windows' close buttons.
    const button = menuButton() ?? { left: windowWidth, bottom: 0 };
    screen.hostCorner = { width: (windowWidth - button.left) / screen.scale, height: button.bottom / screen.scale };
    const room = (screen.height - designSize.height) / 2;
    const menu = screen.hostCorner.height - roomBesideButtons > room ? 0 : button.bottom;
    const insets = { top: Math.max(top, menu), left, right: windowWidth - right, bottom: windowHeight - bottom };
    for (const side of ['top', 'left', 'right', 'bottom'] as const) screen.safeInsets[side] = Math.max(0, insets[side] / screen.scale);
    screen.emit('resize');
  };
  measure();
  host.onWindowResize?.(measure);
}

/** The area of the host's own button. The function has a different name in each family of hosts. */
function menuButton(): { left: number; bottom: number } | undefined {
  const other = host as { getMenuButtonLayout?: Host['getMenuButtonBoundingClientRect'] };
  return (host.getMenuButtonBoundingClientRect ?? other.getMenuButtonLayout)?.();
}

function passOnTouches(): void {
  const forEachTouch = (handle: (id: number, x: number, y: number) => void) => (event: WechatMinigame.OnTouchStartListenerResult) => {
    for (const { identifier, clientX, clientY } of event.changedTouches)
      handle(identifier, clientX / screen.scale, screen.height - clientY / screen.scale);
  };
  host.onTouchStart(forEachTouch((...touch) => touchInput.begin(...touch)));
  host.onTouchMove(forEachTouch((...touch) => touchInput.move(...touch)));
  host.onTouchEnd(forEachTouch((...touch) => touchInput.end(...touch)));
  host.onTouchCancel(forEachTouch(id => touchInput.cancel(id)));
}

/** Shows the player why the game can't start, since phones have no visible console. */
function explain(error: unknown): void {
  host.showModal({ title: '无法启动游戏', content: `请更新此应用和手机系统后重试。\n${error}`, showCancel: false });
}

start().catch(error => {
  explain(error);
  throw error;
});
