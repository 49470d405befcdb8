import { SubscriptionMenuIconView } from '../../../../../src/platform/subscriptions/SubscriptionMenuIconView';
import { entry } from '../../Menu/entry';

export default () => entry(SubscriptionMenuIconView, ['icon/envelope/gold', '订阅'], {});
