/*
 * Builds the menu entry for subscriptions, a bell with a caption, driven by
 * SubscriptionMenuIconView.
 */
import { SubscriptionMenuIconView } from '#platform/subscriptions/SubscriptionMenuIconView';
import { entry } from '#resources/System/Menu/entry';

export default () => entry(SubscriptionMenuIconView, ['icon/ringing-bell/gold', '订阅'], {});
