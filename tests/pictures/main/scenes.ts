/*
 * Maps the name of a scene to a function that brings an opened main screen into that state; taking
 * the picture is left to the caller. A scene acts from three sides: the peer pushes messages, code
 * runs inside the page, and the mouse clicks at fixed places. Code for the page is passed as a
 * string because it runs in the browser, where `main` is a global, and not in the Node process
 * that holds the `main` parameter.
 */
import type { Page } from 'playwright-core';
import { pb } from '../../../src/protocol/pb';
import type { MainScreen } from './openMain';

/** Runs in the page, with `main` of `page.ts` at hand. */
const inPage = (page: Page, code: string): Promise<unknown> =>
  page.evaluate(`(() => { const { services, pb, EventManager, EventEnum, TopViewCurrencyManager } = main; ${code} })()`);
/**
 * Waits until a form of this name is among the showing views, and rejects after 30 seconds. The
 * name is pasted between single quotes, so it must not contain one.
 */
const showing = (page: Page, form: string): Promise<unknown> =>
  page.waitForFunction(`[...main.services.GameUIManager.showingViews.values()].some(f => f.name === '${form}')`, null, { timeout: 30_000 });

/** What can be seen of the main screen. Places are those of a window of 720 × 1280. */
export const scenes: Readonly<Record<string, (page: Page, main: MainScreen) => Promise<unknown>>> = {
  still: async () => {},

  pushed: async (page, { peer }) => {
    const { RED_DOT_TYPE_ILLUSTRATED } = pb.RED_DOT_TYPE;
    peer.push(pb.BroadcastRedDotInfo, { RedDotInfos: [{ RedDotType: RED_DOT_TYPE_ILLUSTRATED, Count: 3 }] });
    const Content = '恭喜 <color=#95caeb>罗恩</color> 获得 <color=#da49e7>首充礼包</color>';
    peer.push(pb.BroadcastNoticeBarMsg, { NoticeBarMsgs: [{ IsReal: true, Content }] });
    await inPage(
      page,
      'services.TeamModule.Data.StartingPowerVal.Value = 9284500; EventManager.Instance.emit(EventEnum.Jingjie_TS, true);',
    );
    await page.waitForTimeout(600);
  },

  unfolded: async page => {
    // The three items get the schedule IDs 90, 91 and 92, so that they differ from one another.
    // `pb` inside the string is the page's, taken from `main`.
    await inPage(
      page,
      `for (const [i, name] of ['PIGGY_BANK', 'DISCOUNT_MONTH_CARD', 'SERVER_100'].entries()) {
        const info = { ScheduleID: 90 + i, ActivityType: pb.ACTIVITY_TYPE['ACTIVITY_TYPE_' + name], ResID: 1, StartTime: 0, EndTime: 5000 };
        const item = services.MenuItemDataFactory.createActivityMenuItemData(info, { ActivityEnter: 2, PosIndex: 3 }, 1);
        EventManager.Instance.emit(EventEnum.ADD_MENU_ITEM, item);
      }
      TopViewCurrencyManager.Instance.showCurrency('Arena');`,
    );
    await page.waitForTimeout(600);
    await page.mouse.click(466, 188);
  },

  more: page => page.mouse.click(672, 288),

  lost: async (page, main) => {
    main.stopPeer();
    await showing(page, 'NetworkConfirmPopupView');
  },

  // Builds on `lost`: the peer has to be started again before the click in the pop-up, or there
  // would be nothing to reconnect to.
  kicked: async (page, main) => {
    await scenes.lost(page, main);
    await main.startPeer();
    await page.waitForTimeout(600);
    await page.mouse.click(360, 708);
    // The push below is meant for a connected client, so it has to wait for the new connection.
    await page.waitForFunction('main.services.GameNetService.isOpen()');
    const { SERVER_DISCONNECT_REASON_OTHER_LOGIN } = pb.SERVER_DISCONNECT_REASON;
    main.peer.push(pb.BroadcastSrvCloseConnect, { DisconnectReason: SERVER_DISCONNECT_REASON_OTHER_LOGIN });
    await showing(page, 'NetworkConfirmPopupView');
  },
};
