import { provide } from '#framework/services';
import { postJson } from '#platform/postJson';
import type { QuickPayOrder } from '#platform/quicksdk/QuickSDKManager';
import { thisBuild } from '#settings/thisBuild';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

declare module '#framework/services' {
  interface Services {
    /** Exists only in a developer's build. */
    PaymentDouble: typeof PaymentDouble;
  }
}

const peerTill = `${thisBuild.devServer}:${thisBuild.devAccountPort}/till/paid`;
/** The last window to close. A new one waits for it, so that one stands at a time. */
let queue = Promise.resolve();

/** Stands in for the store's script when playing alone. It takes no money, and tells the local peer that the order was paid. */
const PaymentDouble = {
  pay(text: string, done: () => void): void {
    queue = queue.then(() => ask(JSON.parse(text))).then(done);
  },
};
provide('PaymentDouble', () => PaymentDouble);

const ask = ({ subject, amount, cpOrderNo }: QuickPayOrder): Promise<void> =>
  new Promise(closed => {
    void GameViewCtrl.Instance.showConfirmPopup({
      title: '模拟收银台',
      content: `${subject}　${amount} 元\n这是本地演示，不会扣除任何真实费用。`,
      okTxt: '模拟支付',
      callback: () => postJson(peerTill, { cpOrderNo }, () => {}),
      destroyCall: closed,
    }).then(view => view ?? closed());
  });
