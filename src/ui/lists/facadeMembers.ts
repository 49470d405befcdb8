import type { ViewFormName } from './ViewForms';

export interface ShowMember {
  readonly form: ViewFormName;
  /** Maximum number of arguments that are passed on; by default all. */
  readonly args?: number;
  /** Default values for missing arguments. */
  readonly defaults?: readonly unknown[];
}

/**
 * `show…` functions whose name differs from their form's, or which change their arguments. All other forms get a function with their own
 * name.
 */
export const SHOW_MEMBERS = {
  showBlockClickView: { form: 'BlockClickTransitionView' },
  showCommonActivityCollectionBussinessMainView: { form: 'CommonActivityCollectionBussinessMainView', defaults: [undefined, -1] },
  showConfirmPopup: { form: 'ConfirmPopupView' },
  showEquipTipView: { form: 'PropEquipTipView' },
  showFeatureUnlcokView: { form: 'FeatureUnlockView' },
  showGuildBossMyselfDetailView: { form: 'GuildBossMyselfDetailView', args: 1 },
  showGuildBossRankDamageView: { form: 'GuildBossRankDamageView', args: 1 },
  showGuildBossRankMainView: { form: 'GuildBossRankMainView', args: 0 },
  showGuildBossRewardMainView: { form: 'GuildBossRewardMainView', args: 0 },
  showGuildEmblemView: { form: 'GuildEmblemView', args: 3 },
  showGuildPrivilegeView: { form: 'GuildPrivilegeView', args: 0 },
  showLoading: { form: 'UILoading' },
  showMask: { form: 'InputMaskView' },
  showNetworkConfirmPopup: { form: 'NetworkConfirmPopupView' },
  showPackQuickView: { form: 'PackQuickView', args: 1 },
  showSystemConfirmPopup: { form: 'SystemConfirmPopupView' },
  showToast: { form: 'ToastPopupView' },
} as const satisfies Record<string, ShowMember>;

/** Functions that close a view and aren't named after its form. */
export const CLOSE_MEMBERS = {
  closeConfirmPopup: 'ConfirmPopupView',
  closeNetworkConfirmPopup: 'NetworkConfirmPopupView',
  hideLoading: 'UILoading',
  hideMask: 'InputMaskView',
} as const satisfies Record<string, ViewFormName>;
