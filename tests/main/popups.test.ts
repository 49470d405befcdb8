import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { Game } from '#tests/play/Game';

it('shows the rewards that a question is about, and no more than the latest names', async () => {
  await Game.enter();
  const [{ ConfirmRewardPopupView }, { dialog }, { itemView }, { row }] = await Promise.all([
    import('#ui/popups/ConfirmRewardPopupView'),
    import('#resources/Common/Prefabs/Popup/dialog'),
    import('#kit/items'),
    import('#kit/node'),
  ]);
  const { PropItemView } = await import('#items/widget/PropItemView');
  const view = Object.assign(dialog(ConfirmRewardPopupView), { rewardTemplate: () => itemView(), rewardLayout: row({}) });
  const coins = (Value: number) => ({ PropType: pb.PROP_TYPE.PROP_TYPE_CONSUME, PropID: pb.PROP_ID.PROP_ID_COIN, Value });
  const counts = () => view.rewardLayout.children.filter(item => item.active).map(item => item.need(PropItemView).propCountLabel.string);

  view.setUI({ rewardList: [coins(20), coins(30)] });
  expect(counts()).toEqual(['20', '30']);
  view.setUI({ rewardList: [coins(7)] });
  expect(counts()).toEqual(['7']);
});
