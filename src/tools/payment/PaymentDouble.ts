import { provide } from '#framework/services';
import { postJson } from '#platform/postJson';
import type { QuickPayOrder } from '#platform/quicksdk/QuickSDKManager';
import { thisBuild } from '#settings/thisBuild';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

declare module '#framework/services' {
  interface Services {
    /** Exists only in developers' builds. */
    PaymentDouble: typeof PaymentDouble;
  }
}

const paidOrderUrl = `${thisBuild.devServer}:${thisBuild.devAccountPort}/till/paid`;
/** Resolves when the last requested window has closed. The next one waits for that, so that only one is open. */
let queue = Promise.resolve();

/** Simulates the store's script for local play. Charges nothing, and reports the order as paid to the local server. */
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
      callback: () => postJson(paidOrderUrl, { cpOrderNo }, () => {}),
      destroyCall: closed,
    }).then(view => view ?? closed());
  });
