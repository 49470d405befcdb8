/*
 * Sends a named milestone over HTTP together with the ids of the account, role and server, which
 * it gathers from two services looked up at call time. The promise is settled from the request's
 * callback, which only ever resolves it, so callers judge the outcome by the reply.
 */
import { Logger } from '#framework/log/Logger';
import { findService } from '#framework/services';
import { platformSettings } from '../platformSettings';
import { postJson } from '../postJson';

const logger = new Logger('QuickSDK');

/** Reports a milestone to the order-report service. Resolves to undefined if there is no reply or the player hasn't logged in. */
export function reportGameEventlog(event: string): Promise<{ code?: number } | undefined> {
  const player = findService('PlayerModule')?.Data;
  const account = findService('PayModule')?.quickData;
  if (!player || !account) {
    logger.info(player ? '没有平台信息' : '没有用户信息');
    return Promise.resolve(undefined);
  }
  const body = {
    uid: account.uid,
    role_id: player.RoleID,
    server_id: player.ServerID,
    server_name: player.ServerName,
    event_string: event,
    api_key: platformSettings.orderReportKey,
  };
  return new Promise(resolve => {
    postJson(`${platformSettings.orderReportHost}/api/game/eventLog/report`, body, (status, answer, text) => {
      const reply = answer as { code?: number } | undefined;
      // The order matters: status -1 is a network error, text without an answer couldn't be
      // parsed, and of the rest only code 1 counts as success.
      if (status === -1) logger.warn('事件上报网络错误');
      else if (text && !reply) logger.warn('事件上报解析错误');
      else logger.info(reply?.code === 1 ? '事件上报成功' : '事件上报失败');
      resolve(reply);
    });
  });
}
